/*
 * Builds the video lists of a term from the textbook units and records what an account has
 * watched. Both list endpoints go through the same unit builder and differ only in how they shape
 * its result. Play reports from two endpoints end in one store, from which the last watched video
 * is later looked up.
 */
import type { VideoUnit } from '../../src/core/api'
import { computeGradeAndUpdown } from '../../src/core/utils/format'
import { unitsOf } from '../content/textbooks'
import type { Call, Family } from '../family'
import { keepWatch, playedVideos, videosOf, WATCHED } from '../watching'

function videoUnits(call: Call, term: number): VideoUnit[] {
  const publisher = Number(call.query.publisher)
  const book = { publisher, ...computeGradeAndUpdown(term) }
  return unitsOf(publisher, term).map((unit) => {
    const videos = unit.chapters.flatMap((chapter) => videosOf(chapter, unit, call, book))
    const v_done = videos.filter(({ progress }) => progress >= WATCHED).length
    return { unitid: unit.id, unitname: unit.name, v_done, videonum: videos.length, videos }
  })
}

/**
 * The first play report sends no percentage, so it counts as 0. A visitor's report is accepted but
 * not kept.
 */
function keep({ account, now }: Call, id: unknown, seconds: unknown, percentage: unknown = 0) {
  if (account) keepWatch(account, String(id), { seconds: Number(seconds), percentage: Number(percentage), at: now })
}

export const videoFamily: Family = {
  'GET ai/video_list': (call) => {
    // Grade 3 gives term 5 with `updown` 1 and term 6 with `updown` 2.
    const units = videoUnits(call, 2 * Number(call.query.grade) - 2 + Number(call.query.updown))
    const all = units.flatMap(({ unitid, videos }) => videos.map((video) => ({ ...video, unitid })))
    // Takes the first played id that occurs in this term's list. Ids from other terms match
    // nothing and drop out.
    const [last] = playedVideos(call.account).flatMap((id) => all.filter(({ videonumber }) => videonumber === id))
    return { data: { units, last_watch: { unitid: last?.unitid ?? 0, videoname: last?.videoname ?? '' } } }
  },
  'GET home/videos/views': (call) => ({
    vvs_list: videoUnits(call, Number(call.query.semester)).flatMap(({ videos }) =>
      videos.map(({ videoname, vdone }) => ({ video_name: videoname, views: vdone })),
    ),
  }),
  'GET home/video_to_try': () => ({
    id: 1,
    toast_text: '可免费试看30秒，成为会员解锁全部同步视频',
    content: '课前预习看一看，课堂学习效果更好~',
    btn_content: '升级更多权益',
  }),
  'POST home/video_play': (call) => keep(call, call.body.vnum, call.body.times),
  'POST py/course/feedback/video': (call) =>
    keep(call, call.body.name_id, call.body.play_duration, call.body.play_percentage),
  'POST aiedu/question/next': () => ({}),
}
