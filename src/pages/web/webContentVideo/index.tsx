import { isEqual } from 'es-toolkit/predicate/isEqual'
import { type DependencyList, useMemo, useState } from 'react'
import { sensorsTrack, sensorsTrackEnd } from '@/analytics/sensors'
import { LoadBar } from '@/bridge/LoadBar'
import { sharedHandling } from '@/bridge/messages'
import { screenFrom } from '@/bridge/pageScreens'
import { bare, quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { navigationRef, untyped, useParams } from '@/core/navigation'
import { getRankingList } from '@/core/ports/lists'
import { secretValues } from '@/core/session/secrets'
import { selectIsInstall, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { deviceInfoApp } from '@/platform/device'
import { PageScreen } from '../PageScreen'
import { PracticeCover } from '../PracticeCover'
import { isOfTestingPoint, openedBy, reportParams } from './rules'

/** The token as it was when `deps` last changed: a renewed token alone must not reload the page. */
function useTokenAt(deps: DependencyList) {
  // React Compiler drops dependencies that the callback doesn't read.
  'use no memo'
  return useMemo(() => secretValues.token ?? '', deps)
}

export default function WebContentVideoPage() {
  const params = useParams('webContentVideo')
  const { user, isVip, version, phone } = useVisitor()
  const { phone_num, user_id, term } = user
  const hasWeChat = useAppSelector(selectIsInstall)
  const facts = { phone: phone_num, hasWeChat, isVip, term }
  const [told, setTold] = useState(facts)
  const appVersion = deviceInfoApp._version()

  const [renewals, setRenewals] = useState(0)
  const token = useTokenAt([user_id, renewals])
  const { address, pageName, isBare } = openedBy(params, { ...told, userId: user_id, token, appVersion })

  const page = usePage({
    host: 'webContentVideo',
    address,
    headers: { 'Cache-Control': 'no-cache' },
    reportsContent: !isBare,
    globals: {
      ...version,
      __userId__: quoted(user_id),
      __pageName__: pageName,
      __term__: quoted(term),
      __isVip__: bare(isVip),
    },
    personal: phone,
    on: {
      back: (_, __, shared) => {
        if (params.ranking) getRankingList(true)
        shared()
      },
      redirect: (message, host) => {
        const reported = reportParams(message.params, params)
        if (!isOfTestingPoint(message.params)) {
          return sharedHandling.redirect?.({ ...message, params: reported }, host)
        }
        const root = navigationRef.current?.getRootState()?.routes[0]
        const report = screenFrom(host, message.name, reported)
        if (root && report) untyped.reset(0, [root, report])
      },
      sensorsTrack: ({ label, attributes }) => sensorsTrack(label, { page_name: pageName, ...attributes }),
      sensorsTrackEnd: ({ label, attributes }) => sensorsTrackEnd(label, { page_name: pageName, ...attributes }),
    },
    onRenewal: setRenewals,
  })

  // They stand in the address, so that a later change would interrupt the child's practice.
  if (page.isCovered && !isEqual(told, facts)) setTold(facts)

  return (
    <PageScreen page={page} background="#F2F5F9" pageStyle={s.page} cover={!isBare && <PracticeCover />}>
      <LoadBar fraction={page.progress} />
    </PageScreen>
  )
}

const s = sheet({ page: { backgroundColor: colors.white } })
