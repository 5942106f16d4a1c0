// Other modules are evaluated at their first use (metro.config.js). These must run at the start.
import 'expo'
import '@/platform/random'
import '@/platform/fontScaling'
import '@/core/crashReports'
import '@/shell/reportUncaughtErrors'
// They measure the screen once.
import '@/core/style/scaling'
import '@/core/style/deviceMetrics'
import { launch } from '@/platform/launch'
import { App } from '@/shell/App'

launch(() => App)
