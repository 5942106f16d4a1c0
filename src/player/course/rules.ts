import type { VideoAction, VideoStructure } from '@/core/api'
import type { RankGameInfo } from '@/core/navigation'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import type { Os } from '@/platform/os'
import { NORMAL_SPEED } from '../useSpeed'
import { percentageOf } from '../watching'

/** The only kind of course with rank points, and the only one that a trial can unlock. */
export const TOPIC_COURSE = '专题课'

export const PROGRESS_INTERVAL = 350

export const speedsFor = (environment: string) => [
  { label: '0.8x', rate: 0.8 },
  NORMAL_SPEED,
  { label: '1.2x', rate: 1.2 },
  ...(environment === 'product' ? [] : [{ label: '10x', rate: 10 }]),
]

/** "mm:ss" in seconds; NaN for any other text. */
export function getTimes(text: string) {
  const [, minutes, seconds] = /^\s*(\d+):(\d+(?:\.\d+)?)\s*$/.exec(text) ?? []
  return Number(minutes) * 60 + Number(seconds)
}

export type SliderPart = { name: string; startTime: string; endTime: string }

/** Chapters whose times can't be read are left out. */
export const partsOf = (structures: VideoStructure[] | undefined): SliderPart[] =>
  listOf(structures)
    .map(({ type, time_line }) => {
      const [startTime = '', endTime = ''] = textOf(time_line).split('-')
      return { name: textOf(type), startTime, endTime }
    })
    .filter(({ startTime, endTime }) => getTimes(endTime) > getTimes(startTime))

/** The watch counter after one more progress report. */
export function countedOn(seconds: number, duration: number, rate: number, os: Os) {
  if (seconds >= duration) return duration
  const factor = os === 'ios' ? 1 : rate * (rate > 5 ? 0.8 : 1)
  return seconds + (PROGRESS_INTERVAL / 1000) * factor
}

/** For a report by position: the last two seconds count as the end. */
export const positionPercentage = (position: number, duration: number) =>
  percentageOf(duration - position <= 2 ? duration : position, duration)

/** A stored position at the very end starts the lesson again. */
export const resumePosition = (stored: number, duration: number) =>
  stored > 0 && Math.ceil(stored) < duration ? stored : 0

/** The rank points that watching can still earn. */
export const pointsOnOffer = (offer: RankGameInfo | undefined) =>
  offer && !offer.is_received ? numberOf(offer.points) : undefined

/** `index` is its place in the lesson's `actions`; `rightOption` may lie outside `options`. */
export type Question = { index: number; time: number; options: string[]; rightOption: number }

const optionsOf = ({ type, options_num }: VideoAction) =>
  textOf(type) === '4' ? ['√', '×'] : [...'ABCDE'].slice(0, Math.max(numberOf(options_num), 0))

/** The questions that can be answered. */
export const questionsOf = (actions: VideoAction[] | undefined): Question[] =>
  listOf(actions)
    .map((action) => ({
      index: actions?.indexOf(action) ?? 0,
      time: getTimes(textOf(action.time)),
      options: optionsOf(action),
      rightOption: numberOf(action.answers, -1),
    }))
    .filter(({ options }) => options.length > 0)

const WINDOW = 0.5
const REARM_DISTANCE = 1
const LONGEST_DELAY = 2

/**
 * The question whose moment has come. `lastOpened` is the position of the one before (0 after a seek). `step` is how
 * far playback has moved since the last report: a report that a busy device sends late must not skip a question.
 */
export function dueQuestion(questions: Question[], position: number, lastOpened: number, step = 0) {
  if (position - lastOpened < REARM_DISTANCE) return undefined
  const window = step < LONGEST_DELAY ? Math.max(WINDOW, step) : WINDOW
  return questions.findLast(({ time }) => time > 0 && position >= time && position - time < window)
}

/** How an option looks once `chosen` has been pressed. */
export function markOf(option: number, chosen: number | undefined, rightOption: number) {
  if (chosen === undefined) return undefined
  if (option === rightOption) return 'right'
  return chosen === rightOption ? undefined : 'wrong'
}
