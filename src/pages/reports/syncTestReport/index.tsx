import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { goodsLightAnimation } from '@/animations'
import { LevelMedal } from '@/components/level-medal'
import { StarIcon } from '@/components/rewards/StarIcon'
import { StarRewardModal } from '@/components/rewards/StarRewardModal'
import { AnimationView } from '@/components/ui/AnimationView'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, replaceTop, useIsOnTop, useParams } from '@/core/navigation'
import { showTestReward } from '@/core/ports/testReward'
import { colors } from '@/core/style/colors'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { deliver } from '@/core/user/outbox'
import { refreshStars } from '@/core/user/stars'
import { formatTime } from '@/core/utils/format'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { ButtonRow, buttonColors } from '../BottomButton'
import { itemOf, loadQuestionReportV2 } from '../bankReports'
import { reportBody } from '../ReportScreen'
import type { ReportV2 } from '../records'
import { NotebookHead, Perforation, TicketCard, TicketFigures } from '../ticket'
import { AnswerRings } from './AnswerRings'
import { gradeOf, shortened, unitNameIn } from './rules'

const PAGE = '#e9edf3'

/** Claims the test's stars. Undefined while the server hasn't said how many, also after a lost response. */
function useTestReward() {
  const [stars, setStars] = useState<number>()
  useEffect(() => {
    deliver('testReward', {}).then((sent) => {
      if (sent.end === 'granted') {
        setStars(numberOf(sent.answer.data?.star_value))
        refreshStars()
      }
      // They were claimed before.
      if (sent.end === 'refused') setStars(0)
    })
    // A repeated claim gets none if the first one, whose response was lost, has got them.
    return showTestReward.is(({ data }) => setStars((known) => known ?? (numberOf(data?.star_value) || undefined)))
  }, [])
  return stars
}

function openNotebook() {
  navigate('newWrongNote', {})
  sensorsTrack('sync_CLICK', { btn_name: '测验结算页_错题本', target_page: '错题本' })
}

export default function SyncTestReportPage() {
  const item = itemOf(useParams('syncTestReport'))
  const stars = useTestReward()
  const request = useRequest([reportApi.getPracticeReportInfoV2, item], () => loadQuestionReportV2(item), {
    staleTime: 'static',
  })
  const [isRewardSeen, setIsRewardSeen] = useState(false)
  const isFocused = useIsFocused()
  const isOnTop = useIsOnTop()

  useEffect(() => {
    // A test that is looked at again earns none.
    if (!request.data || !stars) return
    const { seconds: duration, level, current: score } = request.data
    sensorsTrack('sync_TEST_REPORT', { duration, level, award: `1:${stars}`, score })
  }, [request.data, stars])

  // The sync class beneath is replaced too, so that it shows the result.
  const leave = () => isOnTop() && replaceTop(2, 'syncClass', {})
  const lookAt = (index: number) =>
    navigate('webContentVideo', { ...item, isJx: true, new_test: true, index, isNew: true })
  const unitName = shortened(unitNameIn(request.data?.name ?? ''))

  return (
    <Screen
      header={{ title: `${unitName && `${unitName}-`}单元预测`, isCenter: true, handleBack: leave, leftBtnBg: s.back }}
      backgroundColor={PAGE}
      backdrop={<View style={[s.sky, gradient(`#FFE3A3, ${PAGE}`)]} />}
    >
      <LoadState request={request}>
        {(report) => (
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={reportBody}>
            <View style={s.stage}>
              {isFocused && <AnimationView source={goodsLightAnimation} contentStyle={s.light} />}
              <View style={s.medal}>
                <LevelMedal level={gradeOf(report.level)} size={hd(182, 260)} />
              </View>
            </View>
            <Result report={report} stars={stars} />
            <Perforation color={PAGE} />
            <TicketCard>
              <NotebookHead title="答题卡" hint="点击题目可查看解析哦" onPress={openNotebook} />
              <AnswerRings marks={report.marks} onPress={lookAt} />
            </TicketCard>
          </ScrollView>
        )}
      </LoadState>
      <ButtonRow actions={[{ text: '返回上一级', colors: buttonColors.red, onPress: leave }]} />
      <StarRewardModal
        isShow={Boolean(stars) && !isRewardSeen}
        isTestAward
        star_num={stars ?? 0}
        hideModal={() => setIsRewardSeen(true)}
      />
    </Screen>
  )
}

const Result = ({ report, stars }: { report: ReportV2; stars?: number }) => (
  <TicketCard>
    <View style={s.columns}>
      <View style={s.column}>
        <Text style={s.caption}>成绩评级</Text>
        <LevelMedal level={gradeOf(report.level)} size={100} />
      </View>
      <View style={s.column}>
        <Text style={s.caption}>预测成绩</Text>
        <Text style={s.unit}>
          <Text style={s.prediction}>{report.current}</Text>分
        </Text>
      </View>
    </View>
    <Text style={s.unlocked}>您已经解锁了答题赚星光功能！</Text>
    <TicketFigures
      figures={[
        ['总分', String(report.total)],
        ['做题奖励', <Stars key="stars" count={stars} />],
        ['用时', formatTime(report.seconds)],
      ]}
    />
  </TicketCard>
)

const Stars = ({ count }: { count?: number }) => (
  <>
    <StarIcon size={44} />
    <Text style={s.stars}>{count ?? '–'}</Text>
  </>
)

const s = sheet({
  sky: { height: 640 },
  back: { borderRadius: 40, backgroundColor: colors.white },
  stage: { alignItems: 'center', justifyContent: 'center', height: hd(300, 400) },
  light: { width: hd(290, 600) },
  medal: { position: 'absolute' },
  columns: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', gap: 12 },
  caption: { fontSize: 28, fontWeight: 'bold', color: colors.text },
  unit: { fontSize: 28, color: '#fd9d30' },
  prediction: { fontSize: 80, lineHeight: 100, fontWeight: 'bold' },
  unlocked: { marginVertical: 20, fontSize: 26, textAlign: 'center', color: colors.bronze },
  stars: { fontSize: 44, fontWeight: 'bold', color: colors.text },
})
