import { useEventListener } from 'expo'
import { useVideoPlayer, type VideoPlayer, type VideoPlayerStatus, VideoView } from 'expo-video'
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { onAppState } from './appState'
import type { VideoProps } from './videoProps'

function seek(player: VideoPlayer, seconds: number) {
  player.currentTime = seconds
}

function play(player: VideoPlayer, rate: number) {
  // Set only here: on iOS, setting the rate starts playback.
  player.playbackRate = rate
  player.play()
}

export function Video({ ref, uri, paused, rate = 1, repeat, progressInterval = 250, ...events }: VideoProps) {
  const player = useVideoPlayer(uri, (created) => {
    created.timeUpdateEventInterval = progressInterval / 1000
    // Off by default on Android, where a slower speed would deepen the teacher's voice.
    created.preservesPitch = true
  })
  const [isLoaded, setIsLoaded] = useState(false)
  const [isInFront, setIsInFront] = useState(true)
  /** Holds the newest seek until the video has loaded; undefined afterwards. */
  const beforeLoad = useRef<{ seekTo?: number } | undefined>({})
  const isAtEnd = useRef(false)

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      isAtEnd.current = false
      if (beforeLoad.current) beforeLoad.current = { seekTo: seconds }
      else seek(player, seconds)
    },
  }))

  // The system pauses the player in the background and doesn't start it again.
  useEffect(() => onAppState((state) => setIsInFront(state === 'active')), [])

  useEffect(() => {
    if (!isLoaded) return
    if (paused || !isInFront) return player.pause()
    if (isAtEnd.current) seek(player, 0)
    isAtEnd.current = false
    play(player, rate)
  }, [player, isLoaded, paused, isInFront, rate])

  // iOS sends `sourceLoad` for a failed source too, and Android may send it before it knows the duration.
  const reportLoad = (duration: number) => {
    if (!beforeLoad.current || !(duration > 0)) return
    const { seekTo } = beforeLoad.current
    beforeLoad.current = undefined
    if (seekTo !== undefined) seek(player, seekTo)
    setIsLoaded(true)
    events.onLoad(duration)
  }
  const reportStatus = (status: VideoPlayerStatus) => {
    if (status === 'error') return events.onError()
    if (status === 'readyToPlay') reportLoad(player.duration)
    // At the end iOS takes the used-up buffer for a stall.
    events.onBuffer(status === 'loading' && !isAtEnd.current)
  }

  useEventListener(player, 'sourceLoad', ({ duration }) => reportLoad(duration))
  useEventListener(player, 'statusChange', ({ status }) => reportStatus(status))
  // Android's progress clock also runs while the video stands still.
  useEventListener(player, 'timeUpdate', ({ currentTime }) => {
    if (!paused && player.playing) events.onProgress(currentTime)
  })
  useEventListener(player, 'playToEnd', () => {
    // Android would play on after the next seek.
    player.pause()
    isAtEnd.current = !repeat
    events.onBuffer(false)
    events.onEnd()
    if (repeat) seek(player, 0)
  })

  // The player starts loading during the first render, and may be done before the listeners are attached.
  const catchUp = useEffectEvent(() => reportStatus(player.status))
  useEffect(() => catchUp(), [])

  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="contain"
      // iOS would offer to select the text of a paused picture.
      allowsVideoFrameAnalysis={false}
      // A surface view would ignore the screen transitions and the clipping of its parents.
      surfaceType="textureView"
      style={StyleSheet.absoluteFill}
    />
  )
}
