import { Image, type ImageProps } from 'expo-image'
import { useEffect, useState } from 'react'
import { noteSuccess, onRecovery, waitAfterFailure } from '@/core/utils/backoff'

type Props = Omit<ImageProps, 'source' | 'onError'> & {
  /** An address, or a picture of the app's own in its place. */
  source: string | number | null | undefined
  onError?: () => void
}

/** A picture from the server. If it fails to load, it is requested again, like other data. */
export function ServerImage({ source, onLoad, onError, ...props }: Props) {
  const [subject] = useState({})
  const [failure, setFailure] = useState<{ source: Props['source']; wait: number }>()
  const [attempt, setAttempt] = useState(0)

  useEffect(() => {
    if (!failure || failure.source !== source) return
    const repeat = () => setAttempt((last) => last + 1)
    const timer = setTimeout(repeat, failure.wait)
    const stopListening = onRecovery(repeat)
    return () => {
      clearTimeout(timer)
      stopListening()
    }
  }, [failure, source])

  return (
    <Image
      // The same image would not load the same address again.
      key={attempt}
      source={source || undefined}
      onLoad={(event) => {
        setFailure(undefined)
        noteSuccess(subject)
        onLoad?.(event)
      }}
      onError={() => {
        setFailure({ source, wait: waitAfterFailure(subject) })
        onError?.()
      }}
      {...props}
    />
  )
}
