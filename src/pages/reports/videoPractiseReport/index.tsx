import { useEffect, useState } from 'react'
import { ScrollView, Text } from 'react-native'
import { track } from '@/analytics/events'
import { sensorsTrack } from '@/analytics/sensors'
import { scoreAnimations } from '@/animations'
import { AnimationView } from '@/components/ui/AnimationView'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { LESSON_PRACTICE, PART_PRACTICE } from '@/core/learning/practiceKinds'
import { navigate, useFocusedEffect, useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { fractionOf } from '@/core/utils/safe'
import { MarkGrid } from '../AnswerCard'
import { type Action, ButtonRow, buttonColors } from '../BottomButton'
import { itemOf, loadQuestionReport } from '../bankReports'
import { Card, CardHead, CardLinks, remotePicture } from '../Card'
import { Celebration } from '../Celebration'
import { bareArrow, ReportScreen, reportBody } from '../ReportScreen'
import { ScoreStage } from '../ScoreStage'
import { useProgressRefresh } from '../useProgressRefresh'
import { useReplaceByQuestions, useResultBack } from '../useWaysOut'
import { RankRewardOverlay } from './RankRewardOverlay'
import { RatingCard } from './RatingCard'
import { AccuracyBand, COURSE_PRACTICES, serverButton } from './rules'
import { useRatings } from './useRatings'

export default function VideoPractiseReportPage() {
  const params = useParams('videoPractiseReport')
  const { param1: class_id, course_pack_id, course_pack_type, special_name, reView } = params
  const item = itemOf(params)
  const course = { course_pack_type, special_name }
  const isLesson = item.do_type === LESSON_PRACTICE

  const request = useRequest(
    [reportApi.getVideoPracticeReportInfo, item, class_id],
    () => loadQuestionReport({ ...item, param1: class_id }),
    { staleTime: 'static' },
  )
  const report = request.data
  const band = report && AccuracyBand(report.accuracy)
  const isPerfect = report?.accuracy === 100
  const about = { 练习类型: isLesson ? '培优' : '同步', 知识点编号: item.name_id, 知识点名称: report?.name ?? '' }

  const [ratings, setRatings] = useRatings({ ...item, param1: class_id ?? '' }, about)
  const [hasBandEnded, setHasBandEnded] = useState(false)
  const handleBack = useResultBack(params, 'syncClassInfo')
  const replaceBy = useReplaceByQuestions()
  useProgressRefresh()

  useFocusedEffect(() => {
    if (isPerfect && COURSE_PRACTICES.includes(item.do_type)) completeTask('coursePractisedPerfectly')
  }, [isPerfect])

  useEffect(() => {
    if (!report || !isLesson) return
    const { name: zsd_name, answered: answered_num, right } = report
    const accuracy = fractionOf(right, answered_num)
    sensorsTrack('py_PRACTICE', { content_id: String(item.name_id), zsd_name, answered_num, accuracy, ...course })
  }, [report])

  const retest = () => {
    track('结算页_功能点击', { ...about, 按钮名称: '重测' })
    replaceBy({ ...item, class_id, course_pack_id, ...course })
  }
  const share = () => {
    track('结算页_功能点击', { ...about, 按钮名称: '分享' })
    sensorsTrack('py_CLICK', { btn_name: '培优结算页_分享题目' })
    navigate('webContentVideo', { ...item, type: 'share', class_id })
  }
  const lessonActions: Action[] = [
    { text: '重测', colors: buttonColors.lilac, onPress: retest, style: s.retest },
    { text: '分享题目考考朋友', colors: buttonColors.blue, onPress: share, style: s.share },
  ]
  const serverActions = (report && item.do_type === PART_PRACTICE ? report.buttons : []).map((type) => ({
    ...serverButton(type, report?.next.do_type),
    onPress: () => replaceBy({ ...(type === 1 ? report?.next : item), ...course }),
  }))

  return (
    <ReportScreen header={{ ...bareArrow, handleBack }} overlay={<Celebration report={report} />}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={reportBody}>
        <ScoreStage>
          {band && (
            <>
              <AnimationView
                source={scoreAnimations[band.animation]}
                loop={false}
                autoPlay={!reView}
                progress={reView ? 1 : 0}
                onAnimationFinish={() => setHasBandEnded(true)}
                contentStyle={s.animation}
              />
              <Text style={s.line}>{band.line}</Text>
            </>
          )}
        </ScoreStage>
        <Card>
          <CardHead icon={remotePicture('video_298.png')} title="答题情况" hint="（点击查看解析）" />
          {report ? (
            <MarkGrid
              marks={report.marks}
              onPress={(index) => navigate('webContentVideo', { ...item, isJx: true, class_id, index, ...course })}
            />
          ) : (
            <LoadRow isLoading={request.isFetching} onRetry={request.reload} />
          )}
        </Card>
        <CardLinks />
        <RatingCard ratings={ratings} hasVideo={isLesson} onChange={setRatings} />
      </ScrollView>
      <ButtonRow actions={isLesson ? lessonActions : serverActions} />
      {isPerfect && !reView && course_pack_type === '专题课' && course_pack_id ? (
        <RankRewardOverlay course_pack_id={course_pack_id} video_id={String(item.name_id)} isReady={hasBandEnded} />
      ) : null}
    </ReportScreen>
  )
}

const s = sheet({
  animation: { width: 800 },
  line: { fontSize: 36, fontWeight: 'bold', color: colors.white },
  retest: { width: hd(218, 400), height: 96 },
  share: { width: hd(436, 400), height: 96 },
})
