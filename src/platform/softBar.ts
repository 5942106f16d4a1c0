import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'
import { os } from './os'

type VirtualKeyModule = { SOFT_MENU_BAR_HEIGHT: number }

const CHANGED = 'onNavigationBarChange'

/** The soft-key bar's height from the last change event, shared by all listeners. */
let reported: number | undefined

export function softBarHeight() {
  if (os === 'ios') return undefined
  return reported ?? hostModule<VirtualKeyModule>('VirtualKeyModule')?.SOFT_MENU_BAR_HEIGHT
}

export function onSoftBarChange(listener: () => void) {
  if (os === 'ios') return () => {}
  return onHostEvent('VirtualKeyModule', CHANGED, ({ height }: { height: number }) => {
    reported = height
    listener()
  })
}
