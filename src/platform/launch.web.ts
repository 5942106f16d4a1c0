import { AppRegistry, type ComponentProvider } from 'react-native'
import { isDesk, showDeskFrame } from './phone/desk'

export function launch(getApp: ComponentProvider) {
  if (isDesk()) return showDeskFrame()
  AppRegistry.registerComponent('zornelApp', getApp)
  AppRegistry.runApplication('zornelApp', { rootTag: document.getElementById('root') })
}
