import { back, type NewVideoBoxParams, useParams } from '@/core/navigation'
import { videoBuyBtnHandle } from '@/core/ports/courseUnlock'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { bottomShade, TapArea, TopBar } from '@/player/controlParts'
import { CourseControlBar } from '@/player/course/CourseControlBar'
import { CourseLoading } from '@/player/course/CourseLoading'
import { VideoQuestionPanel } from '@/player/course/VideoQuestionPanel'
import { VideoTryFinishModal } from '@/player/course/VideoTryFinishModal'
import { SpeedMenu } from '@/player/SpeedMenu'
import { VideoSurface } from '@/player/VideoSurface'
import { LandscapeScreen } from '../LandscapeScreen'
import { CourseVideoExitModal } from '../PlayerDialog'
import { CourseVideoFinishModal } from './CourseVideoFinishModal'
import { useCoursePage } from './useCoursePage'

export default function NewVideoBoxPage() {
  const params = useParams('newVideoBox')
  // A push can hand the open page another lesson.
  return <Lesson key={params._id?.$oid} params={params} />
}

function Lesson({ params }: { params: NewVideoBoxParams }) {
  const { playback, isExitShown, leave, pressBack, stay } = useCoursePage(params)
  const { video, controls, questions, hasEnded, isTrialOver } = playback
  const name = textOf(params.name)
  const hasBars = (controls.isVisible || video.isMissing) && !questions.open && !hasEnded && !isTrialOver

  return (
    <LandscapeScreen>
      <VideoSurface {...playback.surface} onLoad={playback.play} />
      <TapArea onPress={playback.tap} />
      <CourseLoading video={video} />
      {hasBars && (
        <>
          <TopBar isLarge name={name} onBack={pressBack} />
          <CourseControlBar playback={playback} rankGameInfo={params.rankGameInfo} style={[s.bar, bottomShade]} />
        </>
      )}
      <SpeedMenu isLarge speed={playback.speed} controls={controls} />
      {questions.open && <VideoQuestionPanel question={questions.open} onAnswer={questions.answer} margin={30} />}

      {isExitShown && <CourseVideoExitModal onLeave={leave} onStay={stay} />}
      {hasEnded && <CourseVideoFinishModal rankInfo={playback.credit.rankInfo} onBack={leave} />}
      <VideoTryFinishModal
        isShow={isTrialOver}
        videoName={name}
        courseType={params.course_pack_type}
        suitInfo={params.suitInfo}
        backFn={back}
        videoBtnHandle={videoBuyBtnHandle}
      />
    </LandscapeScreen>
  )
}

const s = sheet({ bar: { height: 200, paddingBottom: 20, paddingHorizontal: '4%' } })
