import { useEffect, useState } from 'react'
import { Pressable, Text } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { onAppState } from '@/platform/appState'

const WAIT = 60

/** Until then the server sends no further code. Screens that lie over each other share it. */
let deadline = 0

/**
 * How the SMS code of a form stands. `request` sends one and starts the countdown; when that fails, the button offers
 * to try again. `onReturn` hears when the user comes back to the app while the countdown runs.
 */
export function useSmsCode(phone: string, onReturn?: () => void) {
  const [seconds, setSeconds] = useState(0)
  const [wasRequested, setWasRequested] = useState(false)

  useEffect(() => {
    deadline = 0
  }, [])
  const isWaiting = seconds > 0
  useEffect(() => {
    if (!isWaiting) return
    const timer = setInterval(() => setSeconds((left) => Math.max(0, left - 1)), 1000)
    return () => clearInterval(timer)
  }, [isWaiting])
  // Timers stand still while the app is away.
  useEffect(
    () =>
      onAppState((state) => {
        if (state !== 'active') return
        const left = Math.max(0, Math.trunc((deadline - Date.now()) / 1000))
        setSeconds(left)
        if (left === 0) return
        setWasRequested(true)
        onReturn?.()
      }),
    [onReturn],
  )

  const request = async (send: () => Promise<unknown>) => {
    try {
      await send()
      // The tenth of a second keeps a return from cutting the last one short.
      deadline = Date.now() + WAIT * 1000 + 100
      setSeconds(WAIT)
    } finally {
      setWasRequested(true)
    }
  }
  /** As before the first code: for a form that goes on to another number. */
  const startAnew = () => {
    setSeconds(0)
    setWasRequested(false)
  }
  const isRetry = wasRequested && !isWaiting
  const isReady = isRetry || (!isWaiting && phone.length === 11)
  return { seconds, isReady, isRetry, request, startAnew }
}

type Props = {
  sms: ReturnType<typeof useSmsCode>
  /** What it says before the first code. */
  text: string
  color: string
  /** While no code can be sent. */
  idleColor?: string
  /** Checks the form and calls `sms.request`. */
  onPress: () => unknown
}

export function SmsCodeButton({
  sms: { seconds, isReady, isRetry },
  text,
  color,
  idleColor = '#C1C6C9',
  onPress,
}: Props) {
  const [isBusy, run] = useOneAtATime()
  const label = isRetry ? '重新获取' : text
  return (
    <Pressable role="button" disabled={!isReady || isBusy} onPress={() => run(onPress)} style={s.button}>
      <Text style={[s.text, { color: isReady ? color : idleColor }]}>{seconds > 0 ? `${seconds}S` : label}</Text>
    </Pressable>
  )
}

const s = sheet({
  button: { height: 100, minWidth: 180, alignItems: 'flex-end', justifyContent: 'center' },
  text: { fontSize: hd(30, 26) },
})
