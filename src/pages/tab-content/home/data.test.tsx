import { act } from 'react-test-renderer'
import { setHomeResponses } from '@/testing/homeResponses'
import { openScreens } from '@/testing/openScreens'
import { useHomeData } from './data'

test('a reload renders only what shows changed data', () => {
  jest.useFakeTimers()
  const shown: unknown[] = []
  function Home() {
    shown.push(useHomeData('ranking'))
    return null
  }
  openScreens(['index'], { index: Home })
  const respond = (...responses: Parameters<typeof setHomeResponses>) => {
    act(() => setHomeResponses(...responses))
    act(() => jest.advanceTimersByTime(0))
  }
  respond({ ranking: [{ question_id: 'a' }] })
  respond({ ranking: [{ question_id: 'a' }] })
  respond({ quote: { name: 'Euclid' } })
  respond({ ranking: [{ question_id: 'b' }] })
  expect(shown).toEqual([undefined, [{ question_id: 'a' }], [{ question_id: 'b' }]])
})
