/*
 * Slides through the questions in a window one row high. A counter goes up by one with each tick,
 * and the strip of rows is moved up by that many row heights. Two effects share the counter: one
 * advances it while the ticker is active, the other takes it back to the start after the last
 * slide.
 */
import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import type { TrialCourseEntry } from '@/core/api'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { Moving } from '@/platform/moving'

/**
 * Sets the window, the rows and the distance of a slide alike. If they differed, the strip would
 * come to rest between two rows.
 */
const ROW_HEIGHT = 84

type Props = { questions: TrialCourseEntry['faq_list']; isActive: boolean }

/**
 * Must stay longer than `SLIDE`, so that the jump back is done before the next tick.
 */
const STEP = 4000
const SLIDE = 400

/** Frequent questions, one at a time, each for four seconds. */
export function QuestionTicker({ questions, isActive }: Props) {
  // Runs from 0 up to and including `count`, where the copy of the first row is. With three
  // questions it goes 0, 1, 2, 3 and then back to 0.
  const [shown, setShown] = useState(0)
  const count = questions.length

  useEffect(() => {
    // A single question has nowhere to slide to, and an empty list has nothing to show.
    if (!isActive || count < 2) return
    const timer = setInterval(() => setShown((last) => last + 1), STEP)
    return () => clearInterval(timer)
  }, [isActive, count])
  // Doesn't depend on `isActive`, so a ticker that is paused on the copy still returns to the
  // first row. Testing for `count` or more also brings the counter back when a shorter list
  // arrives.
  useEffect(() => {
    if (shown === 0 || shown < count) return
    // The last row is a copy of the first, so the jump back can't be seen.
    const jump = setTimeout(() => setShown(0), SLIDE)
    return () => clearTimeout(jump)
  }, [shown, count])

  // The copy is added only where there is something to slide; one question stays a single row.
  const rows = count > 1 ? [...questions, ...questions.slice(0, 1)] : questions
  // The offset isn't part of the style sheet, so it is scaled by hand. At 0 the duration is 0 too:
  // the jump from the copy to the first row must not be animated, or the whole strip would run
  // backwards.
  return (
    <View style={s.box}>
      <Text style={s.title}>常见问题</Text>
      <View style={s.window}>
        <Moving property="translateY" value={-shown * scaleSize(ROW_HEIGHT)} duration={shown === 0 ? 0 : SLIDE}>
          {rows.map(({ q, a }, at) => (
            <View key={at} style={s.row}>
              <Line mark="问" color="#FF8A3D" text={q} />
              <Line mark="答" color={colors.primary} text={a} />
            </View>
          ))}
        </Moving>
      </View>
    </View>
  )
}

const Line = ({ mark, color, text }: { mark: string; color: string; text: string }) => (
  <View style={s.line}>
    <Text style={[s.mark, { backgroundColor: color }]}>{mark}</Text>
    <Text numberOfLines={1} style={s.text}>
      {text}
    </Text>
  </View>
)

const s = sheet({
  box: { marginHorizontal: 24, marginBottom: 24, padding: 16, borderRadius: 20, backgroundColor: colors.ivory },
  title: { fontSize: 26, lineHeight: 36, fontWeight: 'bold', color: colors.text },
  window: { height: ROW_HEIGHT, overflow: 'hidden' },
  row: { height: ROW_HEIGHT, justifyContent: 'space-evenly' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  mark: {
    width: 32,
    borderRadius: 8,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 32,
    textAlign: 'center',
    color: colors.white,
  },
  text: { flex: 1, fontSize: 24, lineHeight: 34, color: colors.textSecondary },
})
