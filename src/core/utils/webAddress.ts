/** The origin of an http(s) URL; undefined for anything else. */
export function originOf(address: unknown) {
  try {
    return typeof address === 'string' && /^https?:\/\/\S/i.test(address) ? new URL(address).origin : undefined
  } catch {
    return undefined
  }
}

export const isWebAddress = (address: unknown): address is string => originOf(address) !== undefined

/**
 * A value as one segment of a path. Only what could end the segment is escaped, so Chinese text stays readable.
 * No escape keeps "." and ".." from moving up the path, so they give an empty segment.
 */
export const pathSegment = (value: unknown) =>
  String(value)
    .replace(/[^\w.\u0080-\uffff-]/g, encodeURIComponent)
    .replace(/^\.\.?$/, '')
