import { useEffect, useState } from 'react'
import { track } from '@/analytics/events'
import { whenIdle } from '@/core/navigation/whenIdle'

/** Step 1 is on the home tab. */
type Step = 2 | 3 | 4

/** Steps 2 to 4 of the new user's guide. Once it has ended, it stays ended while the page is open. */
export function useGuide(isWanted: boolean) {
  const [step, setStep] = useState<Step | 'waiting' | 'ended'>('waiting')
  const move = (from: Step | 'waiting', to: Step) => whenIdle(() => setStep((now) => (now === from ? to : now)))
  useEffect(() => move('waiting', 2), [])

  return {
    step: isWanted && typeof step === 'number' ? step : undefined,
    /** The control of step `from` was used. */
    advance(from: 2 | 3) {
      if (isWanted) move(from, from === 2 ? 3 : 4)
    },
    end: () => setStep('ended'),
    skip() {
      track('培优引导页_退出引导', { 引导步骤: step })
      setStep('ended')
    },
  }
}
