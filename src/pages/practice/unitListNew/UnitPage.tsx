/*
 * Renders one unit as a scrolling list of chapters, each with a title, a video button and its
 * points. The scroll offset is written to a shared map while the user scrolls and read back on
 * mount, so a page that was unmounted returns to its place. Locks are worked out per chapter and
 * decide which handler its points get.
 */
import { Image } from 'expo-image'
import { useLayoutEffect, useRef } from 'react'
import { type NativeScrollEvent, type NativeSyntheticEvent, Pressable, ScrollView, Text, View } from 'react-native'
import type { ZsdVideoChapter } from '@/core/api'
import type { KnowledgePoint } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import video from '@/pages/assets/unitlist/video.svg'
import noVideo from '@/pages/assets/unitlist/video-gary.svg'
import { os } from '@/platform/os'
import { ChapterPointList } from './ChapterPointList'
import { scrollOffsetMap } from './memory'
import { chapterTitle, heights, isOpen, type Unit } from './rules'

type Props = {
  unit: Unit
  height: number
  isMember: boolean
  lastName: string
  onPoint: (point: KnowledgePoint) => void
  onLocked: () => void
  onVideos: (chapter: ZsdVideoChapter, place: number) => void
}

/** A unit's chapter list. Restores its scroll position on mount. */
export function UnitPage({ unit, height, isMember, lastName, onPoint, onLocked, onVideos }: Props) {
  const { position } = unit
  const list = useRef<ScrollView>(null)
  // A layout effect runs before the first paint, so the list doesn't visibly jump. It depends on
  // the position alone: an offset written to the map from outside takes effect only when the page
  // is mounted again.
  useLayoutEffect(() => {
    list.current?.scrollTo({ y: scrollOffsetMap[position], animated: false })
  }, [position])

  // Serves both scroll events. Those during scrolling are throttled to one per 100 ms, and the one
  // at the end of the momentum records where the list comes to rest.
  const keepOffset = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    scrollOffsetMap[position] = nativeEvent.contentOffset.y
  }

  return (
    <ScrollView
      ref={list}
      directionalLockEnabled
      bounces={false}
      decelerationRate={os === 'ios' ? 0.2 : 'normal'}
      scrollEventThrottle={100}
      onScroll={keepOffset}
      onMomentumScrollEnd={keepOffset}
      style={{ height }}
      contentContainerStyle={s.list}
    >
      {unit.chats.map((chapter, place) => {
        // Goes by the unit's place in the server's list, not by its tab. For a non-member only
        // position 0 with chapter 0 is open.
        const isLocked = !isOpen(position, place, isMember)
        // A missing list and an empty one both disable the button and switch its icon.
        const hasVideos = Boolean(chapter.videos?.length)
        // Also the key of the chapter. The numbered label keeps the first twelve distinct even if
        // names repeat.
        const title = chapterTitle(place, chapter)
        return (
          <View key={title} role="group" aria-label={chapter.chatname} style={s.chapter}>
            <View style={s.head}>
              <Text role="heading" numberOfLines={1} style={s.title}>
                {title}
              </Text>
              <Pressable role="button" aria-label="视频" disabled={!hasVideos} onPress={() => onVideos(chapter, place)}>
                <Image source={hasVideos ? video : noVideo} style={s.video} />
              </Pressable>
            </View>
            <ChapterPointList
              unit={unit}
              chapter={chapter}
              isLocked={isLocked}
              lastName={lastName}
              onPress={isLocked ? onLocked : onPoint}
            />
          </View>
        )
      })}
    </ScrollView>
  )
}

/**
 * The head and gap heights must stay those of the shared rules, since computeLocateOffset adds
 * them up: a collapsed chapter with three points takes 80 + 200 + 66 + 32 = 378.
 */
const s = sheet({
  list: { paddingHorizontal: SIDE_SPACE, paddingBottom: 200 },
  chapter: { marginBottom: heights.gap },
  head: { flexDirection: 'row', alignItems: 'center', gap: 24, height: heights.head },
  title: { flex: 1, fontSize: hd(32, 34), fontWeight: 'bold', color: colors.text },
  video: { width: 64, height: 64 },
})
