import { useEffect } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { sensorsTrack } from '@/analytics/sensors'
import { medalAnimationB } from '@/animations'
import { LevelMedal } from '@/components/level-medal'
import { AnimationView } from '@/components/ui/AnimationView'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { reportApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { navigate, useBack, useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { itemOf, loadQuestionReportV2 } from '../bankReports'
import { Celebration } from '../Celebration'
import type { ReportV2 } from '../records'
import { NotebookHead, Perforation, TicketCard, TicketFigures } from '../ticket'
import { useProgressRefresh } from '../useProgressRefresh'
import { useResultBack } from '../useWaysOut'
import { ReviewList } from './ReviewList'
import { medalAnimations, scoreTexts } from './rules'

const PAGE = colors.primaryPale
/** Stands for a figure that hasn't come. */
const NONE = '–'

export default function SyncPractiseReportPage() {
  const params = useParams('syncPractiseReport')
  const item = itemOf(params)
  const request = useRequest([reportApi.getPracticeReportInfoV2, item], () => loadQuestionReportV2(item), {
    onFocus: true,
    staleTime: 'static',
  })
  const report = request.data
  const handleBack = useResultBack(params, 'syncClass')
  const back = useBack()
  useProgressRefresh()

  useEffect(() => {
    if (!report) return
    const { seconds: duration, level, awards, unitScore: score, current } = report
    sensorsTrack('sync_PRACTISE_REPORT', { duration, level, awards, score, unit_score: current, part_score: current })
  }, [report])

  const lookAt = (index: number) =>
    navigate('webContentVideo', { ...item, isJx: true, index, report_type: report?.report_type })

  return (
    <Screen
      header={{ handleBack, leftBtnBg: s.back }}
      backgroundColor={PAGE}
      backdrop={<View style={[s.sky, gradient(`#A9DBFF, ${PAGE}`)]} />}
      overlay={<Celebration report={report} />}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.body}>
        {/* Without a report it would show a medal and scores that nobody has given. */}
        {!(request.hasFailed && !report) && <Summary report={report} />}
        <TicketCard>
          <TicketFigures
            figures={[
              ['奖章', report ? <Medal key="medal" level={report.level} /> : NONE],
              ['用时', report ? `${report.seconds}s` : NONE],
              ['习题正确率', report ? `${report.precision}%` : NONE],
            ]}
          />
          <PillButton text="奖章换星光" fontSize={32} onPress={back} style={s.exchange} />
        </TicketCard>
        <Perforation color={PAGE} />
        <TicketCard>
          <NotebookHead title="练习回顾" onPress={() => navigate('newWrongNote', {})} />
          {report ? (
            <ReviewList marks={report.marks} videos={report.videos} onPress={lookAt} />
          ) : (
            <LoadRow isLoading={request.isFetching} onRetry={request.reload} />
          )}
        </TicketCard>
      </ScrollView>
    </Screen>
  )
}

/** Takes its room while the report loads, but shows nothing yet. */
function Summary({ report }: { report?: ReportV2 }) {
  const { gain, total } = scoreTexts(report)
  const medal = medalAnimations.get(report?.level ?? '')
  return (
    <View aria-hidden={!report} style={[s.summary, !report && s.unknown]}>
      <View style={s.words}>
        <Text role="heading" style={s.comment}>
          {report?.comment}
        </Text>
        <Text style={s.score}>章节提分:{gain}分</Text>
        <Text style={s.score}>
          单元总分:{total}(<Text style={s.gain}>+{gain}</Text>)
        </Text>
      </View>
      <AnimationView
        key={report && (medal ? report.level : 'B')}
        source={medal ?? medalAnimationB}
        loop={false}
        imageAssetsFolder="lottie"
        contentStyle={s.medal}
      />
    </View>
  )
}

const Medal = ({ level }: { level: string }) =>
  medalAnimations.has(level) ? <LevelMedal level={level} size={72} /> : <Text style={s.tooLow}>评级过低</Text>

const s = sheet({
  sky: { height: 538 },
  back: { borderRadius: 40, backgroundColor: colors.white },
  body: { paddingBottom: 48 },
  summary: { flexDirection: 'row', alignItems: 'center', marginLeft: SIDE_SPACE + 16, marginRight: hd(0, SIDE_SPACE) },
  unknown: { opacity: 0 },
  words: { flex: 1, gap: 8 },
  comment: { marginBottom: 8, fontSize: hd(36, 48), fontWeight: 'bold', color: colors.text },
  score: { fontSize: 28, color: '#44566C' },
  gain: { fontWeight: 'bold', color: '#0A8F4C' },
  medal: { width: hd(320, 400) },
  tooLow: { fontSize: 30, fontWeight: 'bold', color: '#E53935' },
  exchange: { alignSelf: 'center', width: '50%', height: 80, marginTop: 28 },
})
