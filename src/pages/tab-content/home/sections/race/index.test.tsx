/*
 * Takes the race section across the end of its season with a fake clock, from ten minutes before
 * midnight until the next day's answer arrives.
 */
import { act } from 'react-test-renderer'
import type { RankEntrance } from '@/core/api'
import * as http from '@/core/api/http'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { createExposureTracker } from '../../exposure'
import { Touchable } from '../Touchable'
import { Race } from '.'

jest.mock('@/core/api/http')

const MINUTE = 60_000
/**
 * The server counts in seconds, hence the division.
 */
const season = { season_name: '1月赛季', end_time: Date.parse('2027-01-31T23:59:59+08:00') / 1000 } as RankEntrance

test('a season that has ended stands until the next one has arrived, and nobody can join it', () => {
  jest.useFakeTimers({ now: Date.parse('2027-01-31T23:50:00+08:00') })
  const exposure = createExposureTracker()
  const Home = () => <Race setKey={() => {}} exposure={exposure} />
  const app = openScreens(['index'], { index: Home })
  const cards = () => app.root.findAllByType(Touchable)
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))
  const respond = (day: string) => {
    act(() => setHomeResponses({ race: { ...season, day } }))
    pass(0)
  }
  respond('2027-01-31')
  // The clock goes to 23:59:00, then 23:59:59.5, half a second past the end, then 00:00:59.5 of
  // the next day. The three subject cards must stay throughout.
  for (const ms of [9 * MINUTE, MINUTE - 500, MINUTE]) {
    pass(ms)
    expect(cards()).toHaveLength(3)
  }
  // The cards are still drawn, but the season is over, so a press must send nothing.
  act(() => cards()[0]?.props.onPress())
  expect(http.post).not.toHaveBeenCalled()
  // The same season sent on the new day no longer outlasts that day, so the section goes.
  respond('2027-02-01')
  expect(cards()).toHaveLength(0)
})
