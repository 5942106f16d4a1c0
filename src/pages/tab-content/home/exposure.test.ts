import { setHomeRequested, store } from '@/core/store'
import { phone } from '@/platform/phone'
import { home } from './data'
import { createExposureTracker, isSeen } from './exposure'

test.each([
  ['whole', 0, true],
  ['with a fifth above the edge', 80, true],
  ['with a little more', 81, false],
  ['far above', 900, false],
])('a section in view %s', (_, y, seen) => {
  expect(isSeen({ y: 0, height: 400 }, { y, height: 600 })).toBe(seen)
})

test('analytics hears of each section once, also when the home is made anew', () => {
  globalThis.requestIdleCallback = (action) => {
    action({} as IdleDeadline)
    return 0
  }
  globalThis.cancelIdleCallback = () => {}
  const told = () => phone.events.filter(([, name]) => name === 'homepage_module_EXPOSURE')
  const seen = () => told().map(([, , about]) => (about as { code: number }).code)
  const show = () => {
    const sight = createExposureTracker()
    sight.onResize(600)
    sight.onPlace(1, { y: 0, height: 200 })
    sight.onPlace(2, { y: 200, height: 300 })
    sight.onPlace(12, { y: 500, height: 0 })
    sight.onPlace(8, { y: 500, height: 300 })
    return sight
  }
  home.change({ modules: [1, 2, 12, 8].map((code) => ({ code, name: `section ${code}`, weight: 1 })) })

  show()
  expect(seen()).toEqual([])
  store.dispatch(setHomeRequested(true))
  const sight = show()
  expect(seen()).toEqual([1, 2])
  sight.onScroll(200)
  sight.onScroll(0)
  expect(seen()).toEqual([1, 2, 8])
  show().onScroll(200)
  expect(seen()).toEqual([1, 2, 8])
})
