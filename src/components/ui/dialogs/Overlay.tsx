import { createContext, type ReactNode, use, useEffect, useId, useSyncExternalStore } from 'react'
import { RenderGuard } from '@/components/ui/RenderGuard'
import { newSignal } from '@/core/utils/newSignal'

let layers: readonly (readonly [id: string, content: ReactNode])[] = []
const changes = newSignal()

function change(next: typeof layers) {
  layers = next
  changes.tell()
}

function put(id: string, content: ReactNode) {
  const isThere = layers.some(([other]) => other === id)
  change(isThere ? layers.map((layer) => (layer[0] === id ? [id, content] : layer)) : [...layers, [id, content]])
}

/**
 * Renders its content in the overlay layer, above every screen; the last one opened lies on top. Content that fails to
 * render is reported and disappears, and `onFail` lets the owner close it.
 */
export function Overlay({ children, onFail }: { children: ReactNode; onFail?: () => void }) {
  const id = useId()
  useEffect(() => put(id, <RenderGuard onFail={onFail}>{children}</RenderGuard>), [id, children, onFail])
  useEffect(() => () => change(layers.filter(([other]) => other !== id)), [id])
  return null
}

const Covered = createContext(false)
/** Whether another overlay lies above the one that this component is in. */
export const useIsCovered = () => use(Covered)

/** Renders all overlays. Mounted once at the root, beside the navigator. */
export function OverlayLayer() {
  const shown = useSyncExternalStore(changes.listen, () => layers)
  return shown.map(([id, content], index) => (
    <Covered key={id} value={index < shown.length - 1}>
      {content}
    </Covered>
  ))
}
