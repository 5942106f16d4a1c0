import type { Ref } from 'react'

/** A seek that comes before the video has loaded waits for the load. */
export type VideoHandle = { seek: (seconds: number) => void }

/** The video fills its parent, letterboxed, with sound and without controls. Played at its end, it starts again. */
export type VideoProps = {
  ref?: Ref<VideoHandle>
  /** One address per mount: give the element a `key` to change it. */
  uri: string
  paused: boolean
  rate?: number
  /** Rewinds at the end, after `onEnd`. */
  repeat?: boolean
  /** In ms. Progress is reported only while the picture moves. */
  progressInterval?: number
  onLoad: (duration: number) => void
  onProgress: (seconds: number) => void
  onBuffer: (isBuffering: boolean) => void
  onEnd: () => void
  onError: () => void
}
