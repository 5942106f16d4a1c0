import { useEffect } from 'react'
import { useOnBlur } from '../useOnBlur'

/** A watch report is due at the end of a trial, and on each loss of focus unless the trial has ended. */
export function useReportDue(isTrialOver: boolean, onDue: () => void) {
  useEffect(() => {
    if (isTrialOver) onDue()
  }, [isTrialOver])
  useOnBlur(() => {
    if (!isTrialOver) onDue()
  })
}
