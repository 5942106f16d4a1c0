import { preventAutoHideAsync } from 'expo-splash-screen'
import { AppRegistry, type ComponentProvider } from 'react-native'

/** The app host starts the app as `zornelApp`; the projects that `expo prebuild` generates start it as `main`. */
export function launch(getApp: ComponentProvider) {
  // By itself the launch picture of a generated project would go with the first frame. `hideSplash` ends it.
  preventAutoHideAsync()
  for (const name of ['zornelApp', 'main']) AppRegistry.registerComponent(name, getApp)
}
