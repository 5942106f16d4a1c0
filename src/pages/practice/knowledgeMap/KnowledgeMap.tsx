import { Image } from 'expo-image'
import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import type { KnowledgePoint } from '@/core/store'
import { GestureDetector, useGesture } from '@/platform/gesture'
import { movesOften } from '@/platform/movesOften'
import knowledgeMapBg from '../../assets/knowledgeMapBg.webp'
import { KnowledgePointNode } from './KnowledgePointNode'
import { dragged, isLocked, mapFor } from './rules'

type Props = {
  points: KnowledgePoint[]
  /** Index of the point practised last; -1 if it isn't in this unit. */
  last: number
  isMember: boolean
  onPress: (index: number) => void
}

const START = { x: 0, y: 0 }

/** A draggable map with a unit's knowledge points along a path. */
export function KnowledgeMap({ points, last, isMember, onPress }: Props) {
  const { picture, pictures, farthest, placeOf, scrollTo } = mapFor(points.length)
  const offset = useSharedValue(START)
  const touched = useSharedValue(START)
  const held = useSharedValue(START)
  const isDragged = useSharedValue(false)

  useLayoutEffect(() => {
    if (last >= 0 && !isDragged.get()) offset.set(scrollTo(last))
    // Also once the same point was practised again.
  }, [last, points[last]?.done_num])

  const Gesture = useGesture()
  const drag = Gesture.Pan()
    .onBegin(({ absoluteX, absoluteY }) => {
      touched.set({ x: absoluteX, y: absoluteY })
    })
    .onTouchesDown(({ numberOfTouches }) => {
      // The place is the middle of all fingers, also of a thumb that only rests on the glass: don't measure from there.
      if (numberOfTouches > 1) touched.set({ x: Number.NaN, y: Number.NaN })
    })
    .onStart(({ absoluteX, absoluteY, translationX, translationY }) => {
      // The translation omits the distance moved before the gesture activated, so add that.
      held.set({
        x: offset.get().x + (absoluteX - touched.get().x - translationX || 0),
        y: offset.get().y + (absoluteY - touched.get().y - translationY || 0),
      })
      isDragged.set(true)
    })
    .onUpdate(({ translationX, translationY }) => {
      offset.set(dragged(held.get(), { x: translationX, y: translationY }, farthest))
    })
    .onEnd(() => {
      isDragged.set(false)
    })

  const place = useAnimatedStyle(() => {
    const { x, y } = offset.get()
    return { transform: [{ translateX: x }, { translateY: y }] }
  })

  return (
    <>
      {/* The drag layer is below the points, so touching a point is always a tap. */}
      <GestureDetector gesture={drag}>
        <View style={StyleSheet.absoluteFill} />
      </GestureDetector>
      <Animated.View style={[s.country, place]}>
        <View style={s.ground}>
          {Array.from({ length: pictures }, (_, index) => (
            <Image
              key={`picture ${index + 1}`}
              source={knowledgeMapBg}
              style={[s.picture, picture, { left: index * picture.width }]}
            />
          ))}
        </View>
        {points.map(({ name, done_num, max_score }, index) => (
          <KnowledgePointNode
            key={name}
            {...placeOf(index)}
            text={name}
            maxScore={done_num > 0 ? max_score : 0}
            indexNumber={index + 1}
            isLock={isLocked(index, isMember)}
            current={index === last}
            onPress={() => onPress(index)}
          />
        ))}
      </Animated.View>
    </>
  )
}

const s = StyleSheet.create({
  // Has no size, so only its children receive touches.
  country: {
    position: 'absolute',
    top: 0,
    left: 0,
    ...movesOften,
  },
  // On Android an image intercepts the drag whatever its own `pointerEvents`, so set it on a wrapper.
  ground: { pointerEvents: 'none' },
  picture: { position: 'absolute', top: 0 },
})
