import type { View } from 'react-native'

/** A browser has no files: the address holds the image itself. The large drawing library loads on first use. */
export async function captureView(view: View) {
  const { captureRef } = await import('react-native-view-shot')
  return captureRef(view, { format: 'png', result: 'data-uri' })
}
