import type { VideoInfo, VideoList, VideoUnit } from '@/core/api'
import { listOf, numberOf, textOf } from '@/core/utils/safe'

const NUMERALS = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二']

/** The numeral of a place counted from 0; digits beyond the twelfth. */
export const numeralOf = (index: number) => NUMERALS[index] ?? String(index + 1)

const readVideo = (video: VideoInfo): VideoInfo => ({
  ...video,
  videoname: textOf(video.videoname),
  duration: numberOf(video.duration),
  vdone: numberOf(video.vdone),
})

const readUnit = (unit: VideoUnit): VideoUnit => ({
  ...unit,
  unitname: textOf(unit.unitname),
  v_done: numberOf(unit.v_done),
  videonum: numberOf(unit.videonum),
  videos: listOf(unit.videos).map(readVideo),
})

/** Undefined for a response without units, which is a failure. */
export function readVideoList(list: VideoList | undefined) {
  if (!list?.units) return undefined
  return {
    units: listOf(list.units).map(readUnit),
    lastWatch: list.last_watch?.videoname ? list.last_watch : undefined,
  }
}
