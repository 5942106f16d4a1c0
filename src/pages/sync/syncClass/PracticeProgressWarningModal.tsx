/*
 * Asks before a new practice discards the one in progress. It keeps no state: the caller decides
 * when it shows and must hide it in both callbacks.
 */
import warning from '@lobehub/fluent-emoji-3d/assets/26a0-fe0f.webp'
import { Image } from 'expo-image'
import { Text } from 'react-native'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { INDIGO_TEXT } from '../palette'
import { TwoChoices } from '../TwoChoices'
import { setNames } from './rules'

type Props = {
  isShow: boolean
  /** The set that is in progress. */
  do_type?: number
  /**
   * Runs for the outlined button; the caller starts the new set from here.
   */
  onRestart: () => void
  /**
   * Shared by the backdrop and the "继续做题" button, so continuing just closes the dialog and opens
   * no practice by itself.
   */
  onClose: () => void
}

/**
 * `do_type` may be undefined while the dialog is hidden, so `setNames` is called without a check.
 */
export const PracticeProgressWarningModal = ({ isShow, do_type, onRestart, onClose }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={onClose}>
    <Image source={warning} style={s.icon} />
    <Text style={s.title}>您还有进行中的【{setNames(do_type).word}】练习</Text>
    <Text style={s.text}>重新练习会丢失上一次的做题进度！</Text>
    <TwoChoices
      color={INDIGO_TEXT}
      choices={[
        { text: '重新练习', onPress: onRestart, isOutlined: true },
        { text: '继续做题', onPress: onClose },
      ]}
    />
  </DialogCard>
)

const s = sheet({
  icon: { width: 128, height: 128, marginBottom: 20 },
  title: { fontSize: 32, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  text: { marginTop: 12, fontSize: 28, color: colors.textSecondary, textAlign: 'center' },
})
