import { useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { onEvent, track } from '@/analytics/events'
import { AchieveModal } from '@/components/achieve-modal'
import { HeaderBar } from '@/components/HeaderBar'
import { StatusBarLayout } from '@/components/StatusBarLayout'
import { useVirtualBarHeight } from '@/components/systemBars'
import { reportApi, TaskStatus } from '@/core/api'
import { goFeedBack } from '@/core/feedBack'
import { back, entryNavigateFn, navigate, redirect, setParams } from '@/core/navigation'
import { hd, scaleSize } from '@/core/scaling'
import { goLogin } from '@/core/session/goLogin'
import { sheet } from '@/core/sheet'
import { selectIsLogin, selectUserInfo, useAppSelector } from '@/core/store'
import starAniBg from '../../assets/starAniBg.svg'
import testReport from '../../assets/testReport.svg'
import { type Answer, AnswerCard } from '../AnswerCard'
import { CardLinks } from '../Card'
import { useCompletion } from '../completion'
import { HistoryLostDialog } from '../HistoryLostDialog'
import { ResultCard } from '../ResultCard'
import { ScoreAnimation } from '../ScoreAnimation'
import { StarBadge } from '../StarBadge'
import { useProgressRefresh } from '../useProgressRefresh'
import { useResult } from '../useResult'
import { guideState, namesOf, useVisit } from './events'
import { isGuide, noReport, practiseTypeOf, type ReportParams, readReport, retest } from './rules'
import { useActivityTask, useGuideTask, useListBeneath } from './upkeep'

const NONE: ReportParams = {}

export default function UnitPractiseReportPage() {
  const { params = NONE } = useRoute() as { params?: ReportParams }
  const { title = '', finish_num, reView } = params
  const user = useAppSelector(selectUserInfo)
  const isLogin = useAppSelector(selectIsLogin)
  const { top } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0

  const { report = noReport, isLost } = useResult({
    params,
    attempt: `${title} ${finish_num || ''}`,
    load: async () => {
      const isExpansion = practiseTypeOf(params) !== 0
      return readReport(
        await reportApi.getPracticeReportInfo({ zsd_title: title, finish_num: finish_num || undefined, isExpansion }),
      )
    },
  })
  const completion = useCompletion(params)
  const guideStatus = useGuideTask(params)
  useActivityTask()
  useVisit(params, guideStatus)
  useListBeneath(params)
  useProgressRefresh()

  const names = namesOf(params)
  const hasWon = report.stars > 0 && !reView

  const leave = () => {
    if (isGuide(params)) {
      track('点击_新手引导结算页_退出', guideState(guideStatus))
      onEvent('12502', '点击退出箭头按钮')
    } else track(`点击_${names.pressed}_退出`)
    back()
  }

  const claim = () => {
    track(`点击_${names.pressed}_领取按钮`)
    goLogin(`${names.page}领取星光按钮`)
  }

  const lookAt = ({ questionId, answer }: Answer) => {
    if (!isLogin) return goLogin(`${names.page}答题卡`)
    track(`点击_${names.pressed}_答题卡`)
    onEvent(...names.look)
    navigate('webContent', { questionId, answer })
  }

  const practiseAgain = () => {
    track(`点击_${names.pressed}_重测`)
    redirect('webContent', retest(params, report, user))
  }

  const openTasks = () => {
    track('点击_新手引导结算页_领取按钮')
    onEvent('12501', '点击前往领取任务奖励按钮')
    entryNavigateFn('StarCenter', { setParams }, { 来源: '报告页' }, 'taskList')
  }

  const tellProblem = () => {
    track('点击_其他问题反馈入口', { 来源: '结算页' })
    goFeedBack('结算页')
  }

  return (
    <StatusBarLayout translucent barStyle="light-content">
      <Image source={testReport} contentPosition="top" style={StyleSheet.absoluteFill} />
      <View style={[s.page, { paddingTop: top }]}>
        <HeaderBar showStar from={names.header} handleBack={leave} />
        <View style={s.stage}>
          <Image source={starAniBg} style={s.light} />
          <ScoreAnimation value={report.score} reView={reView} />
        </View>
        {hasWon && <StarBadge stars={report.stars} onClaim={isLogin ? undefined : claim} />}
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: scaleSize(hasWon ? 140 : 68) + softBar }}
        >
          <ResultCard name={title} {...report} />
          <CardLinks />
          <AnswerCard answers={report.answers} onPress={lookAt} />
          {!isGuide(params) && <Button text="重测" onPress={practiseAgain} />}
          {isGuide(params) && guideStatus < TaskStatus.claimed && (
            <Button text="前往领取任务奖励" onPress={openTasks} />
          )}
          <Pressable role="link" onPress={tellProblem} style={s.feedback}>
            <Text style={s.feedbackText}>问题反馈{'>>'}</Text>
          </Pressable>
        </ScrollView>
      </View>
      <HistoryLostDialog isLost={isLost} />
      <AchieveModal {...completion} />
    </StatusBarLayout>
  )
}

const Button = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={({ pressed }) => [s.button, pressed && s.pressed]}>
    <Text style={s.buttonText}>{text}</Text>
  </Pressable>
)

const s = sheet({
  page: { flex: 1 },
  stage: { alignItems: 'center', height: 400 },
  light: { position: 'absolute', width: 750, height: 400 },
  button: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: hd(686, 456),
    height: hd(96, 84),
    marginTop: 40,
    borderRadius: 48,
    backgroundColor: '#00A2FF',
  },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: 36, fontWeight: 'bold', color: '#FFFFFF' },
  feedback: { alignSelf: 'center', marginTop: 16, paddingVertical: 16, paddingHorizontal: 32 },
  feedbackText: { fontSize: 28, color: '#FFFFFF' },
})
