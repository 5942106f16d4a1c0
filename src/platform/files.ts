import { onHostEvent } from './hostEvent'
import { hostModule } from './hostModule'

/** `length` is 0 or less where the server gives none. */
export type Progress = { written: number; length: number }

export type Files = {
  /** The app's own folder on the storage that the system's installer may read. */
  externalFolder: string
  exists: (path: string) => Promise<boolean>
  /** Takes the place of a file that is there already. */
  download: (from: string, path: string) => Promise<Progress & { status: number }>
}

const files = () => hostModule<Files>('Files')

export const externalFile = (name: string) => `${files()?.externalFolder ?? ''}/${name}`

export const fileExists = async (path: string) => (await files()?.exists?.(path)) ?? false

/** Fails unless the whole file came. */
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
