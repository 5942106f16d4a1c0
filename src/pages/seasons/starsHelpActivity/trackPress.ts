/*
 * Sends the page's click event with the button's name and any further properties.
 */
import { sensorsTrack } from '@/analytics/sensors'

export const trackPress = (btn_name: string, more = {}) =>
  sensorsTrack('starshelpactivity_CLICK', { btn_name, ...more })
