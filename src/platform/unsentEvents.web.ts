import { phone } from './phone'

/** Logs legacy analytics calls in `phone.events`, with the real ones. They are not sent anywhere. */
export const unsent = (...call: [name: string, ...given: unknown[]]) => {
  phone.events.push(call)
}
