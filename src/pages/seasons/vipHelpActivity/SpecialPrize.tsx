import party from '@lobehub/fluent-emoji-3d/assets/1f389.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { ORANGE } from '@/components/rewards/looks'
import { PrizeBox } from '@/components/vip-help/PrizeBox'
import { prizeTile } from '@/components/vip-help/prizeTile'
import type { AssistActiveInfo } from '@/core/api'
import { prizesOf } from '@/core/rewards/prizes'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

/** The strip at the bottom of the page. A season without a special prize has none. */
export function SpecialPrize({ tier }: { tier: AssistActiveInfo['is_special_show'] }) {
  const { bottom } = useScreenInsets()
  const prizes = prizesOf(tier.assist_award)
  if (prizes.length === 0) return null
  return (
    <View style={[s.strip, gradient('#FFFFFF, #EFEAFF'), { paddingBottom: bottom }]}>
      <View style={s.content}>
        <Image source={party} style={[s.party, s.left]} />
        <Image source={party} style={[s.party, s.right]} />
        <Text style={s.text}>
          累计助力/被助力<Text style={s.count}>{tier.assist_count}</Text>次时获得
        </Text>
        <View style={s.prizes}>
          {prizes.map((prize, index) => (
            <PrizeBox key={index} {...prizeTile(prize)} />
          ))}
        </View>
      </View>
    </View>
  )
}

const s = sheet({
  strip: { position: 'absolute', bottom: 0, width: '100%', borderTopLeftRadius: 48, borderTopRightRadius: 48 },
  content: { alignItems: 'center', height: 210, paddingTop: 6 },
  party: { position: 'absolute', top: 64, width: 112, height: 112, opacity: 0.5 },
  left: { left: '5%' },
  right: { right: '5%', transform: [{ scaleX: -1 }] },
  text: { fontSize: 28, lineHeight: 52, fontWeight: 'bold', color: colors.text },
  count: { fontSize: 34, color: ORANGE },
  prizes: { flexDirection: 'row', gap: 16 },
})
