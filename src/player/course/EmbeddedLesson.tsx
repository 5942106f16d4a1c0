import { useSyncExternalStore } from 'react'
import { StyleSheet, View } from 'react-native'
import { back } from '@/core/navigation'
import { textOf } from '@/core/utils/safe'
import { TapArea, TopBar } from '../controlParts'
import { SpeedMenu } from '../SpeedMenu'
import { VideoSurface } from '../VideoSurface'
import { CourseControlBar } from './CourseControlBar'
import { CourseLoading } from './CourseLoading'
import { CourseVideoPoster, Cover, playerShade, trackPlayPress } from './CourseVideoPoster'
import { type EmbeddedLessonProps, useEmbeddedLesson } from './useEmbeddedLesson'
import { VideoQuestionPanel } from './VideoQuestionPanel'
import { VideoTryFinishModal } from './VideoTryFinishModal'

/** One viewing of one lesson in the `CourseVideoPlayer`. */
export function EmbeddedLesson(props: EmbeddedLessonProps) {
  const { videos, classStart, is_enable, rankGameInfo } = props
  const { playback, isInline, handOver } = useEmbeddedLesson(props)
  const { video, controls, questions, isPlaying, isTrialOver } = playback
  const isAtStart = useSyncExternalStore(video.playhead.subscribe, () => video.playhead.get() === 0)

  // The poster hides the video, so nothing is downloaded for it.
  if (!isInline) return <CourseVideoPoster {...props} />

  const name = textOf(videos.name)
  const isOpen = classStart && is_enable
  const togglePlay = () => {
    if (!isPlaying) trackPlayPress(props)
    playback.togglePlay()
  }

  return (
    <>
      <VideoSurface {...playback.surface} />
      {!isPlaying && isAtStart && !video.hasFailed && <Cover uri={videos.cover} />}
      <TapArea onPress={playback.tap} />
      {((isPlaying && isOpen) || video.hasFailed) && <CourseLoading video={video} />}
      {(controls.isVisible || !isPlaying) && !questions.open && !isTrialOver && (
        <>
          <View style={[StyleSheet.absoluteFill, playerShade, s.shade]} />
          <TopBar name={name} onBack={back} />
          {isOpen && (
            <CourseControlBar
              playback={playback}
              rankGameInfo={rankGameInfo}
              onTogglePlay={togglePlay}
              onFullScreen={handOver}
              style={s.bar}
            />
          )}
        </>
      )}
      <SpeedMenu speed={playback.speed} controls={controls} />
      {questions.open && <VideoQuestionPanel question={questions.open} onAnswer={questions.answer} margin={10} />}
      <VideoTryFinishModal
        isShow={isTrialOver}
        videoName={name}
        courseType={props.course_type}
        suitInfo={props.suitInfo}
        backFn={back}
        videoBtnHandle={(useCoins) => props.videoBtnHandle?.(useCoins)}
      />
    </>
  )
}

const s = StyleSheet.create({
  shade: { pointerEvents: 'none' },
  bar: { paddingHorizontal: '1%' },
})
