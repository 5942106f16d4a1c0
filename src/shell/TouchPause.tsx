import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pauseTouches } from '@/core/ports/touchPause'
import { scaleSize } from '@/core/style/scaling'

const MOMENT = 500
const SIZE = scaleSize(160)

type Place = { left: number; top: number }

/**
 * Wraps the app. On `pauseTouches`, briefly covers the last touch point with an invisible view to swallow a double
 * tap.
 */
export function TouchPause({ children }: { children: ReactNode }) {
  const touched = useRef<Place>(undefined)
  const [patch, setPatch] = useState<Place>()

  useEffect(() => {
    let end: ReturnType<typeof setTimeout>
    return pauseTouches.is(() => {
      clearTimeout(end)
      end = setTimeout(setPatch, MOMENT, undefined)
      setPatch(touched.current)
    })
  }, [])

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
      {patch && <View collapsable={false} style={[s.patch, patch]} />}
    </View>
  )
}

const s = StyleSheet.create({
  app: { flex: 1 },
  patch: { position: 'absolute', zIndex: 999, width: SIZE, height: SIZE },
})
