/*
 * Draws a week from `weekOf` as a row of circles on a connecting line, the last of them under a
 * gift picture. Each cell works out its look while rendering, from the day's record type and from
 * its place relative to `week.today`, and keeps no state. Presses go up to the parent: a missed
 * day calls `onMissed`, and the picture calls `onGift`.
 */
import Check from 'lucide-react-native/icons/check'
import { Pressable, Text, View } from 'react-native'
import { PrizePicture } from '@/components/rewards/PrizePicture'
import { LineIcon } from '@/components/ui/LineIcon'
import type { ClockInRecord } from '@/core/api'
import { settings } from '@/core/settings'
import { selectThemeType, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { isClocked, LAST_DAY, MISSED, type Week } from './rules'

type Props = { week: Week; onMissed: () => void; onGift: () => void }

/**
 * The index is the key because the week is padded to seven fixed places with one shared filler
 * record, whose `clocking_id` would repeat.
 */
export const DayCells = (props: Props) => (
  <View style={s.row}>
    <View style={s.line} />
    {props.week.days.map((day, index) => (
      <DayCell key={index} {...props} day={day} index={index} />
    ))}
  </View>
)

function DayCell({ week, day, index, onMissed, onGift }: Props & { day: ClockInRecord; index: number }) {
  const isLight = useAppSelector(selectThemeType) === 'lightTheme'
  const isMissed = day.record_type === MISSED
  // Days after today are filler without stars of their own, so they show the cycle's `dayStars`.
  // With `today` at 2, index 3 shows `dayStars` and index 2 its own record's stars.
  const stars = `+${index > week.today ? week.dayStars : numberOf(day.stars)}`
  const dayName = index === week.today ? '今天' : `第${index + 1}天\n`
  const grey = isLight ? '#BDC4E6' : '#3D396A'

  // Order matters here. `s.missed` follows the computed background so that it overrides the grey,
  // and the gift follows the circle so that it lies over it.
  return (
    <View style={s.cell}>
      <Pressable
        role={isMissed ? 'button' : undefined}
        disabled={!isMissed}
        onPress={onMissed}
        style={[s.circle, { backgroundColor: isClocked(day) ? '#FF9446' : grey }, isMissed && s.missed]}
      >
        {index !== LAST_DAY && <Text style={[s.stars, isMissed && s.missedText]}>{isMissed ? '补' : stars}</Text>}
      </Pressable>
      {index === LAST_DAY && (
        <Pressable role="button" aria-label="连续签到奖励" onPress={onGift} style={s.gift}>
          <PrizePicture url={`${settings.resourceOrigin}/app/gifts97.png`} size={CIRCLE} />
        </Pressable>
      )}
      {isClocked(day) && (
        <View role="img" aria-label="已打卡" style={s.badge}>
          <LineIcon of={Check} size={20} strokeWidth={4} color={colors.white} />
        </View>
      )}
      <Text style={[s.caption, index === week.today && s.today]}>
        {index === LAST_DAY ? '坚持有礼' : dayName}
        {isMissed && stars}
      </Text>
    </View>
  )
}

/**
 * Declared before the sheet, which reads it as the module loads; the component reads it only when
 * it renders.
 */
const CIRCLE = hd(76, 104)

/**
 * The line is 4 high and starts 2 above the circles' middle: for a circle of 76 it runs from 36 to
 * 40, around 38.
 */
const s = sheet({
  row: { flexDirection: 'row', marginHorizontal: -12 },
  line: { position: 'absolute', top: CIRCLE / 2 - 2, left: '7%', right: '7%', height: 4, backgroundColor: '#E2E5F5' },
  cell: { flex: 1, alignItems: 'center', gap: 10 },
  circle: { alignItems: 'center', justifyContent: 'center', width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE },
  missed: { borderWidth: 5, borderColor: colors.reward, backgroundColor: '#656B91' },
  stars: { fontSize: hd(26, 32), fontWeight: 'bold', color: '#33304F' },
  missedText: { fontSize: hd(34, 42), color: '#FFE14D' },
  gift: { position: 'absolute', top: 0 },
  badge: {
    position: 'absolute',
    top: -8,
    left: '50%',
    marginLeft: CIRCLE / 5,
    padding: 4,
    borderRadius: 16,
    backgroundColor: '#20C05A',
  },
  caption: { width: 112, fontSize: 24, lineHeight: 30, color: colors.textSecondary, textAlign: 'center' },
  today: { fontWeight: 'bold', color: colors.text },
})
