import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type GestureResponderEvent, type NativeTouchEvent, StyleSheet, View } from 'react-native'
import { useBriefly } from '@/components/hooks/useBriefly'
import { currentTaps, pauseTouches, type Taps } from '@/core/ports/touchPause'
import { scaleSize } from '@/core/style/scaling'
import { isRecent } from '@/core/utils/isRecent'

/** In ms. */
const PAUSES = { moment: 500, rest: 500, longRest: 1500 }
/** A quick finger taps again within so many ms. */
const QUICK = 900
const SIZE = scaleSize(160)
/** A finger that moves so far is swiping. A tap that slips by some mm stays nearer. */
const SWIPE = SIZE / 2

type Touch = { finger: string; left: number; top: number; at: number; taps: Taps }
type Pause = { touch: Touch; until: keyof typeof PAUSES }

/** The touch, with the same `taps` as the last one if the finger has neither moved nor rested. */
function touchAfter(last: Touch | undefined, { identifier: finger, pageX, pageY }: NativeTouchEvent): Touch {
  const [left, top] = [pageX - SIZE / 2, pageY - SIZE / 2]
  const isSameSpot = last && Math.max(Math.abs(left - last.left), Math.abs(top - last.top)) < SIZE / 2
  const taps = isSameSpot && isRecent(last.at, PAUSES.longRest) ? last.taps : {}
  if (last && !isRecent(last.at, QUICK)) taps.pausedAt = Date.now()
  return { finger, left, top, at: Date.now(), taps }
}

/**
 * Wraps the app. On `pauseTouches`, covers the last touch point with an invisible view, so that further taps of a quick
 * finger don't hit what has just appeared there. The view goes after a moment, or once it hasn't been touched for a while.
 */
export function TouchPause({ children }: { children: ReactNode }) {
  const touched = useRef<Touch>(undefined)
  const [pause, setPause] = useState<Pause>()
  /** After a purchase: the taps of an impatient child spread, and two thumbs lie side by side. */
  const [isWide, setIsWide] = useBriefly<boolean>(PAUSES.rest)

  useEffect(() => {
    const stops = [
      currentTaps.is(() => {
        const touch = touched.current
        return touch && isRecent(touch.at, PAUSES.longRest) ? touch.taps : undefined
      }),
      pauseTouches.is((until) => {
        const touch = touched.current
        setPause((running) => {
          // A result that opens in place of the dialog doesn't shorten the dialog's pause.
          const isLong = running?.until === 'longRest' && running.touch.taps === touch?.taps
          return touch && { touch, until: isLong ? 'longRest' : until }
        })
        setIsWide(until === 'longRest')
      }),
    ]
    return () => {
      for (const stop of stops) stop()
    }
  }, [])
  useEffect(() => {
    if (!pause) return
    const end = setTimeout(setPause, PAUSES[pause.until], undefined)
    return () => clearTimeout(end)
  }, [pause])

  // Who scrolls has left the button, and the list below must move at the next swipe.
  const endOnSwipe = ({ nativeEvent }: GestureResponderEvent) => {
    const start = touched.current
    // Android names every finger on the screen, also one that only rests there.
    const touch = [...nativeEvent.changedTouches].find(({ identifier }) => identifier === start?.finger)
    if (!touch || !start) return
    const [x, y] = [touch.pageX - SIZE / 2 - start.left, touch.pageY - SIZE / 2 - start.top]
    if (Math.hypot(x, y) > SWIPE) setPause(undefined)
  }

  const prolong = () => {
    if (!pause || pause.until === 'moment') return
    setPause({ ...pause })
    if (isWide) setIsWide(true)
  }

  const noteTouch = ({ nativeEvent }: GestureResponderEvent) => {
    const [touch] = nativeEvent.changedTouches
    if (touch) touched.current = touchAfter(touched.current, touch)
  }

  return (
    <View style={s.app} onTouchStart={noteTouch}>
      {children}
      {pause && (
        <View
          // Android would optimise away a view that draws nothing.
          collapsable={false}
          onTouchStart={prolong}
          onTouchMove={endOnSwipe}
          style={[s.patch, { left: pause.touch.left, top: pause.touch.top }, isWide && s.wide]}
        />
      )}
    </View>
  )
}

const s = StyleSheet.create({
  app: { flex: 1 },
  patch: { position: 'absolute', zIndex: 999, width: SIZE, height: SIZE },
  // As wide as two buttons, since the last tap may have been at either end of one.
  wide: { transform: [{ scaleX: 4 }, { scaleY: 2 }] },
})
