/*
 * Draws the summary card of a test: name and score on top, four figures below, then whatever the
 * caller adds. `ResultCard` works out the percentage with `accuracy` and hands it to `Figures`
 * ready to print. `Figures` and `Score` are exported too, for use without the card.
 */
import books from '@lobehub/fluent-emoji-3d/assets/1f4da.webp'
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { formatTime } from '@/core/utils/format'
import scorebot2 from '../assets/scorebot2.svg'
import socrebot1 from '../assets/socrebot1.svg'
import { Card } from './Card'

/**
 * `seconds` is the total time, turned into text by `formatTime`.
 */
type Counts = { questions: number; right: number; seconds: number }
/**
 * A `score` of 0 is printed, but a negative one or NaN fails the `score >= 0` test in `Score` and
 * leaves the place blank here.
 */
type Props = Counts & { name?: string; score: number }

/** Accuracy in percent, with one decimal except for 100. */
export function accuracy(right: number, questions: number) {
  // Dividing by at least 1 keeps an empty test from giving NaN: 0 of 0 comes out as "0.0".
  const percent = (right / Math.max(questions, 1)) * 100
  // 7 of 9 gives "77.8" and 9 of 9 gives "100".
  return percent >= 100 ? '100' : percent.toFixed(1)
}

/**
 * `figures` collects the remaining props, the three of `Counts`, and passes them on together.
 */
export const ResultCard = ({ name, score, children, ...figures }: Props & { children?: ReactNode }) => (
  <Card>
    <View style={s.head}>
      <Image source={books} style={s.icon} />
      <Text role="heading" numberOfLines={2} style={s.name}>
        {name}
      </Text>
      <Score score={score} />
    </View>
    <Figures {...figures} percent={accuracy(figures.right, figures.questions)} />
    {children}
  </Card>
)

/**
 * Takes `percent` from the caller rather than deriving it from `right` and `questions`. The
 * no-break spaces keep a number and its unit on one line.
 */
export const Figures = ({ questions, right, seconds, percent }: Counts & { percent: string | number }) => (
  <View style={s.figures}>
    <Figure value={`${questions}\u00A0道`} label="题目数量" />
    <Figure value={`${right}\u00A0道`} label="答对题目" />
    <Figure value={formatTime(seconds)} label="总耗时" />
    <Figure value={`${percent}%`} label="正确率" />
  </View>
)

/** `unknown` stands in for a score that isn't there. */
export const Score = ({ score, unknown = '' }: { score: number; unknown?: string }) => (
  <View>
    <Text style={s.scoreLabel}>
      分数：<Text style={s.score}>{score >= 0 ? score : unknown}</Text>
    </Text>
    <Image source={scorebot2} style={s.line} />
    <Image source={socrebot1} style={s.shortLine} />
  </View>
)

const Figure = ({ value, label }: { value: string; label: string }) => (
  <View style={s.figure}>
    <Text style={s.value}>{value}</Text>
    <Text style={s.label}>{label}</Text>
  </View>
)

/**
 * The score's `minWidth` of 180 equals the width of the longer line beneath it, so a short score
 * still spans that line.
 */
const s = sheet({
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 56, height: 56 },
  name: { flex: 1, fontSize: 34, lineHeight: 46, fontWeight: 'bold', color: colors.text },
  scoreLabel: { minWidth: 180, fontSize: 28, lineHeight: 64, color: colors.textSecondary },
  score: { fontSize: 56, fontWeight: 'bold', color: '#F05C5C' },
  line: { alignSelf: 'flex-end', width: 180, height: 16 },
  shortLine: { alignSelf: 'flex-end', width: 110, height: 12 },
  figures: { flexDirection: 'row', marginTop: 32 },
  figure: { flex: 1, alignItems: 'center', gap: 6 },
  value: { fontSize: 34, lineHeight: 44, fontWeight: 'bold', color: colors.primary },
  label: { fontSize: 24, lineHeight: 32, color: colors.textHint },
})
