import { NavigationContext } from '@react-navigation/native'
import { useContext, useEffect, useId, useSyncExternalStore } from 'react'
import { isOverPlayer } from '@/components/ui/dialogs/frameSize'
import { newSignal } from '@/core/utils/newSignal'
import { ParentVerifyModal } from './ParentVerifyModal'

type Check = { askedBy: string; isLandscape: boolean; onPass: () => void; onClose?: () => void }

let pending: Check | undefined
const changes = newSignal()

function setPending(check?: Check) {
  pending = check
  changes.tell()
}

/** Hides the dialog and reports the outcome, once. */
function finish(outcome: 'onPass' | 'onClose') {
  const check = pending
  setPending(undefined)
  check?.[outcome]?.()
}

/**
 * Returns `guard(onPass, onClose?)`, which runs `onPass` at once or, if `isNeeded`, after the parental check.
 * The check goes away with the screen that asked. A dialog that stays mounted while hidden passes its `isShown`.
 */
export function useParentGate(isNeeded: boolean, isShown = true) {
  const id = useId()
  const navigation = useContext(NavigationContext)

  useEffect(() => {
    if (!isShown) return
    const withdraw = () => {
      if (pending?.askedBy === id) finish('onClose')
    }
    const stopListening = navigation?.addListener('blur', withdraw)
    return () => {
      stopListening?.()
      withdraw()
    }
  }, [id, navigation, isShown])

  return (onPass: () => void, onClose?: () => void) =>
    isNeeded ? setPending({ askedBy: id, isLandscape: isOverPlayer(), onPass, onClose }) : onPass()
}

/** The app's one parental check, mounted at the root. */
export function ParentGate() {
  const check = useSyncExternalStore(changes.listen, () => pending)
  const close = () => finish('onClose')
  return (
    <ParentVerifyModal
      show={check !== undefined}
      isLandscape={check?.isLandscape}
      onSuccess={() => finish('onPass')}
      onClose={close}
      onBcakdropPress={close}
    />
  )
}
