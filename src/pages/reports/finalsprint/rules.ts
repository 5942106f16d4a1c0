/*
 * Holds the sprint page's decisions as pure functions: which paper a term uses, how accuracy is
 * rounded, which tests are listed and which videos are recommended. Lists from the server may be
 * missing, and they then count as empty.
 */
import type { TestRow, VideoUnit } from '@/core/api'
import { termLabels, unitLabel } from '@/core/learning/bookLabels'
import { TestId, type UnitList } from '@/core/learning/mockTests'
import { fractionOf, listOf, numberOf, textOf } from '@/core/utils/safe'

/**
 * Odd terms use the sprint paper and even terms the final one, so term 3 gives `TestId.sprint` and
 * term 4 `TestId.final`.
 */
export const sprintPaperOf = (term: number) => (term % 2 ? TestId.sprint : TestId.final)

/** To one decimal, without a trailing zero. */
export const sprintAccuracy = (right: number, questions: number) =>
  Math.min(Number((fractionOf(right, questions) * 100).toFixed(1)), 100)

/** One special test for each unit, then the final test. */
export function specialTests(units: UnitList['unit_list'] | undefined, scores: TestRow[] | undefined, term: number) {
  // The last matching row wins if there are several. Without `unit`, a row of any unit matches,
  // which is how the final test is found.
  const bestOf = (id: number, unit?: number) =>
    listOf(scores).findLast(
      ({ evaluate_id, unit_num }) => evaluate_id === id && (unit === undefined || unit_num === unit),
    )
  // A missing row or score becomes -1, which keeps "never taken" apart from a best score of 0.
  const isTaken = (best?: TestRow) => numberOf(best?.max_score, -1) >= 0
  const { grade, half } = termLabels(term)
  // Its row also supplies the `unitid` to take the test again with; without a row that is 0.
  const final = bestOf(TestId.final)
  return [
    ...listOf(units).map(({ unit_num, unit_name }) => ({
      evaluate_id: TestId.unit,
      unitid: unit_num,
      title: unitLabel(unit_num, 12),
      name: textOf(unit_name),
      isTaken: isTaken(bestOf(TestId.unit, unit_num)),
    })),
    {
      evaluate_id: TestId.final,
      unitid: final?.unit_num ?? 0,
      title: '期末测试',
      name: grade + half,
      isTaken: isTaken(final),
    },
  ]
}
export type SpecialTest = ReturnType<typeof specialTests>[number]

/** The four most viewed videos; equal counts keep the book's order. */
export const reviewVideos = (units?: VideoUnit[], counts?: { video_name: string; views: number }[]) =>
  listOf(units)
    .flatMap(({ unitid, videos }) => listOf(videos).map((video) => ({ ...video, unitid })))
    .filter(({ videoname }) => textOf(videoname) !== '')
    .map((video) => {
      // Counts are matched by name, so videos of the same name share one. A video without a count
      // needs a number too, as subtracting undefined would give NaN and spoil the sort. Counts of
      // 5, 0, 9 and 5 put the third video first, then the first, fourth and second.
      const views = numberOf(listOf(counts).find(({ video_name }) => video_name === video.videoname)?.views)
      return { ...video, views }
    })
    .sort((a, b) => b.views - a.views)
    .slice(0, 4)
export type ReviewVideo = ReturnType<typeof reviewVideos>[number]
