import { phone } from './phone'

/** A browser has no back key: `phone.back()` presses this one. */
export { onBackKey } from './phone'

export function exitApp() {
  phone.hasExited = true
}

export const navigatorHearsBackKey = false
