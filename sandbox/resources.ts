import { existsSync, readFileSync } from 'node:fs'
import { extname, join, sep } from 'node:path'
import { emojiAt, withEmoji } from './emoji'
import { uploadAt } from './families/uploads'

const ROOT = join(__dirname, 'resources')

const types: Record<string, string> = {
  '.apk': 'application/vnd.android.package-archive',
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
}

/** A file of the resource host. Images are generated, so their format may not match the extension. */
export function resource(path: string) {
  const picture = emojiAt(path)
  if (picture) return { body: picture, type: 'image/webp' }
  const upload = uploadAt(path)
  if (upload) return { body: new Uint8Array(upload), type: 'image/jpeg' }
  const asked = join(ROOT, decodeURIComponent(path))
  const drawn = asked.replace(/\.(png|jpe?g)$/, '.svg')
  const file = [asked, drawn].find((one) => one.startsWith(ROOT + sep) && extname(one) in types && existsSync(one))
  if (!file) return undefined
  const body = extname(file) === '.svg' ? withEmoji(readFileSync(file, 'utf8')) : new Uint8Array(readFileSync(file))
  return { body, type: types[extname(file)] ?? '' }
}
