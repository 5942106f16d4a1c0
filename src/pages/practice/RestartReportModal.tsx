import { Image } from 'expo-image'
import type { LucideIcon } from 'lucide-react-native'
import FileText from 'lucide-react-native/icons/file-text'
import RotateCcw from 'lucide-react-native/icons/rotate-ccw'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { LineIcon } from '@/components/ui/LineIcon'
import { useIsOnTop } from '@/core/navigation/useIsOnTop'
import { colors } from '@/core/style/colors'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { sheet } from '@/core/style/sheet'
import buttonPicture from '@/pages/assets/rbtn-bg.svg'

type Props = {
  isShow: boolean
  reStart: () => void
  viewReport: () => void
  /** Called on a backdrop press. */
  backPress: () => void
  firstBtnText?: string
}

/** Offers to redo a finished exercise or view its report. */
export const RestartReportModal = ({ isShow, reStart, viewReport, backPress, firstBtnText }: Props) => (
  <ModalFrame isVisible={isShow} onBackdropPress={backPress}>
    <View style={[s.row, { width: DEVICE_WIDTH }]}>
      <Choice Icon={RotateCcw} text={firstBtnText || '重新挑战'} color="#6A73FB" onPress={reStart} />
      <Choice Icon={FileText} text="查看报告" color={colors.primary} onPress={viewReport} />
    </View>
  </ModalFrame>
)

type ChoiceProps = { Icon: LucideIcon; text: string; color: string; onPress: () => void }

const Choice = ({ Icon, text, color, onPress }: ChoiceProps) => (
  <Pressable
    role="button"
    onPress={() => onPress()}
    style={({ pressed }) => [s.choice, { backgroundColor: color }, pressed && s.pressed]}
  >
    <Image source={buttonPicture} style={StyleSheet.absoluteFill} />
    <LineIcon of={Icon} size={44} color={colors.white} strokeWidth={2.5} />
    <Text style={s.text}>{text}</Text>
  </Pressable>
)

/** Delay in ms that lets the modal close before navigating. */
const LEAVING = 150

type Ways<Item> = { restart: (item: Item) => void; report: (item: Item) => void }

/** `ask(item)` opens the modal for a list item. The returned modal props close it, then call `restart` or `report`. */
export function useRestartOrReport<Item>({ restart, report }: Ways<Item>) {
  const [item, ask] = useState<Item>()
  const isOnTop = useIsOnTop()
  const close = () => ask(undefined)
  const leaveFor = (go: (item: Item) => void) => () => {
    close()
    if (item !== undefined) setTimeout(() => isOnTop() && go(item), LEAVING)
  }
  const choice = {
    isShow: item !== undefined,
    reStart: leaveFor(restart),
    viewReport: leaveFor(report),
    backPress: close,
  }
  return { ask, item, choice }
}

const s = sheet({
  row: { flexDirection: 'row', justifyContent: 'space-around', pointerEvents: 'box-none' },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    width: 280,
    height: 180,
    borderRadius: 48,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.8 },
  text: { fontSize: 32, fontWeight: 'bold', color: colors.white },
})
