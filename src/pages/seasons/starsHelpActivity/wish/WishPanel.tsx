import Plus from 'lucide-react-native/icons/plus'
import { Pressable, Text, View } from 'react-native'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { RewardDot } from '@/components/rewards/RewardDot'
import { LineIcon } from '@/components/ui/LineIcon'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { units } from '../looks'
import type { StarSeason } from '../useStarSeason'
import { Veil } from '../Veil'

const segmentLevels = Array.from({ length: 15 }, (_, index) => index + 1)

/** The wish prize, and how far it is to its level. */
export function WishPanel({ season, onPress }: { season: StarSeason | undefined; onPress: () => void }) {
  const level = season?.lv ?? 0
  const { star_lv: wishLevel = 0, wish_choice_id = 0 } = season?.is_special_show ?? {}
  const wish = season?.wishPrize
  const isReached = level >= wishLevel
  const isClaimed = isReached && wish_choice_id > 0
  const hasDot = season !== undefined && ((isReached && !isClaimed) || !wish?.icon)

  return (
    <View style={s.panel}>
      <Pressable
        role="button"
        aria-label={wish ? `心愿单：${wish.item_name}` : '心愿单'}
        onPress={onPress}
        style={[s.tile, gradient('#FED56D, #FFE89A')]}
      >
        {wish?.icon ? (
          <PrizePicture url={wish.icon} size={68} />
        ) : (
          <LineIcon of={Plus} size={52} strokeWidth={4} color="#A85B00" />
        )}
        {isClaimed && <Veil isChecked />}
        {hasDot && <RewardDot style={s.dot} />}
      </Pressable>
      <View style={s.progress}>
        <View style={s.labels}>
          <Text style={s.label}>实物大奖进度：</Text>
          {season && (
            <Text style={[s.label, isClaimed && s.claimed]}>{isClaimed ? '已领取' : `LV${level}/LV${wishLevel}`}</Text>
          )}
        </View>
        <View style={s.track}>
          {segmentLevels.map((from) => (
            <View key={from} style={[s.segment, level >= from && s.reached]} />
          ))}
        </View>
      </View>
    </View>
  )
}

const s = sheet({
  panel: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    padding: hd(16, 28),
    borderRadius: 28,
    backgroundColor: 'rgba(6, 50, 140, 0.55)',
  },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: units(80),
    height: units(80),
    borderWidth: 4,
    borderRadius: 18,
    borderColor: '#FFF2C3',
  },
  dot: { top: -12, right: -12 },
  progress: { flex: 1, gap: 10 },
  labels: { flexDirection: 'row', justifyContent: 'space-between' },
  label: { fontSize: hd(24, 30), fontWeight: 'bold', color: colors.white },
  claimed: { color: '#FFF84E' },
  track: { flexDirection: 'row', gap: 4, overflow: 'hidden', height: 26, borderRadius: 13 },
  segment: { flex: 1, backgroundColor: 'rgba(255, 255, 255, 0.25)' },
  reached: { backgroundColor: colors.reward },
})
