import { Pressable, StyleSheet, Text } from 'react-native'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { TwoChoices } from '../TwoChoices'

type Props = { isShow: boolean; onReport: () => void; onRedo: () => void; onClose: () => void }

export const RedoDialog = ({ isShow, onReport, onRedo, onClose }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={onClose}>
    <Mascot mood="thinking" size={180} />
    <Text style={s.text}>已做完本组练习，要重做吗？</Text>
    <Pressable aria-hidden onPress={onClose} style={StyleSheet.absoluteFill} />
    <TwoChoices
      choices={[
        { text: '查看结果', onPress: onReport, isOutlined: true },
        { text: '再做一遍', onPress: onRedo },
      ]}
    />
  </DialogCard>
)

const s = sheet({ text: { marginTop: 20, fontSize: 32, fontWeight: 'bold', color: colors.text, textAlign: 'center' } })
