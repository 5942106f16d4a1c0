import type { View } from 'react-native'
import { captureRef } from 'react-native-view-shot'
import { os } from './os'

/** Draws a view into an image file, and gives the path as WeChat takes it. */
export async function captureView(view: View) {
  const path = await captureRef(view, { format: 'png' })
  return os === 'ios' && !path.startsWith('file://') ? `file://${path}` : path
}
