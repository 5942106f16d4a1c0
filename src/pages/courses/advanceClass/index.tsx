/*
 * Lays out the trial course as one scroll view: video, lesson strip and practice card, then a
 * sticky tab header above the info pages. useTrialCourse supplies the loaded data, the selected
 * lesson and the actions; the component itself holds view state, namely the playing flag, the open
 * tab and the practice card's offset. The overlay repeats the poster, the practice card and the
 * sign-up button for the guide's steps 2 to 4, built from the same props as the originals, so a
 * press on a copy has the same handler.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import {
  AdvanceClassModal2,
  AdvanceClassModal3,
  AdvanceClassModal4,
} from '@/components/advance-class-modal/coursePageSteps'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { Spinner } from '@/components/ui/layout/LoadState'
import { useNewAtVisit } from '@/core/api/useFirstOfVisit'
import { useParams } from '@/core/navigation'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { CourseVideoPlayer } from '@/player/course/CourseVideoPlayer'
import { CourseVideoPoster } from '@/player/course/CourseVideoPoster'
import { CourseSectionTitle } from '../CourseSectionTitle'
import { LessonChip } from '../LessonChip'
import { LessonStrip } from '../LessonStrip'
import { PlayerScreen } from '../PlayerScreen'
import { PracticeCard } from '../PracticeCard'
import { PracticeSection } from '../PracticeSection'
import { SignUpButton, useSignUpBottom } from '../SignUpButton'
import { StudentCard } from '../StudentCard'
import { TabHeader } from '../TabHeader'
import { useTabsInView } from '../useTabsInView'
import { INFO_TITLES, InfoPages } from './InfoPages'
import { useTrialCourse } from './useTrialCourse'

/** The tab header's place among the scroll view's children. */
const STICKY_HEADER = [1]

/** The trial course. */
export default function AdvanceClassPage() {
  const params = useParams('advanceClass')
  const { request, lessons, index, lesson, guide, ...trial } = useTrialCourse(params)
  // With no data yet, the empty object leaves course undefined and the syllabus an empty array, so
  // the code below needs no loading branch.
  const { course, syllabusList = [], isOver } = request.data ?? {}
  const isFocused = useIsFocused()
  const { top } = useScreenInsets()
  const signUpBottom = useSignUpBottom()
  // A parent who comes back to the screen may have signed up.
  const canSignUp = useNewAtVisit(request).data !== undefined && !trial.isJoined
  const [isPlaying, setIsPlaying] = useState(false)
  const [tab, setTab] = useState(0)
  // Stays 0 until PracticeSection reports an offset. Step 3 adds it to the top inset to put its
  // copy of the card over the real one.
  const [cardTop, setCardTop] = useState(0)

  // The guide makes way for the retry button, and has nothing to show in a course without lessons.
  const step = isFocused && (lessons.length > 0 || request.isFetching) ? guide.step : undefined
  // A single step number is compared with each modal's own, so two steps can't show together. For
  // step 3 the picture is guideDoc's doc_3, or undefined when the params bring no guideDoc.
  const stepProps = (own: 2 | 3 | 4) => ({
    show: step === own,
    textImg: params.guideDoc?.[`doc_${own}`],
    skip: guide.skip,
  })
  const { page, place, showTabs } = useTabsInView()
  // The copies are placed by distances from the screen's edges, which match the originals only
  // while the page is at its start. The jump isn't animated, so the two don't drift apart on the
  // way.
  useEffect(() => {
    if (step) page.current?.scrollTo({ y: 0, animated: false })
  }, [step])

  // A press on the header also calls showTabs, while a page change inside InfoPages goes straight
  // to setTab.
  const openTab = (next: number) => {
    setTab(next)
    showTabs()
  }

  const signUpButton = <SignUpButton picture={course?.guide_button_img} bottom={signUpBottom} onPress={trial.signUp} />
  const practiceCard = <PracticeCard {...trial.practice} isActive={isFocused} />
  // isJoined is also false while nothing has loaded. That is why canSignUp asks for data too:
  // without it, a parent who has joined would see the sign-up button until the answer arrives.
  const overlay = (
    <>
      {canSignUp && signUpButton}
      <StudentCard
        show={trial.isJoined}
        studentId={course?.student_id}
        offer={isOver ? 'formalCourse' : 'community'}
        onPressed={trial.trackClick}
      />
      <AdvanceClassModal2 {...stepProps(2)} y={top}>
        <View style={s.playerCopy}>
          {lessons.length > 0 ? <CourseVideoPoster {...trial.player} /> : <Spinner tone="dark" />}
        </View>
      </AdvanceClassModal2>
      <AdvanceClassModal3 {...stepProps(3)} y={top + cardTop}>
        {practiceCard}
      </AdvanceClassModal3>
      <AdvanceClassModal4 {...stepProps(4)} bottom={signUpBottom + scaleSize(87)}>
        {signUpButton}
      </AdvanceClassModal4>
    </>
  )

  // The order of the scroll view's children matters, because the sticky index counts them: a new
  // child before the tab header would stick in its place. The height of the first child is where
  // the header begins, so it is measured and passed to place.
  return (
    <PlayerScreen request={request} overlay={overlay}>
      <ScrollView ref={page} stickyHeaderIndices={STICKY_HEADER} showsVerticalScrollIndicator={false}>
        <View onLayout={({ nativeEvent }) => place(nativeEvent.layout.height)}>
          <CourseVideoPlayer {...trial.player} setIsPlaying={setIsPlaying} update={request.reload} />
          <CourseSectionTitle text="课程列表" hideTag style={s.title} />
          <LessonStrip
            lessons={lessons}
            selected={index}
            onSelect={(next) => trial.scheduleChange(lessons[next]?.unlockTime ?? '', next)}
            renderLesson={({ video_obj, is_zsd_finish }, at) => (
              <LessonChip
                text={video_obj.name}
                isSelected={at === index}
                isWatched={is_zsd_finish}
                isPlaying={isPlaying}
              />
            )}
            contentStyle={s.strip}
          />
          <PracticeSection lesson={lesson} onCardTop={setCardTop}>
            {practiceCard}
          </PracticeSection>
        </View>
        <View>
          <TabHeader titles={INFO_TITLES} active={tab} onChange={openTab} />
        </View>
        <InfoPages
          active={tab}
          onChange={setTab}
          syllabusList={syllabusList}
          today={trial.today}
          currentDay={lesson.unlockTime}
          scheduleChange={trial.scheduleChange}
        />
      </ScrollView>
    </PlayerScreen>
  )
}

const s = sheet({
  title: { marginTop: 32, marginHorizontal: SIDE_SPACE },
  strip: { gap: 20, paddingTop: 16, paddingHorizontal: hd(64, SIDE_SPACE) },
  playerCopy: { width: '100%', aspectRatio: 16 / 9, backgroundColor: '#000000' },
})
