/*
 * Draws one exchanged prize as a fixed-height row: picture, title, time and star price, then what
 * can be done with it. The order's state picks the right-hand part. The card checks no exchange
 * right itself; it hands the press to its caller, which decides what to open.
 */
import { Text, View } from 'react-native'
import { ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import type { StarOrderRecord } from '@/core/api'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { themeList } from '@/core/style/theme'

/**
 * State 1 shows the received label, and state 0 shows the code button unless the code is empty.
 * Other states show neither. The time must already be a string, because replace is called on it
 * directly; it turns the T between day and time into a space.
 */
export function OrderCard({ order, onShowCode }: { order: StarOrderRecord; onShowCode: () => void }) {
  const theme = themeList[useAppSelector(selectThemeType)]
  return (
    <View role="listitem" style={[s.card, { backgroundColor: theme.valueStarOrderBg1 }]}>
      <PrizePicture url={order.goodsImgNew} size={146} style={s.picture} />
      <View style={s.words}>
        <Text numberOfLines={1} style={[s.title, theme.styleColor1]}>
          {order.title}
        </Text>
        <Text style={s.time}>兑换时间：{order.exchangeTime.replace('T', ' ')}</Text>
        <View style={s.price}>
          <StarIcon size={28} />
          <Text style={s.stars}>{order.stars}星光</Text>
        </View>
      </View>
      {order.state === 1 && <Text style={s.received}>已领取</Text>}
      {order.state === 0 && order.exchangeCode !== '' && (
        <PillButton
          text="查看兑奖码"
          kind="outlined"
          color={ORANGE}
          fontSize={26}
          onPress={onShowCode}
          style={[s.button, { backgroundColor: theme.valueStarOrderBg3 }]}
        />
      )}
    </View>
  )
}

/**
 * The words take the width left over by picture and button, so a long title is cut to one line.
 */
const s = sheet({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    height: 208,
    marginTop: 30,
    paddingHorizontal: 24,
    borderRadius: 32,
  },
  picture: { borderRadius: 24, backgroundColor: colors.white },
  words: { flex: 1, gap: 12 },
  title: { fontSize: 32, fontWeight: 'bold' },
  time: { fontSize: hd(18, 24), color: colors.textSecondary },
  price: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  stars: { fontSize: 28, fontWeight: 'bold', color: ORANGE },
  received: { paddingHorizontal: 36, fontSize: 28, fontWeight: 'bold', color: '#0E8F3E' },
  button: { width: 168, height: 64 },
})
