import { navigationRef } from '@/core/navigation'
import { DEVICE_REAL_HEIGHT, DEVICE_WIDTH } from '@/core/style/deviceMetrics'

const UPRIGHT = { width: DEVICE_WIDTH, height: DEVICE_REAL_HEIGHT }
const LANDSCAPE = { width: DEVICE_REAL_HEIGHT, height: DEVICE_WIDTH }

/** Whether the landscape course player is the top screen. */
export const isOverPlayer = () => navigationRef.current?.getRootState()?.routes.at(-1)?.name === 'newVideoBox'

/** The size of a modal frame: the device metrics stay upright when the screen turns. */
export const frameSize = (isLandscape: boolean) => (isLandscape ? LANDSCAPE : UPRIGHT)
