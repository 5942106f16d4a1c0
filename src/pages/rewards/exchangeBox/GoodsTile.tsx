import { Text, View } from 'react-native'
import { fills, ORANGE } from '@/components/rewards/looks'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { StarIcon } from '@/components/rewards/StarIcon'
import { PillButton } from '@/components/ui/controls/PillButton'
import type { GoodsRecord } from '@/core/api'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { switchNumUnit } from '@/core/utils/format'
import { gradient } from '@/platform/gradient'

/** In design units. A tablet's wide tiles fill a row of four. */
export const tileWidth = (maxSize: boolean) => (maxSize ? hd(328, 300) : 296)

export const GoodsTile = ({ good, maxSize, onPress }: { good: GoodsRecord; maxSize: boolean; onPress: () => void }) => (
  <View role="group" aria-label={good.title} style={[s.tile, maxSize ? s.wide : s.narrow]}>
    <View style={[s.picture, gradient('#FFF6DC, #FFFFFF')]}>
      <PrizePicture url={good.goodsImg} size={176} />
    </View>
    <View style={s.words}>
      <Text numberOfLines={1} style={s.title}>
        {good.title}
      </Text>
      <Text numberOfLines={1} style={s.info}>
        {good.info}
      </Text>
      <Text style={s.times}>{good.convert_times}人已兑换</Text>
      <View style={s.foot}>
        <StarIcon size={26} />
        <Text style={s.price}>{switchNumUnit(good.stars)}星光</Text>
        <PillButton text="兑换" fontSize={26} onPress={onPress} style={[s.button, fills.orange]} />
      </View>
    </View>
  </View>
)

const s = sheet({
  tile: { overflow: 'hidden', marginTop: 24, borderRadius: 32, backgroundColor: colors.card },
  wide: { width: tileWidth(true) },
  narrow: { width: tileWidth(false), height: 420 },
  picture: { alignItems: 'center', justifyContent: 'flex-end', height: 200 },
  words: { gap: 6, padding: 16 },
  title: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  info: { fontSize: 24, color: colors.textSecondary },
  times: {
    alignSelf: 'flex-start',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#FFC999',
    fontSize: 24,
    color: ORANGE,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  price: { flex: 1, fontSize: 26, fontWeight: 'bold', color: ORANGE },
  button: { width: 100, height: 60 },
})
