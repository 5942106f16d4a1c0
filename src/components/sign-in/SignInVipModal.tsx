/*
 * Draws the offer of a membership that doubles the sign-in prizes. It keeps no state and doesn't
 * hide itself: cancelling and pressing the backdrop both end in `onBackFn`, while confirming calls
 * just `successFn`, so that callback has to take care of closing too.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { Text } from 'react-native'
import { ChoiceButtons } from '@/components/rewards/ChoiceButtons'
import { Glow } from '@/components/rewards/Glow'
import { ORANGE } from '@/components/rewards/looks'
import { DialogCard } from '@/components/ui/dialogs/DialogCard'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'

type Props = { isShow: boolean; onBackFn: () => void; successFn: () => void }

export const SignInVipModal = ({ isShow, onBackFn, successFn }: Props) => (
  <DialogCard isVisible={isShow} onBackdropPress={onBackFn} style={s.card}>
    <Glow size={520} centre={0} />
    <Image source={crown} style={s.crown} />
    <Text role="heading" style={s.title}>
      奖励再领一份
    </Text>
    <Text style={s.text}>
      开通<Text style={s.vip}>VIP会员</Text>，享双倍签到奖励
    </Text>
    <Text style={s.text}>更有多项专属学习特权！</Text>
    <ChoiceButtons confirmText="开通会员" onCancel={onBackFn} onConfirm={successFn} />
  </DialogCard>
)

/**
 * The crown is 220 high and is pulled up by 170, so that most of it rises above its normal place
 * at the card's top.
 */
const s = sheet({
  card: { width: 620 },
  crown: { width: 220, height: 220, marginTop: -170 },
  title: { marginBottom: 16, fontSize: 40, fontWeight: 'bold', color: colors.text },
  text: { fontSize: 30, lineHeight: 46, color: colors.textSecondary },
  vip: { fontWeight: 'bold', color: ORANGE },
})
