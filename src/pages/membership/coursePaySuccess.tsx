/*
 * Renders the closing page of a course enrolment: the course with its class and student number,
 * then numbered steps on how to attend. Route params say which class was bought and whether the
 * course is official, while the course name and student number come from the store, so the store
 * must hold the course before this page opens. A request for the class adds the assigned class
 * name once it answers. The steps are drawn by one small component that joins them with a vertical
 * line.
 */
import speech from '@lobehub/fluent-emoji-3d/assets/1f4ac.webp'
import chart from '@lobehub/fluent-emoji-3d/assets/1f4ca.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import clock from '@lobehub/fluent-emoji-3d/assets/23f0.webp'
import type { ReactNode } from 'react'
import { Text, View } from 'react-native'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useParams } from '@/core/navigation'
import { selectPyCourseInfo, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { COURSE_SERVICE_PATH, goWXMiniProgram } from '@/core/weChat'
import { BenefitChips } from './BenefitChips'
import { CourseCard, CourseFrame, CourseTitle } from './CourseFrame'
import { useCourseEvents } from './courseOrder'
import { orangeGround, payColors } from './payColors'
import { TeacherContact } from './TeacherContact'

const benefits = [
  { icon: clock, text: '上课提醒' },
  { icon: speech, text: '问题答疑' },
  { icon: gift, text: '福利资料' },
  { icon: chart, text: '学情简报' },
]

/**
 * Dropping the rejection keeps a failed launch from surfacing as an unhandled promise rejection
 * when the contact button is pressed.
 */
const addTutor = () => goWXMiniProgram(COURSE_SERVICE_PATH).catch(() => {})

/** Confirms an enrolment and explains how to attend. */
export default function CoursePaySuccessPage() {
  const { isOfficial, courseInfo, class_id } = useParams('coursePaySuccess')
  const { course_id, course_name, student_id } = useAppSelector(selectPyCourseInfo)
  // class_id stands in the key as well as in the call, so a result is tied to the class it was
  // asked for.
  const enrolled = useRequest([courseEntranceApi.enrollPre, class_id], () => courseEntranceApi.enrollPre(class_id))
  // While the request is pending or has failed, data is undefined and the name from the route is
  // used. Because of ||, an empty name is skipped too: '' from the server and '3班' from the route
  // give '3班', and with neither the text is '1班'. Unofficial courses are the ones that show it.
  const className = enrolled.data?.class_name || courseInfo?.class_name || '1班'
  useCourseEvents('报名成功页', isOfficial, course_id)

  return (
    <CourseFrame headline="报名成功！">
      <CourseCard>
        <CourseTitle text={course_name} />
        <View style={s.facts}>
          {!isOfficial && <Text style={s.fact}>您被分配到：{className}</Text>}
          <Text style={s.fact}>
            你的学号：<Text style={s.studentId}>{student_id}</Text>
          </Text>
        </View>
      </CourseCard>
      <CourseTitle text="如何上课" />
      <CourseCard>
        <View>
          <CourseStepItem number={1} text="截图保存此页面" />
          <CourseStepItem number={2} text="添加辅导老师并发送截图">
            <TeacherContact qrPath="/app/kefuQr-py.jpg" onAdd={addTutor} />
          </CourseStepItem>
          <CourseStepItem number={3} text="您将获得" isLast>
            <BenefitChips benefits={benefits} />
          </CourseStepItem>
        </View>
      </CourseCard>
    </CourseFrame>
  )
}

type StepProps = { number: number; text: string; isLast?: boolean; children?: ReactNode }

/**
 * The rail stretches to the height of the row, and the line's flex: 1 fills what is left under the
 * badge. The gap between steps is therefore padding inside the step body, not a margin on the row:
 * a margin would leave the line short of the next badge. The last step has neither line nor
 * padding.
 */
const CourseStepItem = ({ number, text, isLast, children }: StepProps) => (
  <View style={s.step}>
    <View style={s.rail}>
      <View style={[s.badge, orangeGround]}>
        <Text style={s.number}>{number}</Text>
      </View>
      {!isLast && <View style={s.line} />}
    </View>
    <View style={[s.stepBody, !isLast && s.spaced]}>
      <View style={s.pill}>
        <Text style={s.stepText}>{text}</Text>
      </View>
      {children}
    </View>
  </View>
)

/**
 * Badge and pill are both 56 high with a radius of 28, which makes the badge a circle and keeps
 * the step's text level with its number.
 */
const s = sheet({
  facts: { gap: 12, paddingTop: 20, borderTopWidth: 1, borderTopColor: colors.greyPale },
  fact: { fontSize: hd(30, 36), color: colors.text },
  studentId: { fontWeight: 'bold', color: payColors.price },
  step: { flexDirection: 'row', gap: 16 },
  rail: { alignItems: 'center' },
  badge: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56, borderRadius: 28 },
  number: { fontSize: 30, fontWeight: 'bold', color: colors.white },
  line: { flex: 1, width: 2, backgroundColor: '#FFD2A8' },
  stepBody: { flex: 1, gap: 20 },
  spaced: { paddingBottom: 32 },
  pill: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    height: 56,
    paddingHorizontal: 24,
    borderRadius: 28,
    backgroundColor: '#FFE6CF',
  },
  stepText: { fontSize: 28, fontWeight: 'bold', color: '#A84300' },
})
