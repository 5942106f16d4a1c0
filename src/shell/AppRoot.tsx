import { NavigationContainer } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StatusBar } from 'react-native'
import { ParentGate } from '@/components/parent-gate'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { ToastLayer } from '@/components/ui/dialogs/ToastLayer'
import { PreloadPlaceholder } from '@/components/ui/layout/PreloadPlaceholder'
import { RenderGuard } from '@/components/ui/RenderGuard'
import { StoreVersionCheckModal } from '@/components/update/StoreVersionCheckModal'
import { CacheData, keepFresh } from '@/core/api/cache'
import { navigationRef, type RouteName } from '@/core/navigation'
import { goLogin, goLoginPage } from '@/core/session/goLogin'
import { isLoginUnconfirmed } from '@/core/session/secrets'
import { settings } from '@/core/settings'
import { isStored, storage } from '@/core/storage'
import {
  selectFirstOpenStatus,
  selectIsDeviceIdLogin,
  selectIsLogin,
  selectOpenPaged,
  selectUserInfo,
  setAppState,
  setDailyStatus,
  setExpandListStatus,
  setFirstEntryLoginStatus,
  setFirstOpenStarCenter,
  setFirstOpenStatus,
  setFirstUseGuideStatus,
  setForceLogin,
  setIsInstall,
  setMoreRuleStatus,
  setOpenPaged,
  setPractiseListStatus,
  setShopGuideStatus,
  setShowAvatarQiPao,
  setShowSkip,
  setTaskStatus,
  setThemeType,
  store,
  useAppSelector,
} from '@/core/store'
import { IS_HD } from '@/core/style/scaling'
import { useWholeAccount } from '@/core/user/userLoader'
import { startOneKeyLogin } from '@/pages/account/oneKeyLogin'
import { useOpenOrders } from '@/payments/openOrders'
import { onAppState } from '@/platform/appState'
import { navigatorHearsBackKey, onBackKey } from '@/platform/backKey'
import { lockOrientation } from '@/platform/orientation'
import { hideSplash } from '@/platform/splash'
import { WechatSdk } from '@/platform/weChat'
import { boot, leaveForLogin } from './boot'
import { EyeCareOverlay } from './EyeCareOverlay'
import { prepareHome } from './firstScreens'
import { LoadingLayers } from './LoadingLayers'
import { Navigator } from './Navigator'
import { Unreachable } from './Unreachable'
import { useStoredLogin } from './useStoredLogin'
import { useUnsentReports } from './useUnsentReports'

const { dispatch } = store

const FIRST_RUN = [
  setFirstOpenStatus,
  setDailyStatus,
  setMoreRuleStatus,
  setExpandListStatus,
  setPractiseListStatus,
  setTaskStatus,
  setShopGuideStatus,
  setFirstUseGuideStatus,
  setFirstOpenStarCenter,
]

/**
 * The stored key that says both that the user has consented and that this isn't the first run. To ask for consent again,
 * give that a key of its own: a new name here makes the next start a first run, which logs everybody out.
 */
export const CONSENTED = 'firstOpen6'

/** On the first run, turns on all onboarding guides. */
async function checkFirstRun() {
  if (await isStored(CONSENTED)) return
  for (const raise of FIRST_RUN) dispatch(raise(true))
  storage.save({ key: CONSENTED, data: false, expires: null })
}

async function registerWithWeChat() {
  await WechatSdk.registerApp(settings.weChatAppId, settings.universalLink)
  dispatch(setIsInstall(await WechatSdk.isWXAppInstalled()))
}

function backInNavigator() {
  if (!navigationRef.current?.canGoBack()) return false
  navigationRef.goBack()
  return true
}

function start() {
  dispatch(setAppState('active'))
  dispatch(setThemeType('lightTheme'))
  dispatch(setForceLogin(true))
  dispatch(setShowSkip(false))
  StatusBar.setBarStyle(IS_HD ? 'light-content' : 'dark-content')
  lockOrientation('portrait')
  if (!navigatorHearsBackKey) onBackKey(backInNavigator)
  registerWithWeChat().catch(() => {})
  startOneKeyLogin()
  checkFirstRun().then(() => setTimeout(hideSplash, 3000))
  isStored('hasOperated').then((isKnown) => dispatch(setFirstEntryLoginStatus(!isKnown)))
  isStored('showAvatarQiPao').then((wasTapped) => dispatch(setShowAvatarQiPao(!wasTapped)))
}

/** A tablet that logs in by its device id greets the child by name the next time. */
function useRememberedName() {
  const isDeviceIdLogin = useAppSelector(selectIsDeviceIdLogin)
  const { user_nickname, user_avatar } = useAppSelector(selectUserInfo)
  useEffect(() => {
    if (!isDeviceIdLogin || !(user_nickname || user_avatar)) return
    storage.save({ key: 'userName', data: user_nickname, expires: null })
    storage.save({ key: 'userAvatar', data: user_avatar, expires: null })
  }, [isDeviceIdLogin, user_nickname, user_avatar])
}

/** Layers that the whole app uses come back after a render error, unless they keep failing. */
const RESTARTS = 3

type Props = {
  /** Fades out the launch image that covers the app on iOS. */
  fadeIOSLanchImage: () => void
}

export function AppRoot({ fadeIOSLanchImage }: Props) {
  // 'unknown' while the server has neither confirmed nor refused the stored login.
  const [firstRoute, setFirstRoute] = useState<RouteName | 'unknown'>()
  const [isReady, setIsReady] = useState(false)
  const isLogin = useAppSelector(selectIsLogin)
  const isFirstRun = useAppSelector(selectFirstOpenStatus)
  const isOpenScreenDone = useAppSelector(selectOpenPaged)

  const retryLogin = useStoredLogin(firstRoute !== undefined, setFirstRoute)
  useRememberedName()
  useWholeAccount()
  useOpenOrders()
  useUnsentReports()
  useEffect(keepFresh, [])
  useEffect(() => {
    start()
    // If boot fails, for example on a malformed account, start at the login.
    boot(prepareHome)
      .catch(() => 'login' as const)
      .then((route) => setFirstRoute(route ?? 'unknown'))
    // Unsubscribe on unmount: Android may recreate the activity and mount a new root in the same JS runtime.
    return onAppState((state) => dispatch(setAppState(state)))
  }, [])
  useEffect(() => {
    if (isLogin) CacheData.updateAll()
  }, [isLogin])
  useEffect(() => {
    if (!firstRoute) return
    setTimeout(() => {
      hideSplash()
      fadeIOSLanchImage()
    }, 300)
  }, [firstRoute, fadeIOSLanchImage])
  useEffect(() => {
    if (!isReady) return
    const mustLogIn = isFirstRun && !isOpenScreenDone
    // `goLogin` would give up a stored login that is still being tried.
    if (mustLogIn || !(isLogin || isLoginUnconfirmed())) goLogin()
    else if (!isLogin && firstRoute === 'login') goLoginPage()
    if (mustLogIn) dispatch(setOpenPaged(true))
  }, [isReady, isFirstRun, isLogin, isOpenScreenDone])

  return (
    <>
      {!firstRoute && <PreloadPlaceholder />}
      {firstRoute === 'unknown' && <Unreachable onRetry={retryLogin} onLogin={() => setFirstRoute(leaveForLogin())} />}
      {firstRoute && firstRoute !== 'unknown' && (
        <NavigationContainer ref={navigationRef} onReady={() => setIsReady(true)}>
          <Navigator initialRouteName={firstRoute} />
        </NavigationContainer>
      )}
      <RenderGuard>
        <EyeCareOverlay />
      </RenderGuard>
      <RenderGuard>
        <StoreVersionCheckModal />
      </RenderGuard>
      <RenderGuard restarts={RESTARTS}>
        <ParentGate />
      </RenderGuard>
      <OverlayLayer />
      <RenderGuard restarts={RESTARTS}>
        <ToastLayer />
      </RenderGuard>
      <RenderGuard restarts={RESTARTS}>
        <LoadingLayers />
      </RenderGuard>
    </>
  )
}
