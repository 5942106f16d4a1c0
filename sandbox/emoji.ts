import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const FOLDER = join(__dirname, '../node_modules/@lobehub/fluent-emoji-3d/assets')

/** A picture that stands in the text itself. */
export const emoji = (file: string) => `data:image/webp;base64,${readFileSync(join(FOLDER, file), 'base64')}`

/** The picture at an address such as /app/emoji/1f381.webp. */
export function emojiAt(path: string) {
  const name = /^\/app\/emoji\/([\w-]+\.webp)$/.exec(path)?.[1]
  return name && existsSync(join(FOLDER, name)) ? new Uint8Array(readFileSync(join(FOLDER, name))) : undefined
}

/** Puts the pictures into a text that names them as `emoji/…`. */
export const withEmoji = (text: string) => text.replace(/emoji\/([\w-]+\.webp)/g, (_, file) => emoji(file))
