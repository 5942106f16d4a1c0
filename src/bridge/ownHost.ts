import { settings } from '@/core/settings'

const { questionOrigins, frontOrigins, gameOrigin } = settings

/** The app's own web sites: their pages alone may ask the API through the app and learn who the user is. */
export const ownOrigins = [
  ...new Set([...Object.values(questionOrigins), ...Object.values(frontOrigins), gameOrigin].map(originOf)),
].filter((origin) => origin !== undefined)

/** Undefined for what is no web page. */
function originOf(address: string) {
  try {
    return /^https?:\/\/\S/i.test(address) ? new URL(address).origin : undefined
  } catch {
    return undefined
  }
}

export const isOwnHost = (address: string) => ownOrigins.some((origin) => origin === originOf(address))

/** Anything else that a caller hands over is no page. */
export const isWebAddress = (address: string) => originOf(address) !== undefined

/** Where a caller's params lead to no page: there is nothing to wait for. */
export const NOWHERE = 'about:blank'
