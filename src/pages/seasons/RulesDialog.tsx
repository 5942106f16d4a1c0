import { Text, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

export type RulesDialogProps = { isShow: boolean; backDropFn: () => void }

type Props = RulesDialogProps & { title: string; color: string; lines: string[] }

export const RulesDialog = ({ isShow, backDropFn, title, color, lines }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={backDropFn} title={title} titleStyle={{ color }} style={s.card}>
    <View style={s.box}>
      {lines.map((line) => (
        <View key={line} style={s.line}>
          <View style={[s.dot, { backgroundColor: color }]} />
          <Text style={s.text}>{line}</Text>
        </View>
      ))}
    </View>
    <PillButton text="我知道了" color={color} onPress={() => backDropFn()} style={s.button} />
  </DialogCard>
)

const s = sheet({
  card: { gap: 28, width: 656, minHeight: 660, padding: 36 },
  box: { alignSelf: 'stretch', gap: 16, padding: 28, borderRadius: 28, backgroundColor: colors.page },
  line: { flexDirection: 'row', gap: 14 },
  dot: { width: 12, height: 12, marginTop: 14, borderRadius: 6 },
  text: { flex: 1, fontSize: 26, lineHeight: 40, color: colors.text },
  button: { width: 420 },
})
