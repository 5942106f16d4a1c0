import { useSyncExternalStore } from 'react'
import { currentSession, onNewSession } from './secrets'

/** A number that changes with each login and log-out: a `key` or a dependency for what belongs to one account. */
export const useSession = () => useSyncExternalStore(onNewSession, currentSession)
