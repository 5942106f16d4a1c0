import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { Provider } from 'react-redux'
import { OverlayLayer } from '@/components/ui/dialogs/Overlay'
import { ToastLayer } from '@/components/ui/dialogs/ToastLayer'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import GalleryPage from '@/pages/gallery'

const Stack = createStackNavigator()

/** The controls, with what the app puts around its screens. */
export const Gallery = () => (
  <GestureHandlerRootView style={s.app}>
    <Provider store={store}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: s.app }}>
          <Stack.Screen name="gallery" component={GalleryPage} />
        </Stack.Navigator>
      </NavigationContainer>
      <OverlayLayer />
      <ToastLayer />
    </Provider>
  </GestureHandlerRootView>
)

const s = StyleSheet.create({ app: { flex: 1 } })
