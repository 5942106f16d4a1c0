import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { Provider } from 'react-redux'
import { track } from '@/analytics/events'
import { environmentName, sensorsAppInstall, sensorsInit, sensorsTrack } from '@/analytics/sensors'
import { SystemDialog } from '@/components/system-dialog/SystemDialog'
import { isStored } from '@/core/storage'
import { store } from '@/core/store'
import { hd } from '@/core/style/scaling'
import phonePicture from '@/pages/assets/launch_screen.webp'
import tabletPicture from '@/pages/assets/launch_screen_ipad.webp'
import { clipped } from '@/platform/clipped'
import { GestureRoot } from '@/platform/gestureRoot'
import { nativeDriver } from '@/platform/nativeDriver'
import { os } from '@/platform/os'
import { SafeArea } from '@/platform/safeArea'
import { hideSplash } from '@/platform/splash'
import { zhugeInt } from '@/platform/zhuge'
import { AppRoot } from './AppRoot'
import { PrivacyConsentDialog } from './PrivacyConsentDialog'

const launchPicture = hd(phonePicture, tabletPicture)

async function tellStart() {
  await sensorsAppInstall()
  sensorsTrack('APP_COMEIN', { env: environmentName() })
}

/** The launch image, shown until the app is ready. */
const LaunchPicture = ({ fit }: { fit: 'contain' | 'fill' }) => (
  <Image source={launchPicture} contentFit={fit} style={StyleSheet.absoluteFill} />
)

/** Gates the app behind the privacy consent on first launch and, on Android, a system version check. */
export function EntryGate() {
  const [consent, setConsent] = useState<'unknown' | 'missing' | 'given'>('unknown')
  const [isSystemPending, setIsSystemPending] = useState(os === 'android')
  const [opacity] = useState(() => new Animated.Value(1))
  const [isLaunching, setIsLaunching] = useState(os === 'ios')

  useEffect(() => {
    isStored('firstOpen6').then((isKnown) => {
      setConsent(isKnown ? 'given' : 'missing')
      // The native splash screen would cover the consent dialog.
      if (!isKnown) return hideSplash()
      zhugeInt()
      sensorsInit().then(tellStart, () => {})
    })
  }, [])

  const agree = () => {
    setConsent('given')
    Promise.all([zhugeInt(), sensorsInit()]).then(
      () => {
        track('触发_隐私政策')
        return tellStart()
      },
      () => {},
    )
  }
  const stop = (isTooOld: boolean) => {
    setIsSystemPending(isTooOld)
    if (isTooOld) hideSplash()
  }
  const fadeIOSLanchImage = () =>
    Animated.timing(opacity, { toValue: 0, duration: 500, useNativeDriver: nativeDriver }).start(() =>
      setIsLaunching(false),
    )

  return (
    <GestureRoot style={s.app}>
      <SafeArea>
        <Provider store={store}>
          {consent === 'given' && !isSystemPending ? (
            <AppRoot fadeIOSLanchImage={fadeIOSLanchImage} />
          ) : (
            <>
              <LaunchPicture fit="contain" />
              <PrivacyConsentDialog dialogShow={consent === 'missing'} onAgreePress={agree} />
              {os === 'android' && consent === 'given' && <SystemDialog isShow onStop={stop} />}
            </>
          )}
          {isLaunching && (
            <Animated.View style={[StyleSheet.absoluteFill, s.cover, { opacity }]}>
              <LaunchPicture fit="fill" />
            </Animated.View>
          )}
        </Provider>
      </SafeArea>
    </GestureRoot>
  )
}

const s = StyleSheet.create({
  // The colour matches the launch image, so that no edges show at other aspect ratios. Clipping keeps a screen that
  // slides in from widening the page in mobile browsers.
  app: { flex: 1, overflow: clipped, backgroundColor: '#EAF7FF' },
  cover: { pointerEvents: 'none' },
})
