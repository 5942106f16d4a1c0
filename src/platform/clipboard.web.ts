import { phone } from './phone'

export async function readClipboard() {
  if (phone.clipboard === undefined) throw new Error('no clipboard')
  return phone.clipboard
}

export async function writeClipboard(text: string) {
  if (phone.clipboard === undefined) return false
  phone.clipboard = text
  return true
}
