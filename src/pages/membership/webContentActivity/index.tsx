import { useEffect, useEffectEvent, useState } from 'react'
import { ActivityIndicator, KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { endTrack, startTrack, track } from '@/analytics/events'
import { HostedPageView } from '@/bridge/HostedPageView'
import { PageHeader } from '@/bridge/PageHeader'
import { assignment, quoted } from '@/bridge/startScript'
import { usePage } from '@/bridge/usePage'
import { useVisitor } from '@/bridge/useVisitor'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { LoadFailure } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { membershipApi } from '@/core/api'
import { webFrontBaseURLList } from '@/core/api/http'
import { useRequest } from '@/core/api/useRequest'
import { useFocusedEffect, useParams } from '@/core/navigation'
import { BUILD_ENV } from '@/core/settings'
import { selectIsAfterLogin, setIsAfterLogin, store, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { computeGradeAndUpdown } from '@/core/utils/format'
import { isNew } from '@/payments/membershipState'
import { os } from '@/platform/os'
import { usePromotionPay } from './usePromotionPay'

const nameOf = (isPenny?: boolean) => (isPenny ? '一分钱活动' : '折上折活动')

const addressOf = (isPenny?: boolean) =>
  isPenny === undefined ? '' : webFrontBaseURLList[BUILD_ENV] + (isPenny ? 'activityPenny' : 'activityPreferential')

/** Hosts the new-user offer or the discount offer, and pays for their packages. */
export default function WebContentActivityPage() {
  const { 来源, ispenny } = useParams('webContentActivity')
  const { user, isLogin, version, phone } = useVisitor()
  const isAfterLogin = useAppSelector(selectIsAfterLogin)
  const { top } = useScreenInsets()
  const grade = String(computeGradeAndUpdown(user.term).grade)

  // The first response fixes the page's URL. A later login only changes which package list applies.
  const [isPenny, setIsPenny] = useState<boolean>()
  const [isNewUser, setIsNewUser] = useState(false)
  const opening = useRequest([membershipApi.getNewUserStatus], () => isNew(true), { enabled: isPenny === undefined })
  const afterLogin = useRequest(
    [membershipApi.getNewUserStatus, isAfterLogin],
    async () => ({ isNew: await isNew(true) }),
    {
      enabled: isLogin,
      staleTime: 'static',
    },
  )
  const { isPausing, payByWeChat, payByAlipay } = usePromotionPay(isNewUser)

  const page = usePage({
    host: 'webContentActivity',
    address: addressOf(isPenny),
    globals: { ...version, __isLogin__: String(isLogin), __grade__: grade },
    personal: { ...phone, __userId__: quoted(user.user_id) },
    on: {
      wechatpay: ({ id }) => payByWeChat(id),
      alipay: ({ id }) => payByAlipay(id),
      // Elsewhere `opr` only lets the next message renew the token.
      refreshToken: ({ opr }, { renewals }, shared) => {
        if (opr) renewals.current = 0
        shared()
      },
      back: (_message, _page, shared) => {
        store.dispatch(setIsAfterLogin(false))
        shared()
      },
      goLogin: (_message, _page, shared) => {
        shared()
        if (!isLogin) store.dispatch(setIsAfterLogin(true))
      },
    },
  })

  const open = useEffectEvent((answer: boolean) => {
    if (isPenny !== undefined) return
    setIsPenny(answer)
    setIsNewUser(answer)
    store.dispatch(setIsAfterLogin(false))
    track('进入_双旦活动页', { 来源, 年级: grade, 活动名称: nameOf(answer) })
  })
  useEffect(() => {
    if (opening.data !== undefined) open(opening.data)
  }, [opening.data])

  const resumePurchase = useEffectEvent(() => {
    store.dispatch(setIsAfterLogin(false))
    page.call('goPayAfterLogin')
  })
  const tellLogin = useEffectEvent((answer: boolean) => {
    setIsNewUser(answer)
    page.view.current?.run(assignment({ __isLogin__: 'true' }))
    if (!answer) page.call('showIsNotNew')
  })
  useEffect(() => {
    if (afterLogin.data && isLogin) tellLogin(afterLogin.data.isNew)
  }, [afterLogin.data, isLogin])
  // Once the login has gone: the page may only pay from the top.
  useFocusedEffect(() => {
    if (!afterLogin.data?.isNew || !isLogin || !isAfterLogin) return
    const timer = setTimeout(() => resumePurchase(), 300)
    return () => clearTimeout(timer)
  }, [afterLogin.data, isLogin, isAfterLogin])

  const endStay = useEffectEvent(() => endTrack('停留_双旦活动页', { 来源, 活动名称: nameOf(isPenny ?? ispenny) }))
  useFocusedEffect(() => {
    startTrack('停留_双旦活动页')
    return () => endStay()
  }, [])

  const hasNoAddress = isPenny === undefined && opening.hasFailed
  return (
    <Screen>
      <PageHeader title="Tavrin" onBack={page.goBack} />
      <KeyboardAvoidingView
        enabled={os === 'android'}
        behavior="height"
        keyboardVerticalOffset={top}
        style={[s.body, (hasNoAddress || page.hasFailed) && s.dark]}
      >
        {hasNoAddress ? (
          <LoadFailure tone="dark" onRetry={opening.reload} />
        ) : (
          <HostedPageView page={page} failure="网络开小差了" />
        )}
        {isPausing && (
          <View style={[StyleSheet.absoluteFill, s.pause]}>
            <ActivityIndicator size="large" color={colors.primary} />
          </View>
        )}
      </KeyboardAvoidingView>
    </Screen>
  )
}

const s = StyleSheet.create({
  body: { flex: 1 },
  dark: { backgroundColor: '#26244A' },
  pause: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#EEEEEE', opacity: 0.5 },
})
