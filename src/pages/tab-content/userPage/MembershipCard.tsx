import crown from '@lobehub/fluent-emoji-3d/assets/1f451.webp'
import { Image } from 'expo-image'
import { Text, View } from 'react-native'
import { fills } from '@/components/rewards/looks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'

export const MembershipCard = ({ onPress }: { onPress: () => void }) => (
  <View style={[s.card, gradient('100deg, #FFEDB8, #FFCF5C')]}>
    <Image source={crown} style={s.crown} />
    <View style={s.lines}>
      <Text style={s.title}>Tavrin会员</Text>
      <Text style={s.text}>畅学全部练习和同步视频</Text>
    </View>
    <PillButton text="GO" onPress={onPress} style={[s.button, fills.orange]} />
  </View>
)

const s = sheet({
  // The menu panel covers the lowest 60 units.
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: hd(20, 40),
    height: hd(210, 270),
    marginTop: 24,
    marginBottom: -60,
    paddingHorizontal: hd(28, 56),
    paddingBottom: 60,
    borderRadius: 40,
  },
  crown: { width: hd(100, 150), height: hd(100, 150) },
  lines: { flex: 1, gap: 4 },
  title: { fontSize: hd(36, 48), fontWeight: 'bold', color: colors.brown },
  text: { fontSize: hd(24, 30), color: colors.brown },
  button: { width: hd(136, 200), height: hd(72, 88) },
})
