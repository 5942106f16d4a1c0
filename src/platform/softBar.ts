import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'
import { os } from './os'

type VirtualKeyModule = { SOFT_MENU_BAR_HEIGHT: number }

const CHANGED = 'onNavigationBarChange'

/** What the last event reported, whoever was listening. */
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
