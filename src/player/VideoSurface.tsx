import { useEffect, useRef } from 'react'
import { numberOf } from '@/core/utils/safe'
import { Video } from '@/platform/video'
import type { VideoHandle, VideoProps } from '@/platform/videoProps'
import type { VideoState } from './useVideo'

type Props = Pick<VideoProps, 'paused' | 'rate' | 'repeat' | 'progressInterval'> &
  Partial<Pick<VideoProps, 'onLoad' | 'onProgress' | 'onEnd'>> & { video: VideoState }

/** Plays a `useVideo`. Progress moves its playhead, unless `onProgress` takes that over. */
export function VideoSurface({ video, paused, onLoad, onProgress, onEnd, ...playback }: Props) {
  const { uri, attempt, duration, hasFailed, playhead, update } = video
  const handle = useRef<VideoHandle>(null)
  useEffect(() => playhead.connect((seconds) => handle.current?.seek(seconds)), [playhead])

  if (uri === '') return null
  return (
    <Video
      key={`${uri} ${attempt}`}
      ref={handle}
      uri={uri}
      paused={paused || hasFailed}
      {...playback}
      onLoad={(seconds) => {
        update({ duration: numberOf(seconds) })
        // A retry goes on where the video broke off.
        if (attempt > 0) playhead.seek(playhead.get())
        onLoad?.(numberOf(seconds))
      }}
      onProgress={onProgress ?? playhead.set}
      onBuffer={(isBuffering) => update({ isBuffering })}
      onEnd={() => {
        playhead.set(duration)
        onEnd?.()
      }}
      onError={() => update({ hasFailed: true })}
    />
  )
}
