import trophy from '@lobehub/fluent-emoji-3d/assets/1f3c6.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { entryNavigateFn, setParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { SectionTitle } from './SectionTitle'

function openGame() {
  track('星光中心_按钮点击')
  entryNavigateFn('opengame-question', { setParams }, { 来源: '星光中心Pindo挑战赛入口' })
}

export const ChallengeCard = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <View style={s.card}>
    <SectionTitle text="Pindo挑战赛">
      <Text style={s.badge}>NEW</Text>
    </SectionTitle>
    <View style={s.row}>
      <Image source={trophy} style={s.picture} />
      <View style={s.words}>
        <Text style={s.title}>{title}</Text>
        <Text style={s.subtitle}>{subtitle}</Text>
      </View>
      <PillButton text="去比赛" fontSize={26} onPress={openGame} style={[s.button, fills.orange]} />
    </View>
  </View>
)

const s = sheet({
  card: { gap: 12, padding: 28, borderRadius: 36, backgroundColor: colors.card },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 12,
    borderRadius: 14,
    fontSize: 24,
    fontWeight: 'bold',
    color: colors.white,
    backgroundColor: colors.attention,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 104, height: 104 },
  words: { flex: 1, gap: 6 },
  title: { fontSize: 30, fontWeight: 'bold', color: colors.text },
  subtitle: { fontSize: 24, color: colors.textSecondary },
  button: { width: 140, height: 64 },
})
