import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** `length` is 0 or less where the server gives none. */
type Progress = { written: number; length: number }

export type Files = {
  /** The app's folder on external storage, which the system's installer can read. */
  externalFolder: string
  exists: (path: string) => Promise<boolean>
  /** Overwrites an existing file. */
  download: (from: string, path: string) => Promise<Progress & { status: number }>
}

const files = () => hostModule<Files>('Files')

export const externalFile = (name: string) => `${files()?.externalFolder ?? ''}/${name}`

export const fileExists = async (path: string) => (await files()?.exists?.(path)) ?? false

/** Rejects unless the whole file was downloaded. */
export async function downloadFile(from: string, path: string, onProgress: (progress: Progress) => void) {
  const stopListening = onHostEvent('Files', 'onDownloadProgress', onProgress)
  try {
    const answer = await files()?.download?.(from, path)
    if (answer?.status !== 200) throw new Error(`no file came: ${answer?.status}`)
    if (answer.length > 0 && answer.written !== answer.length) throw new Error('only a part of the file came')
  } finally {
    stopListening()
  }
}
