import type { SyncId } from '@/core/api'

export type PartVideo = { id: SyncId; name: string; url: string }

/** With level 1 the full-screen player stops non-members after its trial cut; with 3 it never does. */
export const VIP_LEVEL = { members: 1, everyone: 3 }

/** What the full-screen player needs for a part's video, whose `url` is ready to play. */
export function fullScreenParams({ id, name, url }: PartVideo, sourcePage: string, vip_level: number) {
  const video = { videoname: name, videourl: url, zsd_names: name, unitid: '', zsdIdx: 0, videonumber: id }
  return {
    ...video,
    type: 'syncLearn',
    sourcePage,
    videoCurrentInfo: { ...video, vip_level },
    hiddenGoPracticeBtn: true,
  }
}
