import { ScrollView, Text, View } from 'react-native'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadRow } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { ProgressBar } from '@/components/ui/ProgressBar'
import { toastRefusal } from '@/core/actions/useAction'
import { getknowledge_info } from '@/core/api'
import { joined } from '@/core/api/useRequest'
import { entryNavigateFn, navigate, setParams, useIsOnTop } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { buttonLabel } from './rules'
import { SimpleTitleBar } from './SimpleTitleBar'
import { useDay } from './useDay'

export default function WrongTestReportPage() {
  const { day, dayid, handled } = useDay()
  const request = joined({ day, handled })
  const hasHandled = Boolean(handled.data)
  const { percent = 0, next } = day.data ?? {}
  const isOnTop = useIsOnTop()
  const [isBusy, run] = useOneAtATime()

  const practise = async (zsd: string) => {
    const { grade, updown } = (await getknowledge_info({ knowledge: zsd })).data
    if (isOnTop()) navigate('webContent', { zsd, publisher: 1, grade, updown, activeDay: dayid, fromPlan: true })
  }
  const tellFailure = (failure: unknown) => {
    if (isOnTop()) toastRefusal(failure, '网络开小差了，请稍后再试')
  }
  const goOn = () => {
    if (next?.type === 1) run(() => practise(next.name).catch(tellFailure))
    else if (next?.type === 2) navigate('wrongNote', {})
    else if (next?.type === 3) navigate('mockTest', {})
    else entryNavigateFn('home', { setParams }, {})
  }

  return (
    <Screen
      tone="dark"
      edges={[]}
      backgroundColor={colors.skyLight}
      backdrop={<View style={[s.sky, gradient(`#3169FC, #3F9BFF 45%, ${colors.skyLight}`)]} />}
    >
      <SimpleTitleBar
        barStyle="light-content"
        contentColor={colors.white}
        backgroundColor="transparent"
        bottomShadowColor="transparent"
        title=" "
      />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.body}>
        <View style={s.head}>
          <View style={s.words}>
            <Text role="heading" style={s.title}>
              {hasHandled ? '错题任务完成' : '错题任务'}
            </Text>
            {handled.data !== undefined && (
              <Text style={s.handled}>{hasHandled ? `已处理${handled.data}道错题` : '今天还没有处理错题'}</Text>
            )}
          </View>
          <Mascot mood={hasHandled ? 'cheering' : 'thinking'} size={hd(220, 300)} />
        </View>
        <View style={s.card}>
          <Text style={s.saying}>错误是通向真理的台阶。每弄懂一道错题，你就离真理更近一步。</Text>
          <Text style={s.author}>—— Pindo</Text>
        </View>
        <View style={s.card}>
          {request.hasFailed && <LoadRow isLoading={false} onRetry={request.reload} />}
          {day.data && (
            <>
              <Text style={s.progress}>本日任务进度：{percent}%</Text>
              <ProgressBar label="本日任务进度" percent={percent} color="#FFE03A" style={s.track} />
            </>
          )}
          <PillButton
            text={buttonLabel(next)}
            color="#3169FC"
            fontSize={32}
            isBusy={isBusy || (day.isFetching && day.data === undefined)}
            onPress={goOn}
            style={s.button}
          />
        </View>
        <MeadowFooter minHeight={16} />
      </ScrollView>
    </Screen>
  )
}

const s = sheet({
  sky: { height: hd(1116, 1500), backgroundColor: '#3F86FF' },
  body: { flexGrow: 1, gap: hd(32, 48), paddingHorizontal: SIDE_SPACE },
  head: { flexDirection: 'row', alignItems: 'center', height: hd(250, 360), paddingHorizontal: 24 },
  words: { flex: 1, gap: 12 },
  title: { fontSize: hd(56, 76), fontWeight: 'bold', color: colors.white },
  handled: { fontSize: hd(36, 44), color: colors.white },
  card: { padding: hd(32, 64), borderRadius: 32, backgroundColor: colors.card, boxShadow: '0 4px 16px #1B3C9920' },
  saying: { fontSize: hd(32, 36), lineHeight: hd(52, 60), color: colors.text },
  author: { marginTop: 16, fontSize: hd(28, 34), textAlign: 'right', color: colors.textSecondary },
  progress: { fontSize: hd(32, 40), fontWeight: 'bold', color: colors.text },
  track: { height: 44, marginTop: 24, borderRadius: 22, backgroundColor: '#FFFADF' },
  button: { alignSelf: 'center', width: 424, height: 112, marginTop: hd(80, 56), marginBottom: 16, borderRadius: 16 },
})
