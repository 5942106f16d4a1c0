import { phone } from './phone'

/** A browser has no app stores: what was opened stays on the phone object, and web pages open as well. */
export async function openAddress(address: string): Promise<unknown> {
  phone.opened.push(address)
  if (/^https?:/.test(address)) window.open(address, '_blank', 'noopener')
  return true
}
