import { readFileSync } from 'node:fs'

/** Drawn once, and stored as a PNG file of this size. */
export type Picture = {
  w: number
  h: number
  svg: string
  /** How many there are at most, 256 if not said. Soft light needs few. */
  colours?: number
  /** A file of the app host, rather than a part of the document. */
  file?: string
}

export const drawn = (w: number, h: number, content: string, more: Partial<Picture> = {}): Picture => ({
  w,
  h,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${content}</svg>`,
  ...more,
})

/** As large as it fits; a slim one may be as large as the longer side. */
export function emoji(
  code: string,
  w: number,
  h = w,
  { slim = false, ...more }: Partial<Picture> & { slim?: boolean } = {},
) {
  const file = readFileSync(require.resolve(`@lobehub/fluent-emoji-3d/assets/${code}.webp`)).toString('base64')
  const size = slim ? Math.max(w, h) : Math.min(w, h)
  const place = `x="${(w - size) / 2}" y="${(h - size) / 2}" width="${size}" height="${size}"`
  return drawn(w, h, `<image ${place} href="data:image/webp;base64,${file}"/>`, more)
}
