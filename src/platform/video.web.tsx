import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import type { VideoProps } from './videoProps'

const FILL = { position: 'absolute', width: '100%', height: '100%', objectFit: 'contain' } as const

export function Video({ ref, uri, paused, rate = 1, repeat, progressInterval = 250, ...events }: VideoProps) {
  const element = useRef<HTMLVideoElement>(null)
  const [isLoaded, setIsLoaded] = useState(false)

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (element.current) element.current.currentTime = seconds
    },
  }))

  // Not as a prop: React drops the events of an element that loads before it is committed.
  useEffect(() => {
    if (element.current) element.current.src = uri
  }, [uri])

  useEffect(() => {
    if (element.current) element.current.playbackRate = rate
  }, [rate, isLoaded])

  const report = useEffectEvent((seconds: number) => events.onProgress(seconds))
  useEffect(() => {
    const video = element.current
    if (!video || paused || !isLoaded) return
    // Rejected when a pause comes first, and before the user's first touch.
    video.play().catch(() => {})
    const timer = setInterval(() => {
      if (!video.paused && !video.seeking && video.readyState >= video.HAVE_FUTURE_DATA) report(video.currentTime)
    }, progressInterval)
    return () => {
      clearInterval(timer)
      video.pause()
    }
  }, [paused, isLoaded, progressInterval])

  return (
    // biome-ignore lint/a11y/useMediaCaption: the servers have no captions.
    <video
      ref={element}
      preload="auto"
      playsInline
      style={FILL}
      onLoadedMetadata={({ currentTarget }) => {
        setIsLoaded(true)
        events.onLoad(currentTarget.duration)
      }}
      onWaiting={() => events.onBuffer(true)}
      onCanPlay={() => events.onBuffer(false)}
      onSeeked={() => events.onBuffer(false)}
      onEnded={({ currentTarget }) => {
        events.onEnd()
        if (repeat) currentTarget.currentTime = 0
      }}
      onError={() => events.onError()}
    />
  )
}
