import { phone } from './phone'

/** Records the URL in `phone.opened`, and opens http(s) URLs in a new tab. */
export async function openAddress(address: string): Promise<unknown> {
  phone.opened.push(address)
  if (/^https?:/.test(address)) window.open(address, '_blank', 'noopener')
  return true
}
