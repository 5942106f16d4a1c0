import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { track } from '@/analytics/events'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { PillButton } from '@/components/ui/controls/PillButton'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { courseEntranceApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { entryNavigateFn, navigate, setParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { goWXMiniProgram, SERVICE_PATH } from '@/core/weChat'
import { gradient } from '@/platform/gradient'
import { os } from '@/platform/os'
import { TeacherPanel } from './TeacherPanel'
import { TrialOfferCard } from './TrialOfferCard'

const trackClick = (按钮名称: string) => track('专属计划页-功能点击', { 按钮名称 })

function addTeacher() {
  trackClick('添加老师')
  goWXMiniProgram(SERVICE_PATH).catch(() => {})
}

/** Welcomes a new user with the trial course and a teacher's contact. */
export default function CoursePlanPage() {
  const { data: course } = useRequest([courseEntranceApi.getClassV2], () => courseEntranceApi.getClassV2())
  useZhugeEnterPage('专属计划页-进入', { 来源: '信息完善页' })

  // Without a course, the trial page looks for it by itself.
  const openTrial = () => {
    trackClick('体验课上课入口')
    const start_time = course && course.start_time * 1000
    navigate('advanceClass', { ...course, 来源: '专题计划页', 入口类型: '体验课推荐位', start_time })
  }

  return (
    <Screen backdrop={<View style={[StyleSheet.absoluteFill, gradient('#E4F3FF, #F7F7F7')]} />}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <View style={s.head}>
          <Text role="heading" style={s.title}>
            已为你匹配专属计划
          </Text>
          <Mascot mood="cheering" size={hd(170, 300)} />
        </View>
        <Text style={s.subtitle}>新人专享</Text>
        <TrialOfferCard course={course} onPress={openTrial} />
        <Text style={[s.subtitle, s.teacherTitle]}>
          {os === 'android' ? '点击跳转小程序关注公众号/添加老师' : '获取更多学习资料'}
        </Text>
        <TeacherPanel onPress={addTeacher} />
      </ScrollView>
      <PillButton
        text="开启学习之旅"
        fontSize={32}
        onPress={() => entryNavigateFn('home', { setParams }, {})}
        style={s.start}
      />
    </Screen>
  )
}

const s = sheet({
  content: { paddingTop: 80, paddingBottom: 32, paddingHorizontal: SIDE_SPACE },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingRight: 24 },
  title: { fontSize: hd(48, 64), fontWeight: 'bold', color: colors.text },
  subtitle: { marginTop: 24, marginBottom: 24, fontSize: hd(30, 36), fontWeight: 'bold', color: colors.text },
  teacherTitle: { marginTop: 96 },
  start: { height: hd(80, 100), marginBottom: 100, marginHorizontal: SIDE_SPACE },
})
