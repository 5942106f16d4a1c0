import { useRef } from 'react'
import type { ScrollView } from 'react-native'

/** Brings a course's tabs into view when one is pressed: at once, or as soon as their place in the page is known. */
export function useTabsInView() {
  const page = useRef<ScrollView>(null)
  const top = useRef(0)
  const isAwaited = useRef(false)

  const showTabs = () => {
    isAwaited.current = top.current === 0
    page.current?.scrollTo({ y: top.current, animated: true })
  }
  /** Call it with the tabs' distance from the top of the page, at each layout. */
  const place = (distance: number) => {
    top.current = distance
    if (isAwaited.current) showTabs()
  }
  return { page, place, showTabs }
}
