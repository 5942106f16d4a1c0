import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { Message, Page } from '@/bridge/messages'

/**
 * Ends the clock of a stay when the screen loses the focus, and again when what it tells changes meanwhile.
 * Gives what the screen does about "redirect": the stay ends before the next screen takes its place, and once.
 */
export function useStay(end: () => void, told: unknown[]) {
  const isFocused = useIsFocused()
  const isOver = useRef(false)
  useEffect(() => {
    if (!isFocused && !isOver.current) end()
  }, [isFocused, ...told])

  return (_: Message, page: Page, shared: () => void) => {
    if (page.isOnTop()) {
      end()
      isOver.current = true
    }
    shared()
  }
}
