import type { View } from 'react-native'
import { captureRef } from 'react-native-view-shot'
import { os } from './os'

/** Captures a view as a PNG file, and returns the path in the form that WeChat expects. */
export async function captureView(view: View) {
  const path = await captureRef(view, { format: 'png' })
  return os === 'ios' && !path.startsWith('file://') ? `file://${path}` : path
}
