import { Fragment, type ReactNode, useEffect, useId, useSyncExternalStore } from 'react'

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

/** Draws its content in the overlay layer, above every screen; the last one opened lies on top. */
export function Overlay({ children }: { children: ReactNode }) {
  const id = useId()
  useEffect(() => put(id, children), [id, children])
  useEffect(() => () => change(layers.filter(([other]) => other !== id)), [id])
  return null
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
