import { loadOr, storage } from '@/core/storage'
import { numberOf } from '@/core/utils/safe'

type VideoId = string | number

/** The position of the video that was left last, in seconds. It counts only for the video that it was stored for. */
const storedPosition = (idKey: string, positionKey: string) => ({
  save(id: VideoId, seconds: number) {
    storage.save({ key: idKey, data: id, expires: null })
    storage.save({ key: positionKey, data: seconds, expires: null })
  },
  /** Undefined when nothing is stored for this video. */
  async load(id: VideoId) {
    const storedId = await loadOr<VideoId | undefined>(idKey, undefined)
    if (storedId === undefined || String(storedId) !== String(id)) return undefined
    return numberOf(await loadOr(positionKey, 0))
  },
})

export const syncPosition = storedPosition('videoCurrentNumber', 'videoCurrentTime')
export const coursePosition = storedPosition('advVideoLastId', 'advVideoCurrentTime')
