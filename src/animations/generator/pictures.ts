import { readFileSync } from 'node:fs'

/** An SVG drawing that the generator rasterises to a PNG of this size. */
export type Picture = {
  w: number
  h: number
  svg: string
  /** Palette size; 256 by default. Soft glows need fewer colours. */
  colours?: number
  /** When set, the PNG ships under this name in the app host instead of being embedded in the document. */
  file?: string
}

export const drawn = (w: number, h: number, content: string, more: Partial<Picture> = {}): Picture => ({
  w,
  h,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}">${content}</svg>`,
  ...more,
})

/** An emoji centred and fitted in `w` x `h`. `slim` sizes it by the longer side, for emoji with empty margins. */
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
