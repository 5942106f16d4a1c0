import pointUp from '@lobehub/fluent-emoji-3d/assets/1f446.webp'
import pointDown from '@lobehub/fluent-emoji-3d/assets/1f447.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { overScreen } from '@/components/ui/dialogs/FullScreenOverlay'
import { Mascot } from '@/components/ui/Mascot'
import type { TabKey } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { TaskListView } from '../tasks/TaskListView'

/** `y` is the top of the highlighted copy, in layout units from the top of the page. */
type Props = { show: boolean; y: number; handler: () => void }
type CopyProps = Props & { children: ReactNode }

export const DailyGuideMask = (props: CopyProps) => (
  <GuideMask {...props} isTipBelow text="每天来签到，连续七天还有大礼！" button="下一个(1/3)" />
)

export const TaskGuideMask = ({ activePageKey, ...props }: Props & { activePageKey?: TabKey }) => (
  <GuideMask {...props} text="完成任务，就能领到星光值！" button="下一个(2/3)">
    <TaskListView activePageKey={activePageKey} taskType="做任务赚星光" page="星光中心" />
  </GuideMask>
)

export const ShopGuideMask = (props: CopyProps) => (
  <GuideMask {...props} text="攒够星光值，来换喜欢的礼品！" button="知道啦" />
)

/** Dims the page and shows a copy of one block where the real one lies. Only the button responds. */
function GuideMask(props: CopyProps & { text: string; button: string; isTipBelow?: boolean }) {
  const { show, y, handler, text, button, isTipBelow = false, children } = props
  if (!show) return null
  return (
    <View role="dialog" aria-modal accessibilityViewIsModal style={[overScreen, s.mask]}>
      <View style={[s.block, { top: y }]}>
        {children}
        <View collapsable={false} style={StyleSheet.absoluteFill} />
        <View style={[s.tip, !isTipBelow && s.above]}>
          <Mascot size={200} />
          <View style={s.words}>
            <Text style={s.text}>{text}</Text>
            <PillButton
              text={button}
              kind="outlined"
              color={colors.white}
              fontSize={28}
              onPress={handler}
              style={s.button}
            />
          </View>
          <Image source={isTipBelow ? pointUp : pointDown} style={s.hand} />
        </View>
      </View>
    </View>
  )
}

const s = sheet({
  mask: { zIndex: 200, overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.9)' },
  block: { position: 'absolute', left: SIDE_SPACE, right: SIDE_SPACE },
  tip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 24, height: 300 },
  above: { position: 'absolute', top: -300, width: '100%' },
  words: { flexShrink: 1, gap: 24 },
  text: { fontSize: 34, lineHeight: 48, fontWeight: 'bold', color: colors.white },
  button: { width: 242, height: 72, borderColor: colors.textHint },
  hand: { width: 96, height: 96 },
})
