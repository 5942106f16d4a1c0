import { Children, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { whenAtRest } from '@/core/navigation/whenIdle'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { clipped } from '@/platform/clipped'
import { CarouselDots } from './CarouselDots'
import { outOfReach } from './paging'
import { type CarouselProps, SwipedCarousel } from './SwipedCarousel'

const LONGEST_WAIT = 3000
/** For the pictures of the swiped copy to be drawn, in ms. */
const CHANGE_OVER = 500

/** Whether the libraries behind the swipe have been evaluated in this run of the app. */
let isReady = false

/**
 * A row of pages with dots. The first carousels of a run stand still until the app is idle: the libraries behind the
 * swipe are a quarter of the code that the home would evaluate before its first paint.
 */
export function LoopCarousel(props: CarouselProps) {
  const [stage, setStage] = useState<'still' | 'changing' | 'swiped'>(isReady ? 'swiped' : 'still')
  useEffect(() => {
    if (stage === 'still') return whenAtRest(() => setStage('changing'), LONGEST_WAIT)
    isReady = true
    if (stage === 'swiped') return
    const timer = setTimeout(() => setStage('swiped'), CHANGE_OVER)
    return () => clearTimeout(timer)
  }, [stage])

  return (
    <View>
      {stage !== 'still' && (
        <View key="swiped" {...(stage === 'changing' && outOfReach)}>
          <SwipedCarousel {...props} />
        </View>
      )}
      {stage !== 'swiped' && (
        <View key="still" testID="still-carousel" style={stage === 'changing' && StyleSheet.absoluteFill}>
          <StillCarousel {...props} />
        </View>
      )}
    </View>
  )
}

function StillCarousel(props: CarouselProps) {
  const { children, pageWidth = DEVICE_WIDTH, firstIdx = 0, needPartScroll, notDot, scrollStyle } = props
  const pages = Children.toArray(children)
  return (
    <View style={{ width: StyleSheet.flatten(scrollStyle)?.width ?? pageWidth }}>
      <View style={[s.frame, scrollStyle]}>
        <View style={s.row}>
          {pages.slice(firstIdx, needPartScroll ? undefined : firstIdx + 1).map((page, at) => (
            <View key={at} style={{ width: pageWidth }}>
              {page}
            </View>
          ))}
        </View>
      </View>
      {!notDot && <CarouselDots {...props} count={pages.length} shown={firstIdx} />}
    </View>
  )
}

const s = StyleSheet.create({
  frame: { overflow: clipped },
  row: { flexDirection: 'row' },
})
