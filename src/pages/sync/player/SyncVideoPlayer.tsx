/*
 * Draws the video with layers of controls over it and turns taps into playback calls. The state
 * lives in `useInlinePlayback`: `isActive` means wanted, on a focused page and not failed, and
 * `isLocked` means that a non-member has reached the limit. What is shown follows from these two
 * and the state of the video. A parent can steer playback through `onRef` and follows it through
 * `setIsPlaying`.
 */
import Play from 'lucide-react-native/icons/play'
import { type Ref, useEffect, useImperativeHandle } from 'react'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { LineIcon } from '@/components/ui/LineIcon'
import type { SyncId } from '@/core/api'
import { redirect } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { offerMembership } from '@/core/user/useIsMember'
import {
  bottomShade,
  PlayPauseButton,
  PositionBar,
  TapArea,
  TextButton,
  TimeText,
  topShade,
} from '@/player/controlParts'
import { MemberOffer } from '@/player/MemberOffer'
import { useDebouncedSeek } from '@/player/useDebouncedSeek'
import { VideoFailure } from '@/player/VideoFailure'
import { VideoSurface } from '@/player/VideoSurface'
import { trackClick } from '../trackClick'
import { useInlinePlayback } from './useInlinePlayback'

/**
 * Sets the wanted state directly, without the rewind that `play` does, so `setPlaying(true)` on a
 * finished video does not start it over.
 */
export type SyncPlayerHandle = { setPlaying: (isPlaying: boolean) => void }

export type SyncVideoPlayerProps = {
  id: SyncId
  uri: string
  videoName: string
  /** "syncLearn" resumes at the stored position; the empty text starts from the beginning. */
  type: 'syncLearn' | ''
  /** For the watch report. */
  partId?: SyncId
  /** For analytics. */
  partName?: string
  partNumber?: SyncId
  /**
   * The name of the analytics event. Without it the watch report is still sent, but no event.
   */
  sensorName?: string
  /** Sync-class mode: a dark start layer, and a task for watching. */
  fromClass?: boolean
  /** Starts paused, and stops non-members after the trial. */
  firstPause?: boolean
  onRef?: Ref<SyncPlayerHandle>
  setIsPlaying?: (isActive: boolean) => void
  /** Shows "全屏", which hands over the position in seconds. */
  isFullScreenChange?: (position: number) => void
}

/** The portrait player of the part pages. It fills its parent. */
export function SyncVideoPlayer(props: SyncVideoPlayerProps) {
  const { videoName, fromClass, firstPause, onRef, setIsPlaying, isFullScreenChange } = props
  const { video, controls, isActive, isLocked, setPlaying, play } = useInlinePlayback(props)
  const { playhead, duration, isLoading, hasFailed } = video
  const seek = useDebouncedSeek(playhead)
  // A paused player keeps its controls whatever their timer says.
  const areControlsVisible = controls.isVisible || !isActive
  // In sync-class mode the dark start layer lies over the paused player. The controls beneath it
  // are then hidden from screen readers and take no touches, and the play button and the time are
  // not rendered.
  const isCovered = fromClass && !isActive

  useImperativeHandle(onRef, () => ({ setPlaying }), [setPlaying])
  // Also reports false when the page loses focus or the video fails. It runs again when the
  // callback's identity changes, so a parent should pass a stable function.
  useEffect(() => setIsPlaying?.(isActive), [isActive, setIsPlaying])

  const togglePlayback = () => {
    // Hidden controls are only transparent and stay mounted, so a press may still reach the button
    // and has to be refused here.
    if (!areControlsVisible || isLoading) return
    if (isActive) {
      setPlaying(false)
      controls.show()
    } else {
      // `play` seeks to 0 first when no more than a second is left, for example at 199.5 of 200.
      play()
      controls.showForAWhile()
    }
  }

  const start = () => {
    // Only the large start button is tracked; the small one in the controls calls `play` without
    // this.
    if (fromClass && firstPause) trackClick('同步详情页_视频播放')
    play()
  }

  // Later siblings lie on top, so the order matters: the tap area is above the video but below the
  // controls and the start button. The position bar covers part of the tap area, so while the
  // controls are hidden it passes taps on to the same toggle. Dragging it stops the hide timer
  // until the finger lifts, and does not seek while loading. After a failure or a lock the start
  // button gives way to the retry or the offer, so that playback cannot be started from beneath
  // them.
  return (
    <View style={s.player}>
      <VideoSurface video={video} paused={!isActive} onEnd={() => setPlaying(false)} />
      {isLoading && !hasFailed && <ActivityIndicator color={colors.white} style={StyleSheet.absoluteFill} />}
      <TapArea onPress={() => controls.toggle(isActive)} />
      <View style={[StyleSheet.absoluteFill, s.controls, !areControlsVisible && s.invisible]}>
        <View style={[s.top, topShade]}>
          <Text numberOfLines={1} style={s.name}>
            {videoName}
          </Text>
        </View>
        {!hasFailed && (
          <View aria-hidden={isCovered} style={[s.bottom, bottomShade, isCovered && s.inert]}>
            <PositionBar
              playhead={playhead}
              duration={duration}
              onSlidingStart={controls.cancelTimer}
              onValueChange={(seconds) => !isLoading && seek(seconds)}
              onSlidingComplete={controls.hideLater}
              onTap={areControlsVisible ? undefined : () => controls.toggle(isActive)}
              style={s.bar}
            />
            <View style={[s.buttons, isCovered && s.inert]}>
              {!isCovered && <PlayPauseButton isPlaying={isActive} onPress={togglePlayback} />}
              {!isCovered && <TimeText playhead={playhead} duration={duration} />}
              {isFullScreenChange && <TextButton text="全屏" onPress={() => isFullScreenChange(playhead.get())} />}
            </View>
          </View>
        )}
      </View>
      {!isActive && !hasFailed && !isLocked && (
        <View style={[StyleSheet.absoluteFill, s.startLayer, fromClass && s.dark]}>
          <Pressable role="button" aria-label="开始播放" onPress={start} style={s.start}>
            <LineIcon of={Play} size={56} color={colors.white} fill={colors.white} />
          </Pressable>
        </View>
      )}
      {hasFailed && <VideoFailure onRetry={video.retry} />}
      {isLocked && (
        <MemberOffer
          line="快升级权益解锁200+重难点视频吧～"
          buttonText="了解更多详情"
          onPress={() => offerMembership(() => redirect('payCenter', { sourcePage: 'video', source: 'video' }))}
        />
      )}
    </View>
  )
}

/**
 * `box-none` lets touches on the empty space of a layer fall through to the tap area, while its
 * buttons still work; without it a tap on the picture would not toggle the controls. `inert` has
 * to come after `bottom` and `buttons` in the style arrays, because the last `pointerEvents` wins.
 */
const s = sheet({
  player: { flex: 1, backgroundColor: '#000000' },
  controls: { justifyContent: 'space-between', pointerEvents: 'box-none' },
  invisible: { opacity: 0 },
  inert: { pointerEvents: 'none' },
  top: { height: '35%', padding: 20, pointerEvents: 'none' },
  name: { fontSize: 28, fontWeight: '600', color: colors.white },
  bottom: { justifyContent: 'flex-end', height: '35%', pointerEvents: 'box-none' },
  bar: { marginHorizontal: 20, marginBottom: -12 },
  buttons: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: 8,
    pointerEvents: 'box-none',
  },
  startLayer: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  dark: { backgroundColor: '#000000B3' },
  start: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 112,
    height: 112,
    paddingLeft: 6,
    borderRadius: 56,
    backgroundColor: colors.primary,
  },
})
