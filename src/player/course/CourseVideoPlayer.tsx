import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { EmbeddedLesson } from './EmbeddedLesson'
import type { CourseVideoPlayerProps } from './useEmbeddedLesson'

export type { CourseVideoPlayerHandle, CourseVideoPlayerProps } from './useEmbeddedLesson'

/**
 * The video box of a course page, 16 to 9 at its parent's width. It shows a poster that hands over to the full-screen
 * player; only the first lesson of a page that `isHomeIn` plays inline.
 */
export function CourseVideoPlayer(props: CourseVideoPlayerProps) {
  const [mayAutoplay, setMayAutoplay] = useState(props.isHomeIn ?? false)
  const [handOvers, setHandOvers] = useState(0)
  return (
    <View style={s.box}>
      {/* The key drops all that belongs to one viewing: counter, operations, trial, question and timers. */}
      <EmbeddedLesson
        key={`${props.videos._id?.$oid} ${handOvers}`}
        {...props}
        startsInline={mayAutoplay}
        onStarted={() => setMayAutoplay(false)}
        onHandedOver={() => setHandOvers(handOvers + 1)}
      />
    </View>
  )
}

const s = StyleSheet.create({
  box: { width: '100%', aspectRatio: 16 / 9, overflow: 'hidden', backgroundColor: '#000000' },
})
