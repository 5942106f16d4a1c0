import { act } from 'react-test-renderer'
import { ParentGate } from '@/components/parent-gate'
import { ParentVerifyModal } from '@/components/parent-gate/ParentVerifyModal'
import { setIosFlag, store } from '@/core/store'
import * as system from '@/platform/os'
import { openScreens, topScreen } from '@/testing/openScreens'
import { ExchangeCodeModal } from './ExchangeCodeModal'
import { QuickEntries } from './QuickEntries'

beforeEach(() => jest.useFakeTimers())

test.each([
  { os: 'android', isInAppReview: true, vip: 'pay centre', code: 'dialog' },
  { os: 'ios', isInAppReview: false, vip: 'pay centre', code: 'check, dialog' },
  { os: 'ios', isInAppReview: true, vip: 'check, pay centre', code: 'no such entry' },
] as const)(
  'on $os (in review: $isInAppReview) VIP leads to $vip, a redeem code to $code',
  ({ os, isInAppReview, ...way }) => {
    jest.replaceProperty(system, 'os', os)
    act(() => void store.dispatch(setIosFlag(isInAppReview)))
    const app = openScreens(['index'], {
      index: () => (
        <>
          <QuickEntries isActive={false} />
          <ParentGate />
        </>
      ),
    })
    const steps: string[] = []
    const press = (name: string) => {
      steps.length = 0
      const [entry] = app.root.findAll(({ props }) => props.name === name && props.onPress)
      if (!entry) return 'no such entry'
      act(() => entry.props.onPress())
      const check = app.root.findByType(ParentVerifyModal).props
      if (check.show) {
        steps.push('check')
        act(() => check.onSuccess())
      }
      for (const dialog of app.root.findAllByType(ExchangeCodeModal)) {
        steps.push('dialog')
        act(() => dialog.props.backFn())
      }
      if (topScreen()[0] === 'payCenter') steps.push('pay centre')
      return steps.join(', ')
    }

    expect(press('兑换码')).toBe(way.code)
    expect(press('VIP')).toBe(way.vip)
    act(() => jest.runOnlyPendingTimers())
  },
)
