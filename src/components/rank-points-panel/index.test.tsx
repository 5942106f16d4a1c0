/*
 * Draws the panel under fake timers and checks that every outcome of a reward ends with the right
 * text and exactly one call of `onAnimationFinish`. The cases cover both ends of a rank-up that
 * has trouble: one animation's load fails and another's never settles.
 */
import { rankUpAnimation2, rankUpAnimation3 } from '@/animations'
import type { RankInfo } from '@/core/api'
import { draw, pass, shownText } from '@/testing/onScreen'
import { RankPointsPanel } from '.'

jest.useFakeTimers()

/**
 * The argument order is name, points, maximum; a maximum of -1 stands for the top rank and is
 * shown as MAX.
 */
const rank = (rank_name: string, points: number, rank_max_points: number) => ({ rank_name, points, rank_max_points })
const reward = (old: RankInfo['old'], next: RankInfo['new']): RankInfo => ({
  old,
  new: next,
  add_points: next.points - old.points,
  is_upgrade: old.rank_name !== next.rank_name,
})

// In the last row "+0", an empty name and "0/MAX" run together.
test.each([
  ['a plain gain', reward(rank('奋斗学酥', 10, 100), rank('奋斗学酥', 30, 100)), '+20奋斗学酥30/100'],
  ['the top rank', reward(rank('最强王者', 900, -1), rank('最强王者', 950, -1)), '+50最强王者950/MAX'],
  ['an unknown new rank', reward(rank('智慧学神', 90, 100), rank('传说', 110, -1)), '+20传说110/MAX'],
  ['a rank-up whose animation fails', reward(rank('优秀学民', 90, 100), rank('超强学霸', 110, 300)), '超强学霸110/300'],
  ['a rank-up that never ends', reward(rank('超强学霸', 290, 300), rank('智慧学神', 310, 900)), '智慧学神310/900'],
  ['no reward', undefined, '+00/MAX'],
])('finishes once after %s', async (_, rankInfo, text) => {
  jest.spyOn(rankUpAnimation2, 'load').mockRejectedValue(new Error('offline'))
  jest.spyOn(rankUpAnimation3, 'load').mockReturnValue(new Promise(() => {}))
  const onFinish = jest.fn()
  await draw(<RankPointsPanel show rankInfo={rankInfo} onAnimationFinish={onFinish} />)
  await pass(1400)
  // Even the shortest path needs 500 ms before the spring and 1000 ms before finishing, so nothing
  // may be reported at 1400 ms.
  expect(onFinish).not.toHaveBeenCalled()
  for (let second = 0; second < 6; second++) await pass(1000)
  expect(shownText()).toContain(text)
  expect(onFinish).toHaveBeenCalledTimes(1)
})
