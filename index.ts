import 'expo'
import '@/platform/random'
import '@/platform/fontScaling'
import { AppRegistry } from 'react-native'
import { App } from '@/shell/App'

/** The app host starts the app by this name. */
const APP_NAME = 'zornelApp'

AppRegistry.registerComponent(APP_NAME, () => App)

const page = globalThis.document?.getElementById('root')
if (page) AppRegistry.runApplication(APP_NAME, { rootTag: page })
