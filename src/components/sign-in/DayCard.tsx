import { Text, View } from 'react-native'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import type { SignInDay } from '@/core/api'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { DayButton } from './DayButton'
import { DayPanel } from './DayPanel'
import { dayState } from './rules'
import { type ClaimOptions, useDayClaim } from './useDayClaim'

type Props = { day: SignInDay; reached: number; options: ClaimOptions }

/** Each day has its own request, so that the next one can be claimed at once. */
export function DayCard({ day, reached, options }: Props) {
  const { claim, isBusy } = useDayClaim({ ...options, name: `signIn ${day.id}` })
  return (
    <DayPanel day={day.days} isToday={day.days === reached} style={s.card}>
      <View style={s.prizes}>
        {day.reward_info.map(({ id, icon, count }) => (
          <View key={id} style={s.prize}>
            <PrizePicture url={icon} size={day.reward_info.length > 2 ? 56 : 76} />
            <Text style={s.count}>×{count}</Text>
          </View>
        ))}
      </View>
      <DayButton state={dayState(day, reached)} isBusy={isBusy} onPress={() => day.days <= reached && claim(day)} />
    </DayPanel>
  )
}

const s = sheet({
  // A share, not a size: rounded sizes can add up to more than the row and push the third card out of it.
  card: { width: '32%' },
  prizes: { flexDirection: 'row', gap: 8 },
  prize: { alignItems: 'center' },
  count: { fontSize: 24, lineHeight: 30, fontWeight: 'bold', color: colors.text },
})
