import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef } from 'react'
import type { BridgeMessage, Page } from '@/bridge/messages'

/**
 * Calls `end` to stop the analytics stay timer on blur, and again if `told` changes while blurred. Returns a
 * "redirect" message handler that ends the stay, once, before the screen is replaced.
 */
export function useStay(end: () => void, told: unknown[]) {
  const isFocused = useIsFocused()
  const isOver = useRef(false)
  useEffect(() => {
    if (!isFocused && !isOver.current) end()
  }, [isFocused, ...told])

  return (_message: BridgeMessage, _page: Page, shared: () => void) => {
    end()
    isOver.current = true
    shared()
  }
}
