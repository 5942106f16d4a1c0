import { Image } from 'expo-image'
import { Pressable, Text, View } from 'react-native'
import { RewardDot } from '@/components/rewards/RewardDot'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'

type Props = { title: string; icon: number; isOpen: boolean; hasDot: boolean; onPress: () => void }

/** The closed folder's tab sits lower, with its subtitle behind the panel. */
export const FolderTab = ({ title, icon, isOpen, hasDot, onPress }: Props) => (
  <Pressable role="button" aria-label={title} aria-current={isOpen} onPress={onPress} style={s.place}>
    <View style={[s.tab, !isOpen && s.closed]}>
      <Image source={icon} style={isOpen ? s.icon : s.smallIcon} />
      <View>
        <Text style={[s.title, !isOpen && s.closedTitle]}>{title}</Text>
        {isOpen && <Text style={s.subtitle}>兑换实物礼品</Text>}
      </View>
      {hasDot && <RewardDot style={s.dot} />}
    </View>
  </Pressable>
)

const s = sheet({
  place: { width: hd(320, 480), height: 112 },
  tab: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 14,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: colors.white,
  },
  closed: { marginTop: 46, backgroundColor: colors.cream },
  icon: { width: 76, height: 76 },
  smallIcon: { width: 44, height: 44 },
  title: { fontSize: 34, fontWeight: 'bold', color: '#595959' },
  closedTitle: { fontSize: 30, color: colors.textHint },
  subtitle: { fontSize: 24, color: colors.textSecondary },
  dot: { top: 8, right: 16 },
})
