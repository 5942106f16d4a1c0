import { useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AchieveModal } from '@/components/achieve-modal'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { PillButton } from '@/components/ui/controls/PillButton'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { TaskStatus } from '@/core/api'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { hd, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import starAniBg from '../../assets/starAniBg.svg'
import testReport from '../../assets/testReport.svg'
import { AnswerCard } from '../AnswerCard'
import { CardLinks } from '../Card'
import { useCompletion } from '../completion'
import { HistoryLostDialog } from '../HistoryLostDialog'
import { ResultCard } from '../ResultCard'
import { ScoreAnimation } from '../ScoreAnimation'
import { StarBadge } from '../StarBadge'
import { useProgressRefresh } from '../useProgressRefresh'
import { namesOf, useVisit } from './events'
import { useActivityTask, useGuideTask, useListBeneath } from './reportEffects'
import { isGuide, type ReportParams } from './rules'
import { usePresses } from './usePresses'
import { useReport } from './useReport'

const NONE: ReportParams = {}

export default function UnitPractiseReportPage() {
  const { params = NONE } = useRoute() as { params?: ReportParams }
  const isLogin = useAppSelector(selectIsLogin)
  const { top } = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0

  const { report, isLost } = useReport(params)
  const completion = useCompletion(params)
  const guideStatus = useGuideTask(params)
  const on = usePresses(params, report, guideStatus)
  useActivityTask()
  useVisit(params, guideStatus)
  useProgressRefresh()
  useListBeneath(params)

  const hasWon = report.stars > 0 && !params.reView
  const hasReward = isGuide(params) && guideStatus < TaskStatus.claimed

  return (
    <StatusBarLayout translucent barStyle="light-content" backgroundColor="#4A56D8">
      <Image source={testReport} contentPosition="top" style={StyleSheet.absoluteFill} />
      <View style={[s.page, { paddingTop: top }]}>
        <HeaderBar showStar from={namesOf(params).header} handleBack={on.leave} />
        <View style={s.stage}>
          <Image source={starAniBg} style={s.light} />
          <ScoreAnimation value={report.score} reView={params.reView} />
        </View>
        {hasWon && <StarBadge stars={report.stars} onClaim={isLogin ? undefined : on.claim} />}
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: scaleSize(hasWon ? 140 : 68) + softBar }}
        >
          <ResultCard name={params.title} {...report} />
          <CardLinks />
          <AnswerCard answers={report.answers} onPress={on.lookAt} />
          {!isGuide(params) && <PillButton text="重测" fontSize={36} onPress={on.practiseAgain} style={s.button} />}
          {hasReward && <PillButton text="前往领取任务奖励" fontSize={36} onPress={on.openTasks} style={s.button} />}
          <Pressable role="link" onPress={on.tellProblem} style={s.feedback}>
            <Text style={s.feedbackText}>问题反馈{'>>'}</Text>
          </Pressable>
        </ScrollView>
      </View>
      <HistoryLostDialog isLost={isLost} />
      <AchieveModal {...completion} />
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { flex: 1 },
  stage: { alignItems: 'center', height: 400 },
  light: { position: 'absolute', width: 750, height: 400 },
  button: { alignSelf: 'center', width: hd(686, 456), height: hd(96, 84), marginTop: 40 },
  feedback: { alignSelf: 'center', marginTop: 16, paddingVertical: 16, paddingHorizontal: 32 },
  feedbackText: { fontSize: 28, color: '#FFFFFF' },
})
