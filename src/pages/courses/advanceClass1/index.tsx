/*
 * Puts the formal course on one screen: topic heading, day strip and lesson area, with the sign-up
 * button, student card and syllabus sheet in an overlay. The day can be changed from the strip, by
 * a swipe or in the syllabus, and these ways meet in the selection that useFormalCourse returns,
 * from which the parts are drawn again. The page's own state is just whether the syllabus is open.
 */
import abacus from '@lobehub/fluent-emoji-3d/assets/1f9ee.webp'
import { Image } from 'expo-image'
import ListOrdered from 'lucide-react-native/icons/list-ordered'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LineIcon } from '@/components/ui/LineIcon'
import { Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { useNewAtVisit } from '@/core/api/useFirstOfVisit'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { CatalogueState } from '../CatalogueState'
import { courseColors } from '../courseColors'
import { LessonStrip } from '../LessonStrip'
import { groupSizeOf } from '../lessonRules'
import { SignUpButton, useSignUpBottom } from '../SignUpButton'
import { StudentCard } from '../StudentCard'
import { DayPill } from './DayPill'
import { LessonArea } from './LessonArea'
import { lessonAfterSwipe } from './rules'
import { SyllabusModal } from './SyllabusModal'
import { TopicHeading } from './TopicHeading'
import { useFormalCourse } from './useFormalCourse'

/** A formal course: one lesson a day. */
export default function AdvanceClass1Page() {
  const { request, lessons, index, lesson, today, ...course } = useFormalCourse(useParams('advanceClass1'))
  const { pack, syllabusList = [], student_id } = request.data ?? {}
  const [isSyllabusShown, setIsSyllabusShown] = useState(false)
  const signUpBottom = useSignUpBottom()
  const hasLessons = lessons.length > 0
  // This alone also holds during the first load. Combined with hasLessons, it means that a
  // catalogue is already on show while newer data is awaited, and the spinner is laid over it.
  const isReturning = useNewAtVisit(request).data === undefined
  // False before the pack has loaded as well, so the overlay also checks hasLessons before it
  // offers sign-up.
  const isBought = Boolean(pack?.is_buy)

  const openSyllabus = () => {
    setIsSyllabusShown(true)
    course.trackClick('课程大纲')
  }
  // Without lessons this is false, which React renders as nothing, so the header has no button for
  // an empty syllabus.
  const syllabusButton = hasLessons && (
    <Pressable role="button" onPress={openSyllabus} style={({ pressed }) => [s.syllabus, pressed && s.pressed]}>
      <LineIcon of={ListOrdered} size={32} color={courseColors.deepViolet} />
      <Text style={s.syllabusText}>课程大纲</Text>
    </Pressable>
  )

  // The sign-up button and the student card exclude each other through isBought, and neither
  // appears without lessons.
  const overlay = (
    <>
      {hasLessons && isReturning && (
        <View style={s.reloading}>
          <Spinner />
        </View>
      )}
      {hasLessons && !isBought && (
        <SignUpButton picture={pack?.guide_button_img} bottom={signUpBottom} onPress={course.enrol} />
      )}
      <StudentCard show={hasLessons && isBought} studentId={student_id} onPressed={course.trackClick} />
      <SyllabusModal
        show={isSyllabusShown}
        title="课程大纲"
        today={today}
        currentDay={lesson.unlockTime}
        syllabusList={syllabusList}
        scheduleChange={course.scheduleChange}
        close={() => setIsSyllabusShown(false)}
      />
    </>
  )

  // The strip passes the day and its index to scheduleChange, while a swipe goes through select
  // with an index alone. With three lessons and the second selected, a swipe of -80 gives index 2;
  // one that is too short or would leave the list gives the current index again. The taster tag
  // needs three things: the first lesson, a course not yet bought and a lesson that is enabled.
  return (
    <Screen header={{ from: '培优课程详情页', right: syllabusButton }} backdrop={<Backdrop />} overlay={overlay}>
      <CatalogueState request={request}>
        <TopicHeading lesson={lesson} groupSize={groupSizeOf(syllabusList, lesson)} />
        <LessonStrip
          lessons={lessons}
          selected={index}
          onSelect={(next) => course.scheduleChange(lessons[next]?.unlockTime ?? '', next)}
          renderLesson={(one, at) => (
            <DayPill
              lesson={one}
              today={today}
              isSelected={one.unlockTime === lesson.unlockTime}
              isTaster={at === 0 && !isBought && Boolean(one.is_enable)}
            />
          )}
          restingX={375}
          contentStyle={s.strip}
        />
        <LessonArea
          lesson={lesson}
          isStarted={course.isStarted}
          isOpen={course.isOpen}
          onPlay={course.play}
          onPractise={course.practise}
          onSwipe={(dx) => course.select(lessonAfterSwipe(index, dx, lessons.length))}
        />
      </CatalogueState>
    </Screen>
  )
}

/**
 * The halo has no offsets of its own, so the decoration's centring puts it around the abacus, and
 * it lies behind because it comes first. The top inset is set inline, since it is known only while
 * rendering.
 */
function Backdrop() {
  const { top } = useScreenInsets()
  return (
    <View style={[StyleSheet.absoluteFill, gradient('#CFCFFF, #E6E6FF 35%, #FFFFFF 70%')]}>
      <View style={[s.decoration, { top }]}>
        <View style={s.halo} />
        <Image source={abacus} style={s.abacus} />
      </View>
    </View>
  )
}

/**
 * The reloading layer lets touches through, so the strip and the lesson under the spinner stay
 * usable.
 */
const s = sheet({
  decoration: {
    position: 'absolute',
    right: hd(24, 120),
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 104,
  },
  halo: {
    position: 'absolute',
    width: 260,
    height: 260,
    borderRadius: 130,
    backgroundColor: 'rgba(255, 255, 255, 0.3)',
  },
  abacus: { width: hd(124, 180), height: hd(124, 180), transform: [{ rotate: '8deg' }] },
  syllabus: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 68,
    paddingHorizontal: 24,
    borderRadius: 34,
    backgroundColor: colors.white,
  },
  pressed: { opacity: 0.7 },
  syllabusText: { fontSize: 26, fontWeight: 'bold', color: courseColors.deepViolet },
  strip: { gap: 58, paddingHorizontal: hd(38, 120) },
  reloading: { position: 'absolute', top: 400, left: 0, right: 0, pointerEvents: 'none' },
})
