import type { View } from 'react-native'

/** Captures a view as a data URI. The capture library is large, so it loads on first use. */
export async function captureView(view: View) {
  const { captureRef } = await import('react-native-view-shot')
  return captureRef(view, { format: 'png', result: 'data-uri' })
}
