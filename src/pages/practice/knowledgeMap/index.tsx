import { useRoute } from '@react-navigation/native'
import { ActivityIndicator, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { InviteExperienceModal } from '@/components/invite-experience-modal'
import { RestartReportModal, useRestartOrReport } from '@/components/restart-report-modal'
import { HeaderBar } from '@/components/ui/layout/HeaderBar'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { UpgradeModal } from '@/components/upgrade-modal'
import { navigate } from '@/core/navigation'
import { selectUserInfo, selectVipTime, useAppSelector } from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { UnlockPrompt, useUnlocking } from '../UnlockPrompt'
import { KnowledgeMap } from './KnowledgeMap'
import { wayInto } from './rules'
import { StartButton } from './StartButton'
import { useInvitation } from './useInvitation'
import { useNewMedal } from './useNewMedal'
import { useLastPractised, usePoints } from './useProgress'

export default function KnowledgeMapPage() {
  const { unitid } = useRoute().params as { unitid: number }
  const { top } = useSafeAreaInsets()
  const { term, publisher } = useAppSelector(selectUserInfo)
  const isMember = useAppSelector(selectVipTime) > 0
  const points = usePoints(unitid)
  const { lastName, isLoading } = useLastPractised(unitid)
  const newMedal = useNewMedal()
  const invitation = useInvitation()
  const { unlock, prompt } = useUnlocking('巩固上锁知识点')

  const practise = (zsd: string) =>
    navigate('webContent', { zsd, unitid, ...computeGradeAndUpdown(term), publisher, practisetype: 0 })
  const viewReport = (title: string) => navigate('unitPractiseReport', { title, reView: true, unitid })
  const { ask: choose, choice } = useRestartOrReport({ restart: practise, report: viewReport })

  const ways = { unlock, choose, practise }
  const open = (index: number, name = points[index]?.name) => {
    if (name) ways[wayInto(index, points, isMember)](name)
  }
  const last = points.findIndex(({ name }) => name === lastName)
  /** Without a last practice the first point opens. One that is not in the list opens all the same. */
  const goOn = () => open(Math.max(last, 0), lastName || undefined)

  return (
    <StatusBarLayout translucent barStyle="light-content" backgroundColor="#22203C">
      <View style={[s.page, { marginTop: top }]}>
        <HeaderBar showStar />
        {isLoading ? (
          <ActivityIndicator accessibilityLabel="加载中" size="large" color="#FFFFFF" style={s.spinner} />
        ) : (
          <>
            <KnowledgeMap points={points} last={last} isMember={isMember} onPress={open} />
            <StartButton onPress={goOn} />
          </>
        )}
      </View>
      <UnlockPrompt {...prompt} from="课后检测知识地图页" />
      <RestartReportModal {...choice} />
      <UpgradeModal {...newMedal} />
      <InviteExperienceModal {...invitation} />
    </StatusBarLayout>
  )
}

const s = sheet({
  page: { flex: 1, overflow: 'hidden' },
  spinner: { marginTop: 100 },
})
