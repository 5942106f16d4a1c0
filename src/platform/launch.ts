import { AppRegistry, type ComponentProvider } from 'react-native'

/** The app host starts the app as `zornelApp`; the projects that `expo prebuild` generates start it as `main`. */
export function launch(getApp: ComponentProvider) {
  for (const name of ['zornelApp', 'main']) AppRegistry.registerComponent(name, getApp)
}
