/*
 * Turns a unit's summary, exercise progress and level into values that are ready to draw. `LEVELS`
 * is the one table behind both `lookOf` and `animationKeyOf`, so a new level needs a row there and
 * nothing else in these two. `ringOption` and `badgePlace` take the same percentage and both run
 * clockwise from the top, which keeps the badge at the end of the arc; a change to the direction
 * or start of one must be made in the other.
 */
import { levelBgAnimationA, levelBgAnimationBPlus, levelBgAnimationC, levelBgAnimationD } from '@/animations'
import type { ExerciseProgress, TestPaper, UnitSummaryV1 } from '@/core/api'
import { numberOf, textOf } from '@/core/utils/safe'
import { exerciseName, exercisesOf } from '../tree'

export const UNRATED = '暂无'

/**
 * The default covers only an undefined summary, so null must not be passed.
 */
export const summaryOf = (summary: Partial<UnitSummaryV1> = {}): UnitSummaryV1 => ({
  video_num: numberOf(summary.video_num),
  finished_video_num: numberOf(summary.finished_video_num),
  learned_duration: numberOf(summary.learned_duration),
  all_q_num: numberOf(summary.all_q_num),
  done_q_num: numberOf(summary.done_q_num),
  precision: numberOf(summary.precision),
  level: textOf(summary.level),
  level_percent: numberOf(summary.level_percent),
  finished_percent: numberOf(summary.finished_percent),
})

export const paperName = ({ type }: TestPaper) => (type === 2004 ? '期中测验' : '期末测验')

/** A pill for each set that has questions. */
export const pillsOf = (progress?: ExerciseProgress[]) =>
  exercisesOf(progress)
    .filter(({ all_q_num }) => all_q_num > 0)
    .map(({ type, status, done_q_num, all_q_num }) => {
      const name = exerciseName(type)
      // The two marked states drop the count. Any other status shows it, as in 1/5.
      if (status === 4) return { type, text: name, color: '#12e072', mark: 'complete' as const }
      if (status === 2) return { type, text: name, color: '#ff5252', mark: 'warning' as const }
      return { type, text: `${name} ${done_q_num}/${all_q_num}`, color: '#00a2ff', mark: undefined }
    })

/**
 * Also the base of the D row, which replaces only `top`, so a change here shows there too.
 */
export const START_COLORS = { color: '#7070ff', top: '#f1f1ff', shadow: 'rgba(112,112,255,0.3)' }
export type LevelColors = typeof START_COLORS

const GREEN = { color: '#12e072', top: '#f0fff3', shadow: 'rgba(0,224,114,0.3)' }

/**
 * A row may leave out `colors` but not `animation`. Row order matters only to `animationKeyOf`,
 * which returns the index of the first row with the same animation: A+ and A give 0, while B, C
 * and `UNRATED` give 3. An unknown level gives -1.
 */
const LEVELS = new Map<string, { colors?: LevelColors; animation: typeof levelBgAnimationA }>([
  ['A+', { colors: GREEN, animation: levelBgAnimationA }],
  ['A', { colors: GREEN, animation: levelBgAnimationA }],
  [
    'B+',
    { colors: { color: '#00a2ff', top: '#dbf0fe', shadow: 'rgba(0,162,255,0.3)' }, animation: levelBgAnimationBPlus },
  ],
  ['B', { colors: { color: '#ff7315', top: '#fff1ea', shadow: 'rgba(255,115,21,0.3)' }, animation: levelBgAnimationC }],
  ['C', { colors: { color: '#ff5252', top: '#ffeaea', shadow: 'rgba(255,82,82,0.3)' }, animation: levelBgAnimationC }],
  ['D', { colors: { ...START_COLORS, top: '#ebeafe' }, animation: levelBgAnimationD }],
  [UNRATED, { animation: levelBgAnimationC }],
])

/** A level without colours of its own has no letter either. */
export function lookOf(level: string) {
  // An unknown level such as E+ falls back to the empty object, so it gets no letter, and no plus
  // either although its text ends with one.
  const { colors, animation } = LEVELS.get(level) ?? {}
  return { colors, animation, letter: colors ? level.charAt(0) : '', hasPlus: Boolean(colors) && level.endsWith('+') }
}

/** Levels that share an animation share a key, so that it keeps playing when the level changes among them. */
export const animationKeyOf = (level: string) =>
  [...LEVELS.values()].findIndex(({ animation }) => animation === LEVELS.get(level)?.animation)

export const ringOption = (percent: number, { color, shadow }: LevelColors) => ({
  series: [
    {
      type: 'gauge',
      startAngle: 90,
      endAngle: -270,
      pointer: { show: false },
      itemStyle: { color, shadowColor: shadow, shadowBlur: 6, shadowOffsetX: 2, shadowOffsetY: 4 },
      progress: { show: true, roundCap: true, width: 5, clip: false, overlap: true },
      axisLine: { lineStyle: { width: 2, color: [[1, '#eeece8']] } },
      splitLine: { show: false },
      axisTick: { show: false },
      axisLabel: { show: false },
      data: [{ value: percent, name: '综合评价' }],
      title: { show: false },
      detail: { show: false },
    },
  ],
})

const RADIUS = 96

/** Where the badge rides on the ring, in design units. Between 60 and 80 % it steps aside for the caption. */
export function badgePlace(percent: number) {
  // 100 % is a full turn of 2π. At 25 % the angle is π/2, so the badge is at 100 + 96 = 196 from
  // the left and 14 + 96 = 110 from the top, level with the ring's centre.
  const angle = (percent / 50) * Math.PI
  // Both limits are exclusive: at exactly 60 or 80 the badge is still on the circle. In between it
  // moves 22 to the right and 8 up (96 - 88), so 70 % goes from about 8.7, 139.7 to 30.7, 131.7.
  const isByCaption = percent > 60 && percent < 80
  return {
    left: 100 + RADIUS * Math.sin(angle) + (isByCaption ? 22 : 0),
    top: 14 + (isByCaption ? 88 : RADIUS) - RADIUS * Math.cos(angle),
  }
}
