import { useEffect, useRef } from 'react'
import type { ScrollView } from 'react-native'

/** Props for a ScrollView that opens scrolled down by `y`, and moves there when `y` changes. */
export function useScrolledTo(y: number) {
  const ref = useRef<ScrollView>(null)
  const scroll = () => ref.current?.scrollTo({ y: Math.max(y, 0), animated: false })
  useEffect(() => {
    scroll()
  }, [y])
  // On phones, a list that has no height yet can't scroll.
  return { ref, onContentSizeChange: scroll }
}
