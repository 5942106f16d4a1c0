import type { ReactNode } from 'react'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { CloseButton } from '../controls/CloseButton'
import { ModalFrame } from './ModalFrame'

/** The side margin of a sheet's header, in design units. */
export const SHEET_MARGIN = hd(36, 96)

type Props = {
  isVisible: boolean
  title: string
  isCenter?: boolean
  onClose: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A white sheet with a title and a close button that slides up from the bottom edge. */
export function BottomSheet({ isVisible, title, isCenter, onClose, style, children }: Props) {
  return (
    <ModalFrame
      isVisible={isVisible}
      animateIn="fideTop"
      animateOut="fideBottom"
      onBackdropPress={onClose}
      style={s.frame}
    >
      <View style={[s.sheet, style]}>
        <View style={s.header}>
          <Text role="heading" style={[s.title, isCenter && s.centred]}>
            {title}
          </Text>
          <CloseButton color="#060234" hitSlop={scaleSize(24)} onPress={onClose} />
        </View>
        {children}
      </View>
    </ModalFrame>
  )
}

const s = sheet({
  frame: { justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    maxHeight: '85%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: colors.card,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 40,
    marginBottom: 24,
    marginHorizontal: SHEET_MARGIN,
  },
  title: { flex: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
  // The margin balances the close button.
  centred: { marginLeft: 44, textAlign: 'center' },
})
