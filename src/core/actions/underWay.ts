import { useSyncExternalStore } from 'react'
import { onNewSession } from '@/core/session/secrets'
import { newSignal } from '@/core/utils/newSignal'

/**
 * An action that is under way, or whose end must be looked at before the next one is sent:
 * - sending: the server hasn't answered yet.
 * - updating: it has, and what that changed is being reloaded.
 * - unanswered: the response was lost `at` this time. The request may have taken effect, or may yet.
 * - outdated: it was granted, but what the next one is chosen from hasn't been reloaded.
 */
export type ActionState = { phase: 'sending' | 'updating' | 'outdated' } | { phase: 'unanswered'; at: number }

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
