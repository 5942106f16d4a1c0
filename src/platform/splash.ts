import * as LaunchScreen from 'expo-splash-screen'
import { hostModule } from './hostModule'

/** Hides the launch picture: the app host's own, or that of a generated project. */
export const hideSplash = () => {
  hostModule<{ hide: () => void }>('SplashScreen')?.hide?.()
  LaunchScreen.hide()
}
