import { clamp } from 'es-toolkit/math/clamp'
import { type ReactNode, useRef, useState } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { useTimeout } from '@/components/hooks/useTimeout'
import { colors } from '@/core/style/colors'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { fractionOf } from '@/core/utils/safe'
import { dragAxis } from '@/platform/dragAxis'
import { GestureDetector, useGesture } from '@/platform/gesture'

export type SeekBarProps = {
  value: number
  minimumValue?: number
  maximumValue: number
  onSlidingStart?: () => void
  /** With every move of the finger. */
  onValueChange?: (value: number) => void
  onSlidingComplete?: (value: number) => void
  /** For a bar that can't be seen: takes a touch that doesn't move, which then moves nothing. Drags work as ever. */
  onTap?: () => void
  /** A track that takes its own taps; then only the thumb can be dragged. Widths are in layout units. */
  renderTrack?: (playedWidth: number, width: number) => ReactNode
  /** In design units. */
  thumbSize?: number
  thumbStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
}

/** How far a finger may slip in a tap, in layout units. */
const SLIP = 6

/** A dropped thumb ignores `value` for so many ms, while the player catches up. */
const HOLD = 400

type Point = { x: number; y: number; absoluteX: number; absoluteY: number }
const onScreen = (point: Point) => (dragAxis() === 'x' ? point.absoluteX : point.absoluteY)

export function SeekBar(props: SeekBarProps) {
  const { value, minimumValue = 0, maximumValue, renderTrack, thumbSize = 28, thumbStyle, style } = props
  const [width, setWidth] = useState(0)
  const [held, setHeld] = useState<{ offset: number; isDropped: boolean }>()
  const origin = useRef(0)
  /** Where a touch began that may still be a tap. */
  const tappedAt = useRef<number>(undefined)

  const thumb = scaleSize(thumbSize)
  const travel = Math.max(width - thumb, 0)
  const range = maximumValue - minimumValue
  const offset = held?.offset ?? clamp(fractionOf(value - minimumValue, range), 0, 1) * travel

  useTimeout(held?.isDropped && held, HOLD, () => setHeld(undefined))

  const moveTo = (point: Point, isDropped: boolean) => {
    const moved = clamp(onScreen(point) - origin.current, 0, travel)
    const movedValue = minimumValue + range * fractionOf(moved, travel)
    setHeld({ offset: moved, isDropped })
    props.onValueChange?.(movedValue)
    if (isDropped) props.onSlidingComplete?.(movedValue)
  }
  const hold = () => {
    tappedAt.current = undefined
    setHeld({ offset, isDropped: false })
    props.onSlidingStart?.()
  }
  const drag = useDrag({
    begin(point) {
      origin.current = onScreen(point) - (renderTrack ? offset : point[dragAxis()] - thumb / 2)
      if (props.onTap) tappedAt.current = onScreen(point)
      else hold()
    },
    move(point) {
      if (tappedAt.current !== undefined) {
        if (Math.abs(onScreen(point) - tappedAt.current) <= SLIP) return
        hold()
      }
      moveTo(point, false)
    },
    drop(point) {
      if (tappedAt.current === undefined) return moveTo(point, true)
      tappedAt.current = undefined
      props.onTap?.()
    },
  })

  const played = offset + thumb / 2
  const thumbView = (
    <View
      collapsable={false}
      role="slider"
      aria-label="播放进度"
      aria-valuemin={minimumValue}
      aria-valuemax={Math.floor(maximumValue)}
      aria-valuenow={Math.floor(value)}
      style={[s.thumb, { width: thumb, height: thumb, transform: [{ translateX: offset }] }, thumbStyle]}
    />
  )
  const bar = (
    <View collapsable={false} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={[s.bar, style]}>
      {renderTrack ? (
        renderTrack(played, width)
      ) : (
        <View style={s.track}>
          <View style={[s.played, { width: played }]} />
        </View>
      )}
      {renderTrack ? <GestureDetector gesture={drag}>{thumbView}</GestureDetector> : thumbView}
    </View>
  )
  return renderTrack ? bar : <GestureDetector gesture={drag}>{bar}</GestureDetector>
}

function useDrag({ begin, move, drop }: Record<'begin' | 'move' | 'drop', (point: Point) => void>) {
  const Gesture = useGesture()
  return Gesture.Pan().runOnJS(true).minDistance(0).onBegin(begin).onUpdate(move).onFinalize(drop)
}

const s = sheet({
  bar: { justifyContent: 'center', height: 48 },
  track: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: '#FFFFFF66' },
  played: { height: '100%', backgroundColor: colors.primary },
  thumb: { position: 'absolute', left: 0, borderRadius: 100, backgroundColor: colors.white },
})
