import { Image } from 'expo-image'
import { useLayoutEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated'
import type { KnowledgePoint } from '@/core/store'
import { movesOften } from '@/platform/movesOften'
import knowledgeMapBg from '../../assets/knowledgeMapBg.webp'
import { KnowledgePointNode } from './KnowledgePointNode'
import { dragged, isLocked, mapFor } from './rules'

type Props = {
  points: KnowledgePoint[]
  /** Where the child practised last; -1 when that was nowhere here. */
  last: number
  isMember: boolean
  onPress: (index: number) => void
}

const START = { x: 0, y: 0 }

/** A country with the points of a unit along its path. A finger draws it about. */
export function KnowledgeMap({ points, last, isMember, onPress }: Props) {
  const { picture, pictures, farthest, placeOf, scrollTo } = mapFor(points.length)
  const offset = useSharedValue(START)
  const touched = useSharedValue(START)
  const held = useSharedValue(START)

  useLayoutEffect(() => {
    if (last >= 0) offset.set(scrollTo(last))
  }, [last])

  const drag = Gesture.Pan()
    .onBegin(({ absoluteX, absoluteY }) => {
      touched.set({ x: absoluteX, y: absoluteY })
    })
    .onStart(({ absoluteX, absoluteY, translationX, translationY }) => {
      // What the finger travelled until now counts too, though the gesture leaves it out.
      held.set({
        x: offset.get().x + absoluteX - touched.get().x - translationX,
        y: offset.get().y + absoluteY - touched.get().y - translationY,
      })
    })
    .onUpdate(({ translationX, translationY }) => {
      offset.set(dragged(held.get(), { x: translationX, y: translationY }, farthest))
    })

  const place = useAnimatedStyle(() => {
    const { x, y } = offset.get()
    return { transform: [{ translateX: x }, { translateY: y }] }
  })

  return (
    <>
      {/* Lies below the points: a touch on one of them is a tap. */}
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
  // Has no size of its own: only the points on it take a touch.
  country: {
    position: 'absolute',
    top: 0,
    left: 0,
    ...movesOften,
  },
  // On Android a picture by itself would take the touches from the drag, whatever its style says.
  ground: { pointerEvents: 'none' },
  picture: { position: 'absolute', top: 0 },
})
