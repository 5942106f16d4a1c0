import { DeviceEventEmitter } from 'react-native'
import type { Files } from '../files'

/** State of the fake file module, for tests and the console to set and read. */
export const newFiles = () => ({
  /** Downloaded files by their path, with their size. */
  stored: {} as Record<string, number>,
  /** Packages that were handed to the system's installer. */
  installed: [] as string[],
  /** The outcome of the next download. Resets to "whole" afterwards. */
  nextDownload: 'whole' as 'whole' | 'cut off' | 'refused' | 'no network',
  /** How long a download takes, in ms. */
  downloadTime: 2000,
})

const STEPS = 10

/** A fake of the app host's file module, driven by the given state. Downloads really fetch their URL. */
export function playFiles(files: ReturnType<typeof newFiles>): Files {
  return {
    externalFolder: '/storage/emulated/0/Android/data/com.zornelapp/files',
    exists: async (path) => path in files.stored,
    async download(from, path) {
      const ending = files.nextDownload
      files.nextDownload = 'whole'
      if (ending === 'no network') throw new Error('no network')
      const answer = await fetch(from)
      const length = (await answer.arrayBuffer()).byteLength
      const whole = Math.floor(length * (ending === 'cut off' ? 0.6 : 1))
      let written = 0
      for (let step = 1; written < whole; step++) {
        await new Promise((done) => setTimeout(done, files.downloadTime / STEPS))
        written = Math.min(whole, Math.ceil((length * step) / STEPS))
        DeviceEventEmitter.emit('onDownloadProgress', { written, length })
      }
      files.stored[path] = written
      return { status: ending === 'refused' ? 503 : answer.status, written, length }
    },
  }
}
