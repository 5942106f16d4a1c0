import type { Family } from '../family'

export const videoFamily: Family = {
  'GET ai/video_list': () => ({ data: { units: [], last_watch: { unitid: 0, videoname: '' } } }),
  'GET home/videos/views': () => ({ vvs_list: [] }),
  'GET home/video_to_try': () => ({
    id: 1,
    toast_text: '可免费试看30秒，成为会员解锁全部同步视频',
    content: '课前预习看一看，课堂学习效果更好~',
    btn_content: '升级更多权益',
  }),
  'GET py/course/recommend/videos': () => ({ videos: [] }),
  'POST home/video_play': () => ({}),
  'POST py/course/feedback/video': () => ({}),
  'POST aiedu/question/next': () => ({}),
}
