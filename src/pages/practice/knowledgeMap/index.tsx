import { InviteExperienceModal } from '@/components/invite-experience-modal'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { UpgradeModal } from '@/components/upgrade-modal'
import { gradePosition, useBook } from '@/core/learning/useBook'
import { navigate, useParams } from '@/core/navigation'
import type { KnowledgePoint } from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { useIsMember } from '@/core/user/useIsMember'
import { RestartReportModal, useRestartOrReport } from '../RestartReportModal'
import { UnlockPrompt, useUnlocking } from '../UnlockPrompt'
import { KnowledgeMap } from './KnowledgeMap'
import { wayInto } from './rules'
import { StartButton } from './StartButton'
import { useInvitation } from './useInvitation'
import { useNewMedal } from './useNewMedal'
import { useProgress } from './useProgress'

export default function KnowledgeMapPage() {
  const { unitid = 1 } = useParams('knowledgeMap')
  const book = useBook()
  const isMember = useIsMember()
  const { request, lastName } = useProgress(unitid)
  const newMedal = useNewMedal()
  const invitation = useInvitation()
  const { unlock, prompt } = useUnlocking('巩固上锁知识点')

  const practise = (zsd: string) => navigate('webContent', { zsd, unitid, ...gradePosition(book), practisetype: 0 })
  const viewReport = (title: string) => navigate('unitPractiseReport', { title, reView: true, unitid })
  const { ask: choose, choice } = useRestartOrReport({ restart: practise, report: viewReport })

  const ways = { unlock, choose, practise }
  const open = (points: KnowledgePoint[], index: number, knownName?: string) => {
    const name = knownName ?? points[index]?.name
    if (name) ways[wayInto(index, points, isMember)](name)
  }

  return (
    <Screen tone="dark" backgroundColor="#22203C" header={{ showStar: true }} style={s.page}>
      <LoadState request={request} tone="dark" empty="暂无练习">
        {(points) => {
          const last = points.findIndex(({ name }) => name === lastName)
          return (
            <>
              <KnowledgeMap points={points} last={last} isMember={isMember} onPress={(index) => open(points, index)} />
              {/* Opens the last practised point, even if it isn't in the list; without one, the first point. */}
              <StartButton onPress={() => open(points, Math.max(last, 0), lastName || undefined)} />
            </>
          )
        }}
      </LoadState>
      <UnlockPrompt {...prompt} from="课后检测知识地图页" />
      <RestartReportModal {...choice} />
      <UpgradeModal {...newMedal} />
      <InviteExperienceModal {...invitation} />
    </Screen>
  )
}

const s = sheet({
  page: { overflow: 'hidden' },
})
