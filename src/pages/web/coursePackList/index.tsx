import { useEffect, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { HostedPageView } from '@/bridge/HostedPageView'
import type { BridgeMessage, Page } from '@/bridge/messages'
import { PageHeader } from '@/bridge/PageHeader'
import { screenFrom } from '@/bridge/pageScreens'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { useVirtualBarHeight } from '@/components/hooks/systemBars'
import { StatusBarLayout } from '@/components/ui/layout/StatusBarLayout'
import { webFrontBaseURLList } from '@/core/api/http'
import { back, type RouteName, untyped, useParams } from '@/core/navigation'
import { useFocusedEffect } from '@/core/navigation/useFocusedEffect'
import { updataWebData } from '@/core/ports/lists'
import { BUILD_ENV } from '@/core/settings'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { atStart, lookAfter, paddingOf, statusBarOf, topicParams, trialParams } from './rules'

function open(from: Page, route: RouteName, params: object) {
  const screen = screenFrom(from, route, params)
  if (screen) untyped.navigate(screen.name, screen.params)
}

/** The topic course list: a hosted page that also controls the header, status bar and safe area. */
export default function CoursePackListPage() {
  const params = useParams('coursePackList')
  const { user, isLogin, version } = useVisitor()
  const insets = useSafeAreaInsets()
  const softBar = useVirtualBarHeight() ?? 0
  const [address] = useState(() => `${webFrontBaseURLList[BUILD_ENV]}coursePackList?time_stamp=${Date.now()}`)
  const [look, setLook] = useState(atStart)
  const change = (message: BridgeMessage) => setLook((now) => lookAfter(now, message))

  const page = usePage({
    host: 'coursePackList',
    address,
    reportsContent: true,
    globals: { __isLogin__: String(isLogin), __app_version__: version.__appVersion__ },
    on: {
      setHeaderShow: change,
      changeSafeArea: change,
      changeHeaderStyle: change,
      goExpCourse: ({ params: course }, from) => course && open(from, 'advanceClass', trialParams(course)),
      goOfficialCourse: ({ params: course }, from) => open(from, 'advanceClass2', topicParams(course)),
    },
    view: { showsVerticalScrollIndicator: false },
  })

  const getData = () => page.call('getData')
  useEffect(() => updataWebData.is(getData))
  const isReady = isLogin && Boolean(user.term && user.publisher)
  useFocusedEffect(() => {
    if (isReady) getData()
  }, [isReady, user.term, user.publisher, params])
  useSensorsEnterPage('py_ENTER')

  return (
    <StatusBarLayout {...statusBarOf(look)} backgroundColor="#FCFCFC">
      <View style={{ height: DEVICE_REAL_HEIGHT, ...paddingOf(look, insets, softBar) }}>
        {look.hasHeader && <PageHeader title="deza" onBack={back} />}
        <HostedPageView
          page={page}
          failure="出了一点问题"
          topInset={look.hasHeader ? undefined : look.edges.includes('top') ? 0 : insets.top}
        />
      </View>
    </StatusBarLayout>
  )
}
