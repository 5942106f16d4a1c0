import { createContext, type ReactNode, use, useEffect, useId, useSyncExternalStore } from 'react'
import { RenderGuard } from '@/components/ui/RenderGuard'
import { newSignal } from '@/core/utils/newSignal'

let layers: readonly (readonly [id: string, content: ReactNode, isAway: boolean])[] = []
const changes = newSignal()

function change(next: typeof layers) {
  layers = next
  changes.tell()
}

function put(id: string, content: ReactNode, isAway: boolean) {
  const next = [id, content, isAway] as const
  const isThere = layers.some(([other]) => other === id)
  change(isThere ? layers.map((layer) => (layer[0] === id ? next : layer)) : [...layers, next])
}

type Props = { children: ReactNode; onFail?: () => void; isAway?: boolean }

/**
 * Renders its content in the overlay layer, above every screen; the last one opened lies on top. Content that fails to
 * render is reported and disappears, and `onFail` lets the owner close it. One that `isAway` hides itself, and covers none.
 */
export function Overlay({ children, onFail, isAway = false }: Props) {
  const id = useId()
  useEffect(
    () => put(id, <RenderGuard onFail={onFail}>{children}</RenderGuard>, isAway),
    [id, children, onFail, isAway],
  )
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
    <Covered key={id} value={shown.slice(index + 1).some(([, , isAway]) => !isAway)}>
      {content}
    </Covered>
  ))
}
