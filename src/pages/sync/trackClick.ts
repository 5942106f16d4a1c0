import { sensorsTrack } from '@/analytics/sensors'

/** `btn_name` is the page's name, "_" and the control. Empty properties are left out. */
export function trackClick(btn_name: string, target_page?: string, part_id?: string | number) {
  sensorsTrack('sync_CLICK', { btn_name, ...(target_page && { target_page }), ...(part_id ? { part_id } : {}) })
}

export const trackUnitChooser = () => sensorsTrack('sync_MODALSHOW', { modal_name: '选择单元弹窗' })
