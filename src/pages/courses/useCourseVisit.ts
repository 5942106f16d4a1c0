import { useSensorsEnterPage, useSensorsPageTime } from '@/analytics/pageHooks'

type Kind = '体验课' | '正式课' | '专题课'

/** The Sensors events of a visit to a course page. `from` replaces the route's own `source`. */
export function useCourseVisit(kind: Kind, packId: number, from?: string) {
  const origin = from ? { source: from } : {}
  const about = { content_id: String(packId), course_pack_type: kind, course_pack_id: `${kind}${packId}`, ...origin }
  useSensorsEnterPage('py_ENTER', { page_name: `${kind}详情页`, ...origin })
  useSensorsPageTime('py_STAY', about)
  useSensorsPageTime('py_LOADTIME', about)
}
