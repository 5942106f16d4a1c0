import { hostModule } from '@/platform/hostModule'
import { os } from '@/platform/os'
import { screenSize, statusBarHeight } from '@/platform/screen'

type StatusBarManager = { getConstants: () => { HEIGHT?: number } }

// Read once: turning the phone later changes nothing.
const { width, height } = screenSize()

export const DEVICE_WIDTH = width
export const DEVICE_REAL_HEIGHT = height
export const WHOLE_SCREEN = { width, height }
/** Android's module reports 0 before the first layout, hence the fallback. */
export const STATUS_BAR_HEIGHT =
  hostModule<StatusBarManager>('StatusBarManager')?.getConstants?.().HEIGHT || statusBarHeight
/** On Android without the status bar. */
export const DEVICE_HEIGHT = os === 'android' ? height - STATUS_BAR_HEIGHT : height
