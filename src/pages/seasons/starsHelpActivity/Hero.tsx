import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { Mascot } from '@/components/ui/Mascot'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { SeasonCountdown } from '../SeasonCountdown'
import type { StarSeason } from './useStarSeason'
import { WishPanel } from './wish/WishPanel'

type Props = { season: StarSeason | undefined; onWish: () => void; onVip: () => void }

const ART = hd(130, 260)

/** The top of the page: countdown, wish panel and VIP button. */
export const Hero = ({ season, onWish, onVip }: Props) => (
  <View style={s.hero}>
    <View style={s.art}>
      <Mascot mood="cheering" size={ART} />
      <SeasonCountdown label="剩余" deadline={season?.deadline} />
      <Image source={trophy} style={s.trophy} />
    </View>
    <View style={s.row}>
      <WishPanel season={season} onPress={onWish} />
      <Pressable role="button" onPress={onVip} style={[s.vip, gradient('#FFF3C9, #FFC94D')]}>
        <Image source={gift} style={s.gift} />
        <Text style={s.vipText}>{season?.vip_status ? '续费VIP' : '开通VIP'}</Text>
      </Pressable>
    </View>
  </View>
)

const s = sheet({
  hero: { gap: 12, paddingHorizontal: SIDE_SPACE, paddingBottom: 20 },
  art: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  trophy: { width: ART, height: ART, transform: [{ rotate: '10deg' }] },
  row: { flexDirection: 'row', gap: 16 },
  vip: {
    flexDirection: hd('column', 'row'),
    alignItems: 'center',
    justifyContent: 'center',
    gap: hd(0, 16),
    width: hd(156, 320),
    borderRadius: 28,
  },
  gift: { width: hd(60, 80), height: hd(60, 80) },
  vipText: { fontSize: hd(26, 36), fontWeight: 'bold', color: '#7A4300' },
})
