import { Text } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = { isShow: boolean; color: string; note?: string; onConfirm: () => void; onBackdropPress?: () => void }

export const SeasonEndDialog = ({ isShow, color, note, onConfirm, onBackdropPress }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={onBackdropPress} onFail={onConfirm} title="通知" style={s.card}>
    <Mascot mood="comforting" size={160} />
    <Text style={s.text}>
      本轮活动<Text style={s.red}>已结束</Text>
    </Text>
    {note !== undefined && <Text style={s.text}>{note}</Text>}
    <PillButton text="确认" color={color} onPress={() => onConfirm()} style={s.button} />
  </DialogCard>
)

const s = sheet({
  card: { gap: 16, width: 656 },
  text: { fontSize: 30, color: colors.text, textAlign: 'center' },
  red: { fontWeight: 'bold', color: '#FF5252' },
  button: { width: 420, marginTop: 20 },
})
