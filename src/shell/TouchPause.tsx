import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pauseTouches } from '@/core/ports/touchPause'
import { scaleSize } from '@/core/style/scaling'

const MOMENT = 500
const SIZE = scaleSize(160)

type Place = { left: number; top: number }

/**
 * Wraps the app. On `pauseTouches`, covers the last touch point with an invisible view, so that further taps of a quick
 * finger don't hit what has just appeared there. The view goes after a moment, or once it hasn't been touched for one.
 */
export function TouchPause({ children }: { children: ReactNode }) {
  const touched = useRef<Place>(undefined)
  const end = useRef<ReturnType<typeof setTimeout>>(undefined)
  const [patch, setPatch] = useState<Place>()
  const [isUntilRest, setIsUntilRest] = useState(false)

  const endSoon = () => {
    clearTimeout(end.current)
    end.current = setTimeout(setPatch, MOMENT, undefined)
  }
  useEffect(
    () =>
      pauseTouches.is((until) => {
        setPatch(touched.current)
        setIsUntilRest(until === 'rest')
        endSoon()
      }),
    [],
  )

  return (
    <View
      style={s.app}
      onTouchStart={({ nativeEvent }) => {
        const [touch] = nativeEvent.changedTouches
        if (touch) touched.current = { left: touch.pageX - SIZE / 2, top: touch.pageY - SIZE / 2 }
      }}
    >
      {children}
      {/* Android would optimise away a view that draws nothing. */}
      {patch && <View collapsable={false} onTouchStart={() => isUntilRest && endSoon()} style={[s.patch, patch]} />}
    </View>
  )
}

const s = StyleSheet.create({
  app: { flex: 1 },
  patch: { position: 'absolute', zIndex: 999, width: SIZE, height: SIZE },
})
