import type { VideoAction, VideoStructure } from '../../../src/core/api'
import { formatTime } from '../../../src/core/utils/format'
import type { Script } from './scripts'

export const STEP_SECONDS = 5

/** One more line on the board. A step with a `question` stops a course video just before it ends. */
export type Step = {
  text: string
  kind?: 'question' | 'answer' | 'summary'
  options?: string[]
  question?: Omit<VideoAction, 'time'>
}

export function chaptersOf({ problem, claim, method, exercise, summary }: Script): { name: string; steps: Step[] }[] {
  const [statement, isTrue, why] = claim
  const [task, options, right, reason] = exercise
  return [
    {
      name: '想一想',
      steps: [
        ...problem.map((text) => ({ text })),
        { text: `判断：${statement}`, kind: 'question', question: { type: '4', answers: isTrue ? 0 : 1 } },
        { text: `${isTrue ? '对！' : '不对，'}${why}`, kind: 'answer' },
      ],
    },
    { name: '学一学', steps: method.map((text) => ({ text })) },
    {
      name: '练一练',
      steps: [
        { text: task, kind: 'question', options, question: { type: '1', options_num: options.length, answers: right } },
        { text: `选${'ABCDE'[right]}：${reason}`, kind: 'answer' },
        { text: summary, kind: 'summary' },
      ],
    },
  ]
}

/** The length in seconds, the chapters and the questions of the video that is drawn from a script. */
export function timelineOf(script: Script) {
  const structures: VideoStructure[] = []
  const actions: VideoAction[] = []
  let seconds = 0
  for (const { name, steps } of chaptersOf(script)) {
    const start = seconds
    for (const { question } of steps) {
      seconds += STEP_SECONDS
      if (question) actions.push({ ...question, time: formatTime(seconds - 2) })
    }
    structures.push({ type: name, time_line: `${formatTime(start)}-${formatTime(seconds)}` })
  }
  return { seconds, structures, actions }
}
