import { useSyncExternalStore } from 'react'
import { onNewSession } from '@/core/session/secrets'
import { newSignal } from '@/core/utils/newSignal'

/** A purchase whose response was lost. */
export type LostPurchase = {
  /** What was bought, such as the good's id. */
  item: unknown
  /** Looks whether it has taken effect. Resolves to undefined if that still can't be found out. */
  check: () => Promise<boolean | undefined>
}

/**
 * An action that is under way, or whose response was lost:
 * - sending: the server hasn't answered yet.
 * - updating: it has, or has given up, and what may have changed is being looked up.
 * - unanswered: nobody knows whether it took effect. The next press sends again; if there is a `lost` purchase, it checks
 *   that first.
 */
export type ActionState = { phase: 'sending' | 'updating' | 'unanswered'; lost?: LostPurchase }

const states = new Map<string, ActionState>()
const changes = newSignal()

// Another account neither waits for these actions nor answers for them.
onNewSession(() => {
  states.clear()
  changes.tell()
})

export const actionState = (name: string) => states.get(name)

export function setActionState(name: string, state: ActionState | undefined) {
  if (state) states.set(name, state)
  else states.delete(name)
  changes.tell()
}

export const useActionPhase = (name: string) => useSyncExternalStore(changes.listen, () => states.get(name)?.phase)
