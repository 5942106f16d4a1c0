import * as ExpoOrientation from 'expo-screen-orientation'
import { useSyncExternalStore } from 'react'
import { hostModule } from './hostModule'

export type Orientation = 'PORTRAIT' | 'LANDSCAPE'

/** "landscape-right" locks an iPhone to one of the two landscape directions. */
type Lock = 'portrait' | 'landscape' | 'landscape-right'

const hostOrientation = () => hostModule<{ lock: (to: Lock) => void }>('ScreenOrientation')

const expoLocks = { portrait: 'PORTRAIT_UP', landscape: 'LANDSCAPE', 'landscape-right': 'LANDSCAPE_RIGHT' } as const

/** So many ms after it has been asked, a slow phone has turned the window, too. */
const TURN = 2000

/** `isTurning`: the window may still lie the other way, but the system is expected to turn it. */
let wish = { isLandscape: false, isTurning: false }
/** Whether the window lies sideways. */
let isWide = false
/** Tablets of today and shared screens leave the window as it is held. Whether this one does, its last answer tells. */
let isStubborn = false
let end: ReturnType<typeof setTimeout>
const listeners = new Set<() => void>()

function change(next: typeof wish) {
  wish = next
  for (const listener of listeners) listener()
}

function listen(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** How the app wants to lie. What the window does is another matter. */
export const useOrientation = () => useSyncExternalStore(listen, () => wish)

/** The stage tells how the window lies: only its size is right on every system. */
export function noteWindow(isSideways: boolean) {
  isWide = isSideways
}

/** Through the app host's module, or through Expo's where the host has none. */
export function lockOrientation(to: Lock) {
  const host = hostOrientation()
  if (host?.lock) host.lock(to)
  else ExpoOrientation.lockAsync(ExpoOrientation.OrientationLock[expoLocks[to]]).catch(() => {})

  const isLandscape = to !== 'portrait'
  // It doesn't lie as it was last asked to, and no turn is under way.
  if (!wish.isTurning && isWide !== wish.isLandscape) isStubborn = true
  // A window that lies so already gives no answer.
  const hasToTurn = isWide !== isLandscape
  clearTimeout(end)
  end = setTimeout(() => {
    if (hasToTurn) isStubborn = isWide !== isLandscape
    change({ isLandscape, isTurning: false })
  }, TURN)
  change({ isLandscape, isTurning: !isStubborn && (wish.isTurning || isLandscape !== wish.isLandscape) })
}
