import { useIsFocused } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { CloseButton } from '@/components/ui/controls/CloseButton'
import { ModalFrame } from '@/components/ui/dialogs/ModalFrame'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { INK } from './palette'

type Props = {
  title: string
  /** The free band at the bottom, in design units. */
  bottomSpace: number
  close: () => void
  children: ReactNode
}

/** A bottom sheet of tiles. It is mounted only while it is shown. */
export function ChooserSheet({ title, bottomSpace, close, children }: Props) {
  const { bottom } = useScreenInsets()
  // The overlay layer lies above every screen, also above one that a push or a login puts over this page.
  const isFocused = useIsFocused()
  if (!isFocused) return null
  return (
    <ModalFrame isVisible animateIn="fideTop" animateOut="fideBottom" onBackdropPress={close} style={s.frame}>
      <View style={[s.sheet, { paddingBottom: bottom + scaleSize(bottomSpace) }]}>
        <View style={s.header}>
          <Text role="heading" style={s.title}>
            {title}
          </Text>
          <CloseButton color="#060234" hitSlop={12} onPress={close} />
        </View>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.tiles}>
          {children}
        </ScrollView>
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  frame: { justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    maxHeight: '85%',
    paddingTop: 40,
    paddingHorizontal: hd(36, 96),
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.card,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 24 },
  title: { fontSize: 32, fontWeight: 'bold', color: INK },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20, paddingBottom: 12 },
})
