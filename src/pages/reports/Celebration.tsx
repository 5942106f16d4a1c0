/*
 * Times a report's sound and its full-score overlay from one effect, which starts over whenever it
 * gets a new report object.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { fullScoreAnimation } from '@/animations'
import { AnimationView } from '@/components/ui/AnimationView'
import { sheet } from '@/core/style/sheet'
import { ResultSound } from './ResultSound'

/** Plays the result sound for each report response, and a short full-screen animation for a full score. */
export function Celebration({ report }: { report?: { accuracy: number } }) {
  const [isShown, setIsShown] = useState(false)

  useEffect(() => {
    if (!report) return
    // The third argument is handed to `ResultSound` when the timer fires.
    const timers = [setTimeout(ResultSound, 50, report.accuracy)]
    // Only exactly 100 brings the overlay, visible from 1.5 to 3 seconds after the report arrives.
    if (report.accuracy === 100) timers.push(setTimeout(setIsShown, 1500, true), setTimeout(setIsShown, 3000, false))
    return () => {
      for (const timer of timers) clearTimeout(timer)
      // The timer that would hide the overlay has just been cancelled, so it must be hidden here.
      setIsShown(false)
    }
  }, [report])

  if (!isShown) return null
  return (
    <View role="img" aria-label="满分" style={[StyleSheet.absoluteFill, s.layer]}>
      <AnimationView source={fullScoreAnimation} imageAssetsFolder="lottie" contentStyle={s.animation} />
    </View>
  )
}

const s = sheet({
  layer: { zIndex: 100, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.6)' },
  animation: { width: 600 },
})
