/*
 * Renders the video list page for three kinds of user and counts the membership banners: one for a
 * user without membership, none for either kind of member.
 */
import { act } from 'react-test-renderer'
import { apiClient } from '@/core/api/http'
import { setIsVip, setIsVipDb, store } from '@/core/store'
import { openScreens } from '@/testing/openScreens'
import SmallClassPage from '.'
import { MemberBanner } from './MemberBanner'

test.each([
  ['no member', false, false, 1],
  ['a member without the higher rights', true, false, 0],
  ['a member with the higher rights', true, true, 0],
])('the invitation to become a member, for %s', async (_, isVip, hasHigher, banners) => {
  jest.useFakeTimers()
  // The banner stands outside `LoadState`, so an answer without units is enough for this test.
  jest.spyOn(apiClient, 'request').mockResolvedValue({ data: {} })
  act(() => {
    store.dispatch(setIsVip(isVip))
    store.dispatch(setIsVipDb(hasHigher))
  })
  const { root } = openScreens(['smallClass'], { smallClass: SmallClassPage })
  // Moves the fake clock and lets pending promises settle before the tree is searched.
  await act(() => jest.advanceTimersByTimeAsync(10))
  expect(root.findAllByType(MemberBanner)).toHaveLength(banners)
})
