import { useSyncExternalStore } from 'react'
import { onNewSession } from '@/core/session/secrets'
import { newSignal } from '@/core/utils/newSignal'

/**
 * An action that is under way, or whose response was lost:
 * - sending: the server hasn't answered yet.
 * - updating: it has, or has given up, and what may have changed is being looked up.
 * - unanswered: nobody knows whether it took effect. The next press sends again, unless `ask` must look first: it takes
 *   what to do if the lost request has had no effect.
 */
export type ActionState =
  { phase: 'sending' | 'updating'; ask?: undefined } | { phase: 'unanswered'; ask?: (sendAgain: () => void) => void }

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
