import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Provider } from 'react-redux'
import { track } from '@/analytics/events'
import { environmentName, sensorsAppInstall, sensorsInit, sensorsTrack } from '@/analytics/sensors'
import { SystemDialog } from '@/components/system-dialog/SystemDialog'
import { isStored } from '@/core/storage'
import { store } from '@/core/store'
import { clipped } from '@/platform/clipped'
import { GestureRoot } from '@/platform/gestureRoot'
import { os } from '@/platform/os'
import { SafeArea } from '@/platform/safeArea'
import { hideSplash } from '@/platform/splash'
import { zhugeInt } from '@/platform/zhuge'
import { AppRoot, CONSENTED } from './AppRoot'
import { LAUNCH_GROUND, LaunchCover, LaunchPicture } from './LaunchPicture'
import { PrivacyConsentDialog } from './PrivacyConsentDialog'
import { Stage } from './Stage'
import { TouchPause } from './TouchPause'

async function trackStart() {
  await sensorsAppInstall()
  sensorsTrack('APP_COMEIN', { env: environmentName() })
}

/** Gates the app behind the privacy consent on first launch and, on Android, a system version check. */
export function EntryGate() {
  const [consent, setConsent] = useState<'unknown' | 'missing' | 'given'>('unknown')
  const [isSystemPending, setIsSystemPending] = useState(os === 'android')
  const [isReady, setIsReady] = useState(false)

  useEffect(() => {
    isStored(CONSENTED).then((isKnown) => {
      setConsent(isKnown ? 'given' : 'missing')
      // The native splash screen would cover the consent dialog.
      if (!isKnown) return hideSplash()
      zhugeInt()
      sensorsInit().then(trackStart, () => {})
    })
  }, [])

  const agree = () => {
    setConsent('given')
    Promise.all([zhugeInt(), sensorsInit()]).then(
      () => {
        track('触发_隐私政策')
        return trackStart()
      },
      () => {},
    )
  }
  const stop = (isTooOld: boolean) => {
    setIsSystemPending(isTooOld)
    if (isTooOld) hideSplash()
  }
  const fadeIOSLanchImage = () => setIsReady(true)

  return (
    <GestureRoot style={s.app}>
      <SafeArea>
        <Provider store={store}>
          <TouchPause>
            <Stage>
              {consent === 'given' && !isSystemPending ? (
                <AppRoot fadeIOSLanchImage={fadeIOSLanchImage} />
              ) : (
                <>
                  <LaunchPicture fit="contain" />
                  <PrivacyConsentDialog dialogShow={consent === 'missing'} onAgreePress={agree} />
                  {os === 'android' && consent === 'given' && <SystemDialog isShow onStop={stop} />}
                </>
              )}
              {os === 'ios' && <LaunchCover isFading={isReady} />}
            </Stage>
          </TouchPause>
        </Provider>
      </SafeArea>
    </GestureRoot>
  )
}

const s = StyleSheet.create({
  // Clipping keeps a screen that slides in from widening the page in mobile browsers.
  app: { flex: 1, overflow: clipped, backgroundColor: LAUNCH_GROUND },
})
