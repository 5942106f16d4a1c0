import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Provider } from 'react-redux'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { ToastLayer } from '@/components/ui/dialogs/ToastLayer'
import { EmptyState, Spinner } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import GalleryPage from '@/pages/gallery'
import { SyncClass } from '@/pages/sync/olderList/SyncClass'
import { GestureRoot } from '@/platform/gestureRoot'
import { boot } from './boot'
import { ScreenGuard } from './ScreenGuard'
import { screens } from './screens'

const Stack = createStackNavigator()

const OPENED_BY_LIST = ['syncClassInfo', 'webContentVideo', 'syncTestReport'] as const

/** The list that no route of the app shows. It runs on the account that is logged in on this device. */
function OlderSyncClass() {
  const [firstRoute, setFirstRoute] = useState<string>()
  useEffect(() => {
    boot().then(setFirstRoute, () => setFirstRoute('login'))
  }, [])
  if (firstRoute === 'index') return <SyncClass />
  return <Screen header={{}}>{firstRoute ? <EmptyState text="请先在应用里登录" /> : <Spinner />}</Screen>
}

/** The component gallery, wrapped in the app's providers. */
export const Gallery = () => (
  <GestureRoot style={s.app}>
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator
          screenOptions={{ headerShown: false, cardStyle: s.app }}
          screenLayout={({ children }) => <ScreenGuard>{children}</ScreenGuard>}
        >
          <Stack.Screen name="gallery" component={GalleryPage} />
          <Stack.Screen name="olderSyncClass" component={OlderSyncClass} />
          {OPENED_BY_LIST.map((name) => (
            <Stack.Screen key={name} name={name} component={screens[name]} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
      <OverlayLayer />
      <ToastLayer />
    </Provider>
  </GestureRoot>
)

const s = StyleSheet.create({ app: { flex: 1 } })
