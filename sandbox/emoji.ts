import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const FOLDER = join(__dirname, '../node_modules/@lobehub/fluent-emoji-3d/assets')

/** An emoji image as a data URL. */
export const emoji = (file: string) => `data:image/webp;base64,${readFileSync(join(FOLDER, file), 'base64')}`

/** The picture at an address such as /app/emoji/1f381.webp. */
export function emojiAt(path: string) {
  const name = /^\/app\/emoji\/([\w-]+\.webp)$/.exec(path)?.[1]
  return name && existsSync(join(FOLDER, name)) ? new Uint8Array(readFileSync(join(FOLDER, name))) : undefined
}

/** Replaces `emoji/…` paths in a text with data URLs. */
export const withEmoji = (text: string) => text.replace(/emoji\/([\w-]+\.webp)/g, (_, file) => emoji(file))
