import { useEffect, useRef, useState } from 'react'

const HIDE_AFTER = 5000

/** Whether a player's bars and its speed menu show, with the timer that hides them. */
export function useControls() {
  const [isVisible, setIsVisible] = useState(false)
  const [isMenuOpen, setIsMenuOpen] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  const cancelTimer = () => clearTimeout(timer.current)
  const startTimer = (then: () => void) => {
    cancelTimer()
    timer.current = setTimeout(then, HIDE_AFTER)
  }
  /** Shows the bars until something hides them. */
  const show = () => {
    cancelTimer()
    setIsVisible(true)
  }
  const hide = () => {
    cancelTimer()
    setIsVisible(false)
    setIsMenuOpen(false)
  }
  /** An open speed menu stays. */
  const hideLater = () => startTimer(() => setIsVisible(false))

  useEffect(() => () => clearTimeout(timer.current), [])

  return {
    isVisible,
    isMenuOpen,
    setIsMenuOpen,
    cancelTimer,
    show,
    hide,
    hideLater,
    showForAWhile() {
      show()
      hideLater()
    },
    /** For a tap on the video. */
    toggle(isPlaying: boolean) {
      if (isVisible) return hide()
      show()
      if (isPlaying) startTimer(hide)
    },
  }
}

export type Controls = ReturnType<typeof useControls>
