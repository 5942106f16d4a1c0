import { Text, View } from 'react-native'
import { Glow } from '@/components/rewards/Glow'
import { ORANGE } from '@/components/rewards/looks'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { Mascot } from '@/components/ui/Mascot'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

type Props = {
  show: boolean
  /** 1 a day's reward, 2 the seven-day one. */
  starsType: 1 | 2
  isDb: boolean
  /** The reward without a member's doubling. */
  starsNormal: number
  hideFn: () => void
}

export const ClockInSuccessModal = ({ show, starsType, isDb, starsNormal, hideFn }: Props) => (
  <DialogCard
    isVisible={show}
    hint={isDb ? '已享高级会员双倍奖励' : '成为高级会员专享双倍打卡奖励'}
    style={[s.card, gradient('#FF9A2E, #EB5200')]}
  >
    <Glow size={600} centre={-20} />
    <Mascot mood="cheering" style={s.mascot} />
    <Text role="heading" style={s.title}>
      {starsType === 1 ? '打卡成功，恭喜获得' : '恭喜您连续七天完成打卡'}
    </Text>
    <Text style={s.title}>
      <Text style={s.total}>{isDb ? starsNormal * 2 : starsNormal}</Text>星光值
    </Text>
    <View style={s.divider} />
    <Share label={starsType === 1 ? '签到奖励:' : '连续7天签到奖励:'} stars={starsNormal} />
    <Share label="会员专享奖励:" stars={isDb ? starsNormal : 0} />
    <PillButton text="开心收下" kind="pale" color={ORANGE} onPress={hideFn} style={s.button} />
  </DialogCard>
)

const Share = ({ label, stars }: { label: string; stars: number }) => (
  <View style={s.share}>
    <Text style={[s.text, s.label]}>{label}</Text>
    <StarIcon />
    <Text style={s.text}>+{stars}</Text>
  </View>
)

const s = sheet({
  card: { gap: 16 },
  mascot: { marginTop: -190 },
  title: { fontSize: 38, fontWeight: 'bold', color: colors.white },
  total: { fontSize: 112, color: '#FFF3B8' },
  divider: { alignSelf: 'stretch', borderWidth: 1, borderStyle: 'dashed', borderColor: '#FFD9B0' },
  share: { flexDirection: 'row', alignSelf: 'stretch', alignItems: 'center', gap: 8 },
  text: { fontSize: 30, fontWeight: 'bold', color: colors.white },
  label: { flex: 1 },
  button: { width: 400, marginTop: 20, backgroundColor: colors.cream },
})
