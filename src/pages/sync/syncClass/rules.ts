import type { ImprovementSet, MedalSummary, PartContentV2, SyncConfigItem, SyncUnit } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'
import { FIRST_UNIT, unitLabel } from '../tree'

const DEFAULT_STARS = 500

/** The page's texts. A later item overrides an earlier one of its name. */
export function configOf(items?: SyncConfigItem[]) {
  const text = (name: string, otherwise = '') => {
    const item = listOf(items).findLast((one) => one.name === name)
    return item ? textOf(item.content) : otherwise
  }
  return {
    questionTitle: text('question_module_title', '巧拿高分'),
    summaryTitle: text('unit_summary_module_title'),
    testTitle: text('unit_capability_test_title'),
    testReward: text('unit_capability_test_reward', '0'),
    stars: numberOf(text('unit_capability_test_reward'), DEFAULT_STARS),
    defaultScore: text('unit_score_default'),
    rewardTitle: text('reward_module_title'),
    analysisTitle: text('analysis_module_title'),
  }
}

export type Config = ReturnType<typeof configOf>

export const headerTitle = (unit?: SyncUnit) =>
  unit ? `${unit.show_number ? unitLabel(unit) || FIRST_UNIT : unit.name}:${unit.name}` : ''

export const predictionText = (score: number) => (Number.isInteger(score) ? String(score) : score.toFixed(1))

export const todayText = (gain: number) => (gain === 0 ? '今日未提分' : `今天+${gain.toFixed(1)}分`)

const HARD_UP_TO = 0.4

function testingPointOf({ testing_point, difficult_question: question }: PartContentV2['testing_points'][number]) {
  const tags = [
    question?.is_fallible && '易错',
    question?.is_frequent && '常考',
    numberOf(question?.level, 1) <= HARD_UP_TO && '难题',
  ].filter((tag) => typeof tag === 'string')
  return { text: textOf(testing_point), questionId: question?.question_id, tags }
}

export function partOf(content: PartContentV2) {
  const { part_id, score, videos, testing_points } = content
  const hasAnalysis = Array.isArray(videos) && Array.isArray(testing_points)
  const improvable = numberOf(score?.improvable)
  return {
    id: part_id,
    improved: Math.min(numberOf(score?.improved), improvable),
    improvable,
    isStarted: numberOf(score?.status) !== 0,
    sets: listOf(content.next_questions).map((set) => ({
      do_type: set.do_type,
      q_num: numberOf(set.q_num),
      improvable: numberOf(set.improvable),
    })),
    lastType: content.last_questions?.do_type,
    nextPartId: content.next_part?.id || undefined,
    videos: listOf(hasAnalysis ? videos : []).map(({ id, name, url }) => ({
      id,
      name: textOf(name),
      url: textOf(url),
    })),
    testingPoints: listOf(hasAnalysis ? testing_points : []).map(testingPointOf),
  }
}

export type Part = ReturnType<typeof partOf>

const offered = ({ sets }: Part, doType?: number) => sets.find(({ do_type }) => do_type === doType)

/** The chosen kind while it is on offer, else the one practised last, else the first. */
export const selectedSet = (part: Part, chosenType: number) =>
  offered(part, chosenType) ?? offered(part, part.lastType) ?? part.sets[0]

/** Starting this set would drop the progress of another one. */
export const dropsProgress = (part: Part, set: ImprovementSet) =>
  offered(part, part.lastType) !== undefined && set.do_type !== part.lastType

export function startTexts({ improved, improvable, isStarted }: Part, set: ImprovementSet) {
  if (improved >= improvable) return { gain: '已达上限', label: '赚星光' }
  return { gain: `${set.improvable.toFixed(1)}分`, label: isStarted ? '继续提高' : '开始提高' }
}

const SET_NAMES = [
  { doType: 1101, name: '常考题', word: '常考' },
  { doType: 1102, name: '易错题', word: '易错' },
  { doType: 1103, name: '难题', word: '难题' },
]

export const setNames = (doType?: number) =>
  SET_NAMES.find((one) => one.doType === doType) ?? { name: '我的错题', word: '错题' }

export const partRowText = (unit: SyncUnit, partName: string) =>
  `${unit.show_number ? unit.name : ''}${partName && `-${partName}`}`

const MEDAL_COLORS = new Map([
  ['S', '#6d8cff'],
  ['A+', '#ff9b45'],
  ['A', '#5fc87f'],
])

const shownMedal = (type: string, num: number) => ({
  level: MEDAL_COLORS.has(type) ? type : 'A-',
  num,
  color: MEDAL_COLORS.get(type) ?? '#66d5dc',
})

/** The first four kinds of medal, or placeholders where the response has no list. */
export function shownMedals(medals: MedalSummary['medals']) {
  if (!Array.isArray(medals)) {
    return [...['S', 'A+', 'A'].map((type) => shownMedal(type, 0)), { ...shownMedal('A', 0), level: 'A-' }]
  }
  return listOf(medals)
    .slice(0, 4)
    .map(({ type, num }) => shownMedal(type, numberOf(num)))
}

/** The claimed medals as analytics lists them. */
export const awardsText = (medals: MedalSummary['medals']) =>
  listOf(medals)
    .map(({ id, num }) => `${id}:${num}`)
    .join('')
