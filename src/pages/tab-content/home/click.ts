import { sensorsTrack } from '@/analytics/sensors'

/** Reports a press on the home. The home's events spell the target page `targe_page`. */
export function reportHomeClick(
  btn_type: string,
  btn_name: string,
  targe_page?: string,
  content_id?: string | number,
  extra?: Record<string, unknown>,
) {
  sensorsTrack('homepage_CLICK', {
    btn_type,
    btn_name,
    ...(targe_page && { targe_page }),
    ...(content_id && { content_id: String(content_id) }),
    ...extra,
  })
}
