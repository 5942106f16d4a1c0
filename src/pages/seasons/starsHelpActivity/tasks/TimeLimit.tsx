import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { Text } from 'react-native'
import { useCountdown } from '@/components/hooks/useCountdown'
import { sheet } from '@/core/style/sheet'
import { SLATE } from '../looks'
import { timeLeftText } from './rules'

const CHECK_INTERVAL = 10_000

/** The time that a task has left. Once it has passed, `onExpired` is called at intervals until the task is replaced. */
export function TimeLimit({ deadline, onExpired }: { deadline: number | undefined; onExpired: () => void }) {
  const isFocused = useIsFocused()
  const left = useCountdown(deadline, { step: CHECK_INTERVAL, isPaused: !isFocused })
  const hasExpired = deadline !== undefined && left === 0
  const report = useEffectEvent(onExpired)

  useEffect(() => {
    if (!hasExpired || !isFocused) return
    report()
    const timer = setInterval(() => report(), CHECK_INTERVAL)
    return () => clearInterval(timer)
  }, [hasExpired, isFocused])

  return <Text style={s.text}>还剩{left > 0 && timeLeftText(left)}</Text>
}

const s = sheet({ text: { fontSize: 24, color: SLATE } })
