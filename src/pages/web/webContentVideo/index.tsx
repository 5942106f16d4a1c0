import { useRoute } from '@react-navigation/native'
import { type DependencyList, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { sensorsTrack, sensorsTrackEnd } from '@/analytics/sensors'
import { selectingQuestionsAnimation } from '@/animations'
import { LoadBar } from '@/bridge/LoadBar'
import { isRoute, paramsFrom, sharedHandling } from '@/bridge/messages'
import { bare, quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { AnimationView } from '@/components/ui/AnimationView'
import { navigationRef, reset } from '@/core/navigation'
import { getRankingList } from '@/core/ports/lists'
import { secretValues } from '@/core/session/secrets'
import { selectIsInstall, useAppSelector } from '@/core/store'
import { sheet } from '@/core/style/sheet'
import { deviceInfoApp } from '@/platform/device'
import { PageScreen } from '../PageScreen'
import { isOfTestingPoint, openedBy, reportParams, type WebContentVideoParams } from './rules'

const NONE: WebContentVideoParams = {}

/** The token of the moment when a cause came up: a newer one alone must not load the page again. */
function useTokenAt(causes: DependencyList) {
  // The compiler would keep none of the causes.
  'use no memo'
  return useMemo(() => secretValues.token ?? '', causes)
}

export default function WebContentVideoPage() {
  const { params = NONE } = useRoute() as { params?: WebContentVideoParams }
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
        if (!root || !host.isOnTop() || !isRoute(message.name)) return
        reset(0, [root, { name: message.name, params: paramsFrom(host, reported) }])
      },
      sensorsTrack: ({ label, attributes }) => sensorsTrack(label, { page_name: pageName, ...attributes }),
      sensorsTrackEnd: ({ label, attributes }) => sensorsTrackEnd(label, { page_name: pageName, ...attributes }),
    },
    onRenewal: setRenewals,
  })

  return (
    <PageScreen
      page={page}
      colour="#F2F5F9"
      background="#fff"
      areaStyle={s.area}
      pageStyle={s.page}
      cover={
        !isBare && (
          <View role="progressbar" aria-label="加载中" style={[StyleSheet.absoluteFill, s.cover]}>
            <AnimationView source={selectingQuestionsAnimation} contentStyle={s.animation} />
          </View>
        )
      }
    >
      <LoadBar fraction={page.progress} />
    </PageScreen>
  )
}

const s = sheet({
  area: { backgroundColor: '#F2F5F9' },
  page: { backgroundColor: '#fff' },
  cover: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: '#fff' },
  animation: { width: 800 },
})
