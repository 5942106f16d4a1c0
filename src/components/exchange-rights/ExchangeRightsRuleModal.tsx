/*
 * Lists the rules of the exchange rights and of helping others, as headed groups of bullet points
 * built from `sections`. The button and the backdrop do the same thing, calling `backDropFn`.
 * `ExchangeRightsDialogs` shows it above the rights dialog, which remains when this one closes.
 */
import { Text, View } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

/**
 * Each key is the heading on screen and the React key, and the groups appear in the order written.
 * That order holds for ordinary text; a heading made of digits alone would be moved to the front
 * by JavaScript. Within a group the lines must differ, since each is its own key.
 */
const sections = {
  实物兑换资格介绍: ['只有拥有实物兑换资格的用户才可以兑换实物商品。', '实物兑换资格时长=VIP开通时长。'],
  邀请助力规则: ['用户被助力后，可以在助力通行证领取奖励。', '累计助力次数越多，奖励越丰厚。'],
  助力限制: [
    '只有累计获得过500星光值(完成一次新手app任务)的用户才可以给别人助力。',
    '每位注册用户每个月只能给他人助力一次。',
    '只有绑定手机号或者微信的用户才能给他人助力',
  ],
}

export const ExchangeRightsRuleModal = ({ isShow, backDropFn }: { isShow: boolean; backDropFn: () => void }) => (
  <DialogCard isVisible={isShow} onBackdropPress={backDropFn} title="实物兑换资格规则" style={s.card}>
    <View style={s.box}>
      {Object.entries(sections).map(([heading, lines]) => (
        <View key={heading}>
          <View style={s.headingRow}>
            <View style={s.dot} />
            <Text style={s.heading}>{heading}</Text>
          </View>
          {lines.map((line) => (
            <View key={line} style={s.line}>
              <Text style={s.text}>•</Text>
              <Text style={[s.text, s.words]}>{line}</Text>
            </View>
          ))}
        </View>
      ))}
    </View>
    <PillButton text="确认" onPress={backDropFn} style={[s.button, fills.orange]} />
  </DialogCard>
)

/**
 * `words` takes the width that the bullet leaves, so a long rule wraps beside its bullet instead
 * of running out of the row or under it.
 */
const s = sheet({
  card: { gap: 28, width: 676, padding: 36 },
  box: { alignSelf: 'stretch', gap: 24, padding: 28, borderRadius: 28, backgroundColor: colors.page },
  headingRow: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 },
  dot: { width: 16, height: 16, borderRadius: 8, backgroundColor: colors.reward },
  heading: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  line: { flexDirection: 'row', gap: 12, paddingLeft: 4 },
  text: { fontSize: 26, lineHeight: 40, color: colors.textSecondary },
  words: { flex: 1 },
  button: { width: 400, height: 88 },
})
