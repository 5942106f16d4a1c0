import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { settings } from '../src/core/settings'

const FOLDER = join(__dirname, 'resources/video')

/** An address without a signature is open; one with a signature must have the right one. */
function isForged({ pathname, searchParams }: URL) {
  const sign = searchParams.get('sign')
  const signed = settings.resourceKey + pathname + searchParams.get('t')
  return sign !== null && sign !== createHash('md5').update(signed).digest('hex')
}

/** Serves /app/video/LESSON/ANY.mp4 and its cover. Players can seek only where Range requests are answered. */
export function serveVideo(request: Request) {
  const url = new URL(request.url)
  const [, lesson, extension] = /^\/app\/video\/(\w+)\/[^/]+\.(mp4|webp)$/.exec(url.pathname) ?? []
  const file = join(FOLDER, `${lesson}.${extension}`)
  if (!existsSync(file)) return new Response(null, { status: 404 })
  if (isForged(url)) return new Response(null, { status: 403 })

  const bytes = new Uint8Array(readFileSync(file))
  const headers = { 'Content-Type': extension === 'mp4' ? 'video/mp4' : 'image/webp', 'Accept-Ranges': 'bytes' }
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.get('Range') ?? '') ?? []
  if (!from && !to) return new Response(bytes, { headers })

  const size = bytes.length
  const first = from ? Number(from) : Math.max(size - Number(to), 0)
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1
  if (first > last) return new Response(null, { status: 416, headers: { 'Content-Range': `bytes */${size}` } })
  return new Response(bytes.slice(first, last + 1), {
    status: 206,
    headers: { ...headers, 'Content-Range': `bytes ${first}-${last}/${size}` },
  })
}
