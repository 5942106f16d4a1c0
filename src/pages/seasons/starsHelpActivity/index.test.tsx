/*
 * Runs the whole activity page on a mocked HTTP layer and fake timers, to check what can be
 * claimed before and after a claim. Each test answers requests by path, presses the element whose
 * entire text equals a label, and reads the outcome from the text of the screen.
 */
import { act, type ReactTestInstance } from 'react-test-renderer'
import * as http from '@/core/api/http'
import { dropShared } from '@/core/api/shared'
import { ClientError } from '@/core/session/failures'
import { pass } from '@/testing/onScreen'
import { openScreens } from '@/testing/openScreens'
import StarsHelpActivityPage from '.'

jest.mock('@/core/api/http')

/**
 * Joins the strings below a node in order, so a label split over nested elements still matches as
 * one.
 */
const textOf = (node: ReactTestInstance | string): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('')

test('at the highest level, whose prizes are taken, the finished tasks can still be claimed', async () => {
  jest.useFakeTimers()
  const task = { id: 1, times: 1, complete_times: 1, status: 100 }
  const award_info_list = [{ star_lv: 15, star_award: [{ id: 1, reward_type: 1, receive_status: 255 }] }]
  // Looked up on each GET, so replacing an entry changes what the next reload receives. Other
  // paths answer with an empty object.
  const bodies: Record<string, unknown> = {
    'starlight_mall/star_active_info': { lv: 15, award_info_list },
    'task/all': { tasking_list: [task] },
  }
  jest.mocked(http.get).mockImplementation(async (path) => bodies[path] ?? {})
  jest.mocked(http.post).mockImplementation(async (path) => {
    if (path === 'task/reward/new/star_active') bodies['task/all'] = { tasking_list: [{ ...task, status: 255 }] }
    return {}
  })
  const { root } = openScreens(['index', 'starsHelpActivity'], { starsHelpActivity: StarsHelpActivityPage })
  await pass(1000)
  // Each button is looked up only after the previous press has settled, because a press can change
  // what is on screen.
  for (const label of ['活动任务', '全部领取']) {
    expect(textOf(root)).toContain(label)
    const [button] = root.findAll((node) => node.props.onPress && textOf(node) === label)
    await act(async () => button?.props.onPress())
    await pass(1000)
  }
  expect(textOf(root)).toContain('您已经获得了全部奖励')
})

test('claimed prizes aren’t offered again while the season can’t be loaded, but are if it still has them then', async () => {
  jest.useFakeTimers()
  dropShared()
  const award_info_list = [{ star_lv: 15, star_award: [{ id: 1, reward_type: 1, receive_status: 100 }] }]
  // Once this is true every GET fails, while the claim's POST still succeeds.
  let isAway = false
  jest.mocked(http.get).mockImplementation(async (path) => {
    if (isAway) throw new ClientError(-1, '')
    return path === 'starlight_mall/star_active_info' ? { lv: 15, award_info_list } : {}
  })
  jest.mocked(http.post).mockResolvedValue({})
  const { root } = openScreens(['index', 'starsHelpActivity'], { starsHelpActivity: StarsHelpActivityPage })
  await pass(1000)
  isAway = true
  const [claim] = root.findAll((node) => node.props.onPress && textOf(node) === '全部领取')
  await act(async () => claim?.props.onPress())
  await pass(1000)
  // The season could not be reloaded, so this text can't come from a new answer of the server.
  expect(textOf(root)).toContain('您已经获得了全部奖励')
  isAway = false
  // The answer still lists the prize with its old status, so a reload within this minute brings
  // the button back.
  await pass(60_000)
  expect(textOf(root)).toContain('全部领取')
})
