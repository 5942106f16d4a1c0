import { type DependencyList, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { sensorsTrack, sensorsTrackEnd } from '@/analytics/sensors'
import { selectingQuestionsAnimation } from '@/animations'
import { mayOpen, paramsFrom } from '@/bridge/foreignPages'
import { LoadBar } from '@/bridge/LoadBar'
import { sharedHandling } from '@/bridge/messages'
import { PageHeader } from '@/bridge/PageHeader'
import { bare, quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { AnimationView } from '@/components/ui/AnimationView'
import { back, navigationRef, untyped, useParams } from '@/core/navigation'
import { getRankingList } from '@/core/ports/lists'
import { secretValues } from '@/core/session/secrets'
import { selectIsInstall, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { deviceInfoApp } from '@/platform/device'
import { PageScreen } from '../PageScreen'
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
  const appVersion = deviceInfoApp._version()

  const [renewals, setRenewals] = useState(0)
  const token = useTokenAt([user_id, renewals])
  const visitor = { phone: phone_num, userId: user_id, token, appVersion, hasWeChat, isVip, term }
  const { address, pageName, isBare } = openedBy(params, visitor)

  const page = usePage({
    host: 'webContentVideo',
    address,
    headers: { 'Cache-Control': 'no-cache' },
    coverEnds: isBare ? 'load' : 'loaded',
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
        if (!root || !host.isOnTop() || !mayOpen(host, message.name)) return
        untyped.reset(0, [root, { name: message.name, params: paramsFrom(host, reported) }])
      },
      sensorsTrack: ({ label, attributes }) => sensorsTrack(label, { page_name: pageName, ...attributes }),
      sensorsTrackEnd: ({ label, attributes }) => sensorsTrackEnd(label, { page_name: pageName, ...attributes }),
    },
    onRenewal: setRenewals,
  })

  return (
    <PageScreen page={page} background="#F2F5F9" pageStyle={s.page} cover={!isBare && <Cover />}>
      <LoadBar fraction={page.progress} />
    </PageScreen>
  )
}

/** Hides the page's own back button, and an iPhone has no back key: so it has an arrow of its own. */
function Cover() {
  const { top } = useScreenInsets()
  return (
    <View style={[StyleSheet.absoluteFill, s.cover, { paddingTop: top }]}>
      <View role="progressbar" aria-label="加载中" style={[StyleSheet.absoluteFill, s.middle]}>
        <AnimationView source={selectingQuestionsAnimation} contentStyle={s.animation} />
      </View>
      <PageHeader onBack={back} />
    </View>
  )
}

const s = sheet({
  page: { backgroundColor: colors.white },
  cover: { backgroundColor: colors.white },
  middle: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  animation: { width: 800 },
})
