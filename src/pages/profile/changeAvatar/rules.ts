import type { AvatarFrame } from '@/core/store'
import { parseJson, textOf } from '@/core/utils/safe'
import type { Os } from '@/platform/os'
import type { PhotoSource } from '@/platform/photoPicker'

export const isLocked = (frame?: AvatarFrame) => frame?.use_status === 0

/** A membership frame lasts as long as the membership. */
export function validityOf({ use_status, open_level, time_limit }: AvatarFrame, memberDays: number) {
  if (use_status !== 1) return '未激活'
  if (open_level !== 0) return `有效期：${memberDays}天`
  return `有效期：${time_limit === 0 ? '永久' : textOf(time_limit)}`
}

/** Android 13 and later never grant the storage permission, and their picker needs none. */
export function permissionFor(source: PhotoSource, os: Os, systemVersion: string) {
  if (os === 'ios') return source === 'camera' ? 'camera' : undefined
  return Number.parseInt(systemVersion, 10) <= 12 ? 'storage' : undefined
}

/** The upload page's answer: `fname` is the stored file's name, and missing after a failure. Undefined for other messages. */
export function uploadAnswerOf(text: string): { fname?: string } | undefined {
  const { type, fname } = parseJson<Record<string, unknown>>(text) ?? {}
  if (type === 'uploadSuccess') return { fname: textOf(fname) || undefined }
  return type === 'uploadErr' ? {} : undefined
}
