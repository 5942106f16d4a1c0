import type { Rules } from './functions'
import type { Page } from './messages'
import { isOwnHost } from './ownHost'

/** Lets a message act if its rules allow that. Every message of a hosted page passes through here. */
export function receive(
  { isOurs, fromTop, isDeferred }: Rules,
  { address, isOnTop }: Pick<Page, 'address' | 'isOnTop'>,
  act: () => void,
  refuse?: () => void,
) {
  const run = () => {
    if ((!isOurs || isOwnHost(address)) && (!fromTop || isOnTop())) act()
    else refuse?.()
  }
  if (isDeferred) setTimeout(run, 0)
  else run()
}
