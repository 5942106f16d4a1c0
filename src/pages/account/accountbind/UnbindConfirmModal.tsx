import { Image, type ImageStyle } from 'expo-image'
import { type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { FullScreenOverlay } from '@/components/ui/dialogs/FullScreenOverlay'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = {
  show: boolean
  style?: StyleProp<ViewStyle>
  imageSrc: number
  imagetyle?: StyleProp<ImageStyle>
  text: string
  cancelBtnText: string
  cancel: () => void
  /** What the left button does is in progress. */
  isCancelling?: boolean
  confirmBtnText: string
  confirm: () => void
  btnColor?: string
}

export const UnbindConfirmModal = ({
  show,
  style,
  imageSrc,
  imagetyle,
  text,
  cancelBtnText,
  cancel,
  isCancelling,
  confirmBtnText,
  confirm,
  btnColor,
}: Props) => (
  <FullScreenOverlay isVisible={show}>
    <View role="dialog" aria-modal style={[s.panel, style]}>
      <Image source={imageSrc} style={[s.picture, imagetyle]} />
      <Text style={s.text}>{text}</Text>
      <View style={s.buttons}>
        <PillButton
          text={cancelBtnText}
          kind="outlined"
          color={btnColor}
          isBusy={isCancelling}
          onPress={cancel}
          style={s.button}
        />
        <PillButton text={confirmBtnText} color={btnColor} onPress={confirm} style={s.button} />
      </View>
    </View>
  </FullScreenOverlay>
)

const s = sheet({
  panel: {
    width: 590,
    alignItems: 'center',
    paddingBottom: 48,
    paddingHorizontal: 40,
    borderRadius: 40,
    backgroundColor: colors.white,
  },
  picture: { width: 240, height: 200, marginTop: -100 },
  text: { marginTop: 36, fontSize: 34, lineHeight: 48, fontWeight: 'bold', textAlign: 'center', color: colors.text },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: 24, marginTop: 48 },
  button: { flex: 1, height: 88 },
})
