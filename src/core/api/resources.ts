import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { settings } from '@/core/settings'

const { resourceOrigin, resourceKey } = settings

/**
 * The signed URL of a video or picture, on the resource host whichever one the record names. Pass `time` to sign several
 * with the same timestamp.
 */
export function urlEncode(url: string, time?: number) {
  const path = (url.split('?')[0] || url).replace(/^https?:\/\/[^/]+/, '')
  const t = time || Date.now()
  const digest = bytesToHex(md5(utf8ToBytes(resourceKey + path + t)))
  return `${resourceOrigin}${path}?sign=${digest}&t=${t}`
}
