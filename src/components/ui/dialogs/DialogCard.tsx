import type { ComponentProps, ReactNode } from 'react'
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { CloseButton } from '../controls/CloseButton'
import { frameSize } from './frameSize'
import { ModalFrame } from './ModalFrame'

type Props = Omit<ComponentProps<typeof ModalFrame>, 'style'> & {
  title?: string
  titleStyle?: StyleProp<TextStyle>
  /** Shows a close icon in the card's corner. */
  onClose?: () => void
  /** On the backdrop below the card, such as "点击空白区域返回". */
  hint?: string
  /** On the backdrop below the card, for anything else. */
  footer?: ReactNode
  /** It opens over a screen that has turned. */
  isLandscape?: boolean
  /** For the card. */
  style?: StyleProp<ViewStyle>
}

/** A white card in the middle of the modal frame. */
export function DialogCard({
  title,
  titleStyle,
  onClose,
  hint,
  footer,
  isLandscape,
  style,
  children,
  ...frame
}: Props) {
  return (
    <ModalFrame onFail={onClose} style={isLandscape && frameSize(true)} {...frame}>
      <View style={[s.card, style]}>
        {title !== undefined && (
          <Text role="heading" style={[s.title, titleStyle]}>
            {title}
          </Text>
        )}
        {children}
        {onClose && <CloseButton size={46} onPress={onClose} style={s.close} />}
      </View>
      {hint !== undefined && (
        <View style={[s.hintBox, frame.isSending && s.untrue]}>
          <Text style={s.hint}>{hint}</Text>
        </View>
      )}
      {footer}
    </ModalFrame>
  )
}

const s = sheet({
  card: { alignItems: 'center', width: 600, padding: 48, borderRadius: 48, backgroundColor: colors.card },
  title: { fontSize: 36, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  close: { position: 'absolute', top: 10, right: 20, padding: 20 },
  // Darker than the backdrop, through which the page's own texts show.
  hintBox: {
    marginTop: 24,
    paddingVertical: 8,
    paddingHorizontal: 24,
    borderRadius: 28,
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
    pointerEvents: 'none',
  },
  hint: { fontSize: 26, color: colors.white },
  // It may say how to close the dialog.
  untrue: { opacity: 0 },
})
