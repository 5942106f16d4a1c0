import type { Family } from '../family'

export const noticeFamily: Family = {
  'GET inform_center/all': () => ({ informs_list: [] }),
  'PUT inform_center/update': () => ({}),
}
