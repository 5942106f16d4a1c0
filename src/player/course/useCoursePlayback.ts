import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { BUILD_ENV } from '@/core/settings'
import { textOf } from '@/core/utils/safe'
import { coursePosition } from '../storedPosition'
import { useControls } from '../useControls'
import { useEyeCarePause } from '../useEyeCarePause'
import { useOnBlur } from '../useOnBlur'
import { useSpeed } from '../useSpeed'
import { useVideo } from '../useVideo'
import { TRIAL_SECONDS } from '../watching'
import { getTimes, PROGRESS_INTERVAL, partsOf, speedsFor } from './rules'
import { useVideoQuestions } from './useVideoQuestions'
import { useWatchCredit, type WatchedLesson } from './useWatchCredit'

type Options = WatchedLesson & {
  isTry?: boolean
  /** The embedded player rewinds at the end, keeps its controls at the trial's end, and can be paused while loading. */
  isEmbedded?: boolean
}

const SPEEDS = speedsFor(BUILD_ENV)
const CHAPTER_TAP = 10
const SLIDER_SEEK = 20

/** Plays one course lesson: chapters, speeds, questions, the trial and the watch counter. Remount it for another. */
export function useCoursePlayback({ isTry = false, isEmbedded = false, ...watched }: Options) {
  const { lesson } = watched
  const video = useVideo(textOf(lesson.url))
  const { playhead, duration } = video
  const controls = useControls()
  const speed = useSpeed('setSpeedIndex', SPEEDS)
  const credit = useWatchCredit(watched, duration)
  const [isPlaying, setIsPlaying] = useState(false)
  const [isTrialOver, setIsTrialOver] = useState(false)
  const [hasEnded, setHasEnded] = useState(false)
  const questions = useVideoQuestions(lesson, () => {
    setIsPlaying(true)
    controls.hide()
  })
  const isActive = useIsFocused() && isPlaying && !isTrialOver && !questions.open
  const parts = partsOf(lesson.structures)

  const play = () => {
    setIsPlaying(true)
    setHasEnded(false)
    controls.showForAWhile()
  }
  const pause = () => {
    setIsPlaying(false)
    controls.show()
  }
  const endTrial = () => {
    playhead.seek(TRIAL_SECONDS)
    setIsPlaying(false)
    setIsTrialOver(true)
    if (isEmbedded) controls.setIsMenuOpen(false)
    else controls.hide()
  }
  const askAt = (position: number, step?: number) => {
    if (questions.ask(position, step)) setIsPlaying(false)
  }

  const seek = (target: number) => {
    if (isTrialOver) return
    if (isTry && target >= TRIAL_SECONDS) return endTrial()
    if (target < duration) setHasEnded(false)
    playhead.seek(target)
    askAt(target)
  }
  const jump = (target: number, event: typeof CHAPTER_TAP | typeof SLIDER_SEEK) => {
    credit.note(event)
    questions.rearm()
    setIsPlaying(true)
    seek(target)
  }

  const onProgress = (position: number) => {
    if (!isActive) return
    if (isTry && position >= TRIAL_SECONDS) return endTrial()
    const before = playhead.get()
    playhead.set(position)
    if (before > 0) credit.count(speed.rate)
    askAt(position, position - before)
  }
  const onEnd = () => {
    setHasEnded(true)
    setIsPlaying(false)
  }

  // The course was bought while the trial's overlay showed.
  useEffect(() => {
    if (isTry || !isTrialOver) return
    setIsTrialOver(false)
    play()
  }, [isTry, isTrialOver])

  useEyeCarePause(isPlaying, pause)

  useOnBlur(() => {
    controls.cancelTimer()
    const id = lesson._id?.$oid
    if (id) coursePosition.save(id, hasEnded ? 0 : playhead.get())
  })

  return {
    video,
    controls,
    speed,
    credit,
    questions,
    parts,
    /** The user wants playback; it is `isActive` only while the screen has focus too. */
    isPlaying,
    isActive,
    isTrialOver,
    hasEnded,
    /** The props of the `VideoSurface`. */
    surface: {
      video,
      paused: !isActive,
      rate: speed.rate,
      repeat: isEmbedded,
      progressInterval: PROGRESS_INTERVAL,
      onProgress,
      onEnd,
    },
    play,
    pause,
    seek,
    togglePlay() {
      if (video.isLoading && !isEmbedded) return
      if (isPlaying) pause()
      else play()
    },
    tap() {
      if (!questions.open) controls.toggle(isPlaying)
    },
    selectPart(index: number) {
      const part = parts[index]
      if (part) jump(getTimes(part.startTime), CHAPTER_TAP)
    },
    slideTo(target: number) {
      jump(target, SLIDER_SEEK)
      controls.showForAWhile()
    },
  }
}

export type CoursePlayback = ReturnType<typeof useCoursePlayback>
