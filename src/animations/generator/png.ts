import { createHash } from 'node:crypto'
import { crc32, deflateSync } from 'node:zlib'
import type { Picture } from './pictures'

type Colour = { rgba: number[]; count: number; index: number }

/** Median-cut quantisation: splits the colours into at most `most` groups. */
function reduce(colours: Colour[], most: number) {
  const measured = (group: Colour[]) => {
    const spreads = [0, 1, 2, 3].map((channel) => {
      const values = group.map(({ rgba }) => rgba[channel] ?? 0)
      return values.reduce((a, b) => Math.max(a, b)) - values.reduce((a, b) => Math.min(a, b))
    })
    const spread = Math.max(...spreads)
    const weight = group.reduce((sum, { count }) => sum + count, 0)
    return { group, weight, channel: spreads.indexOf(spread), badness: spread * Math.sqrt(weight) }
  }
  const groups = [measured(colours)]
  while (groups.length < most) {
    const worst = groups.reduce((a, b) => (b.badness > a.badness ? b : a))
    if (!worst.badness) break
    const { group, weight, channel } = worst
    group.sort((a, b) => (a.rgba[channel] ?? 0) - (b.rgba[channel] ?? 0))
    let half = 0
    let cut = 0
    while (cut < group.length - 1 && half < weight / 2) half += group[cut++]?.count ?? 0
    groups.splice(groups.indexOf(worst), 1, measured(group.slice(0, cut)), measured(group.slice(cut)))
  }
  return groups
}

function chunk(type: string, data: Uint8Array) {
  const body = Buffer.concat([Buffer.from(type), data])
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)]
  length.writeUInt32BE(data.length)
  sum.writeUInt32BE(crc32(body))
  return Buffer.concat([length, body, sum])
}

/** A hash of a picture's source, to detect a stale PNG. */
export const markOf = ({ svg, colours }: Picture) =>
  createHash('sha256').update(`${colours} ${svg}`).digest('hex').slice(0, 16)

/** Encodes RGBA pixels as a palette PNG, about a third the size of a true-colour one. */
export function encode(pixels: number[], picture: Picture) {
  const colours = new Map<number, Colour>()
  const seen = Array.from({ length: pixels.length / 4 }, (_, at) => {
    const [r = 0, g = 0, b = 0, a = 0] = pixels.slice(at * 4, at * 4 + 4)
    // Premultiply by alpha, so that nearly transparent pixels tolerate a larger colour error.
    const rgba = [...[r, g, b].map((channel) => Math.round((channel * a) / 255)), a]
    const key = rgba.reduce((sum, channel) => sum * 256 + channel, 0)
    const colour = colours.get(key) ?? { rgba, count: 0, index: 0 }
    colours.set(key, colour)
    colour.count++
    return colour
  })

  const palette = reduce([...colours.values()], picture.colours ?? 256).map(({ group, weight }, index) => {
    const mean = [0, 1, 2, 3].map(
      (channel) => group.reduce((sum, { rgba, count }) => sum + (rgba[channel] ?? 0) * count, 0) / weight,
    )
    for (const colour of group) colour.index = index
    const alpha = mean[3] ?? 0
    return [
      ...mean.slice(0, 3).map((channel) => Math.min(255, Math.round((channel * 255) / (alpha || 1)))),
      Math.round(alpha),
    ]
  })

  const rows = []
  for (let at = 0; at < seen.length; at += picture.w)
    rows.push(0, ...seen.slice(at, at + picture.w).map(({ index }) => index))
  const header = Buffer.alloc(13)
  header.writeUInt32BE(picture.w, 0)
  header.writeUInt32BE(picture.h, 4)
  header.set([8, 3], 8)
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(palette.flatMap((colour) => colour.slice(0, 3)))),
    chunk('tRNS', Buffer.from(palette.map((colour) => colour[3] ?? 0))),
    chunk('tEXt', Buffer.from(`Source\0${markOf(picture)}`)),
    chunk('IDAT', deflateSync(Buffer.from(rows), { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}
