import { useEffect, useState } from 'react'
import { Pressable, Text } from 'react-native'
import { useCountdown } from '@/components/hooks/useCountdown'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { onAppState } from '@/platform/appState'

const WAIT_MS = 60_000

/** End of the server's resend cooldown, shared between stacked screens. */
let sharedDeadline = 0
const shareDeadline = (deadline: number) => {
  sharedDeadline = deadline
}

/**
 * The state of a form's SMS code. `request` sends one and starts the countdown; after a failure the button offers a
 * retry. `onReturn` is called when the user comes back to the app while the countdown runs.
 */
export function useSmsCode(phone: string, onReturn?: () => void) {
  // A record, so that setting the same deadline again re-renders.
  const [wait, setWait] = useState<{ deadline: number }>()
  const [wasRequested, setWasRequested] = useState(false)
  const seconds = useCountdown(wait?.deadline) / 1000
  const isWaiting = seconds > 0

  useEffect(() => shareDeadline(0), [])
  // Timers stand still while the app is in the background.
  useEffect(
    () =>
      onAppState((state) => {
        if (state !== 'active') return
        setWait({ deadline: sharedDeadline })
        if (sharedDeadline <= Date.now()) return
        setWasRequested(true)
        onReturn?.()
      }),
    [onReturn],
  )

  const request = (send: () => Promise<unknown>) =>
    send()
      .then(() => {
        const deadline = Date.now() + WAIT_MS
        shareDeadline(deadline)
        setWait({ deadline })
      })
      .finally(() => setWasRequested(true))
  /** Resets the button, for a form that moves on to another phone number. */
  const startAnew = () => {
    setWait(undefined)
    setWasRequested(false)
  }
  const isRetry = wasRequested && !isWaiting
  const isReady = isRetry || (!isWaiting && phone.length === 11)
  return { seconds, isReady, isRetry, request, startAnew }
}

type Props = {
  sms: ReturnType<typeof useSmsCode>
  /** The label before the first code is requested. */
  text: string
  color: string
  /** The colour while no code can be sent. */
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
  text: { fontSize: hd(30, 36) },
})
