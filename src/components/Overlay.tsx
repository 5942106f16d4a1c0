import { Fragment, type ReactNode, useEffect, useId, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { overScreen } from './FullScreenOverlay'

let layers: readonly (readonly [id: string, content: ReactNode])[] = []
const listeners = new Set<() => void>()

function change(next: typeof layers) {
  layers = next
  for (const listener of listeners) listener()
}

function put(id: string, content: ReactNode) {
  const isThere = layers.some(([other]) => other === id)
  change(isThere ? layers.map((layer) => (layer[0] === id ? [id, content] : layer)) : [...layers, [id, content]])
}

const remove = (id: string) => change(layers.filter(([other]) => other !== id))

/** Draws its content in the overlay layer, above every screen; the last one opened lies on top. */
export function Overlay({ children }: { children: ReactNode }) {
  const id = useId()
  useEffect(() => put(id, children), [id, children])
  useEffect(() => () => remove(id), [id])
  return null
}

const DOUBLE_TAP = 300

/** For what a press takes off the whole screen: the second half of a double tap must not press what lay beneath. */
export function absorbDoubleTap() {
  put('double tap', <View style={overScreen} />)
  setTimeout(() => remove('double tap'), DOUBLE_TAP)
}

function subscribe(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** Where the overlays are drawn: once, in the root, beside the navigation. */
export function OverlayLayer() {
  const shown = useSyncExternalStore(subscribe, () => layers)
  return shown.map(([id, content]) => <Fragment key={id}>{content}</Fragment>)
}
