import { phone } from './phone'

/** Analytics calls that no service takes any more: the phone lists them among those that are sent. */
export const unsent = (...call: [name: string, ...given: unknown[]]) => {
  phone.events.push(call)
}
