/*
 * Draws the row at the top of the membership page, with the user's standing and a button to buy or
 * renew. Membership decides every text in it, and the press itself is left to the parent through
 * onBuy.
 */
import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { Avatar } from '@/components/ui/Avatar'
import { displayName, selectUserInfo, selectVipTime, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { BuyButton } from '../BuyButton'
import { payColors } from '../payColors'
import { daysLeftOf } from './rules'

export function MemberRow({ onBuy }: { onBuy: () => void }) {
  const isVip = useIsMember()
  const user = useAppSelector(selectUserInfo)
  // A remaining duration in milliseconds, not a point in time, since daysLeftOf divides it by a
  // day without subtracting the present. Part days are dropped: 172,799,999 gives 1, and less than
  // 86,400,000 gives 0.
  const vipTime = useAppSelector(selectVipTime)

  // Members see their name and a full crown, others a fixed text and the same crown at 35%
  // opacity.
  return (
    <View style={s.row}>
      <Avatar size={64} />
      <View style={s.words}>
        <View style={s.nameRow}>
          <Text numberOfLines={1} style={s.name}>
            {isVip ? displayName(user) : ' 暂未开通会员'}
          </Text>
          <Image source={crown} style={[s.badge, !isVip && s.faded]} />
        </View>
        <Text style={s.state}>{isVip ? `还有${daysLeftOf(vipTime)}天到期` : '开通后可解锁所有课程内容'}</Text>
      </View>
      <BuyButton kind="orange" onPress={onBuy} style={s.button} textStyle={s.buttonText}>
        {isVip ? '立即续费' : '立即开通'}
      </BuyButton>
    </View>
  )
}

const s = sheet({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, height: 100, paddingHorizontal: SIDE_SPACE },
  words: { flex: 1, gap: 4 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 32, fontWeight: 'bold', color: colors.text },
  badge: { width: 40, height: 40 },
  faded: { opacity: 0.35 },
  state: { fontSize: 24, color: payColors.brown },
  button: { width: 176, height: 66 },
  buttonText: { fontSize: 28 },
})
