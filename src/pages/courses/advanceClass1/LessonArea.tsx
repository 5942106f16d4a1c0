/*
 * Shows the selected day's video and practice in a vertical scroll view that also reads sideways
 * swipes. Playing, practising and changing the day are left to the callbacks; the component
 * decides whether the video button can be pressed and how far a swipe went. The pan gesture keeps
 * its starting point in a shared value and passes a signed distance to onSwipe when it ends.
 */
import { useIsFocused } from '@react-navigation/native'
import Play from 'lucide-react-native/icons/play'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { LineIcon } from '@/components/ui/LineIcon'
import { ServerImage } from '@/components/ui/ServerImage'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { GestureDetector, useGesture } from '@/platform/gesture'
import { gradient } from '@/platform/gradient'
import type { Lesson } from '../catalogue'
import { courseColors } from '../courseColors'
import { LevelStars } from '../LessonRow'
import { PracticeCard } from '../PracticeCard'
import { SWIPE } from './rules'
import { SmallTitle } from './SmallTitle'

type Props = {
  lesson: Lesson
  isStarted: boolean
  isOpen: boolean
  onPlay: () => void
  onPractise: () => void
  /** A sideways swipe has ended, `dx` layout units from where it began. */
  onSwipe: (dx: number) => void
}

/** The selected day's video and practice. */
export function LessonArea({ lesson, isStarted, isOpen, onPlay, onPractise, onSwipe }: Props) {
  const { name, cover, url } = lesson.video_obj
  const isFocused = useIsFocused()
  // Shared by the video button and the practice card. It matters only while isOpen is false.
  const closedText = isStarted ? '未解锁' : '未开课'

  // The gesture's own translation leaves out the travel before it became active.
  const touchedAt = useSharedValue(0)
  const Gesture = useGesture()
  // The pan becomes active once the finger is more than SWIPE units to either side, which leaves
  // vertical drags to the scroll view. The handlers run on the JS thread, so onSwipe can be an
  // ordinary function that sets React state.
  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-SWIPE, SWIPE])
    .onBegin(({ absoluteX }) => touchedAt.set(absoluteX))
    .onTouchesDown(({ numberOfTouches }) => {
      // `absoluteX` is the middle of all fingers, also of a thumb that only rests on the glass: don't measure from there.
      if (numberOfTouches > 1) touchedAt.set(Number.NaN)
    })
    .onEnd(({ absoluteX, translationX }) => {
      // A touch that begins at 200 and ends at 120 gives -80, a swipe to the left. After a second
      // finger the start is NaN, which makes the difference NaN too, and the gesture's own
      // translation is used instead.
      const dx = absoluteX - touchedAt.get()
      onSwipe(Number.isNaN(dx) ? translationX : dx)
    })

  // The growing content container and content view fill the area even for a short lesson, so a
  // swipe on the blank part below counts as well. On the web, pan-y leaves vertical scrolling to
  // the browser. With collapsable off, the native view isn't flattened away and the detector has
  // something to attach to.
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={s.area} contentContainerStyle={s.grow}>
      <GestureDetector gesture={swipe} touchAction="pan-y">
        <View collapsable={false} style={s.content}>
          <View style={s.titleBox}>
            <View>
              <View style={[s.marker, gradient('90deg, #D9D9FF, #FFE98A')]} />
              <Text role="heading" style={s.name}>
                {name}
              </Text>
            </View>
            <LevelStars lesson={lesson} size={32} />
          </View>

          <SmallTitle text="1、知识点讲解" completed={lesson.is_zsd_finish} />
          <View style={[s.video, gradient('135deg, #B9B9FF, #7070FF')]}>
            {cover !== '' && <ServerImage source={cover} contentFit="cover" style={StyleSheet.absoluteFill} />}
            <View style={[StyleSheet.absoluteFill, s.veil]} />
            <Pressable
              role="button"
              disabled={!isOpen || !url}
              onPress={() => onPlay()}
              style={({ pressed }) => [s.play, isOpen && !!url && [s.playable, ORANGE], pressed && s.pressed]}
            >
              {isStarted && <LineIcon of={Play} size={30} color={colors.white} fill={colors.white} />}
              <Text style={s.playText}>{isOpen ? '点击播放' : closedText}</Text>
            </Pressable>
          </View>

          <SmallTitle text="2、每课必练" completed={lesson.is_question_finish} />
          <PracticeCard
            lesson={lesson}
            isOpen={isOpen}
            closedText={closedText}
            isActive={isFocused}
            onPress={onPractise}
          />
        </View>
      </GestureDetector>
    </ScrollView>
  )
}

/**
 * Declared after the component that uses it, which works because it is read during rendering, when
 * the module has finished loading.
 */
const ORANGE = gradient('#FF9A3C, #F2600C')

/**
 * The large bottom padding lets the practice card scroll clear of the sign-up button that the page
 * lays over it.
 */
const s = sheet({
  area: { borderTopLeftRadius: 48, borderTopRightRadius: 48, backgroundColor: colors.white },
  grow: { flexGrow: 1 },
  content: { flexGrow: 1, gap: 16, paddingTop: 32, paddingBottom: 300, paddingHorizontal: SIDE_SPACE },
  titleBox: { alignItems: 'center', gap: 12 },
  marker: { position: 'absolute', left: -16, right: -16, bottom: 2, height: 20, borderRadius: 10 },
  name: { fontSize: 38, lineHeight: 54, fontWeight: 'bold', color: courseColors.ink, textAlign: 'center' },
  video: {
    alignItems: 'center',
    justifyContent: 'center',
    height: hd(376, 686),
    marginBottom: 16,
    borderRadius: 32,
    overflow: 'hidden',
  },
  veil: { backgroundColor: 'rgba(60, 60, 70, 0.18)' },
  play: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: 232,
    height: 76,
    borderRadius: 38,
    backgroundColor: 'rgba(90, 90, 90, 0.84)',
  },
  playable: { borderWidth: 3, borderColor: colors.white },
  pressed: { opacity: 0.7 },
  playText: { fontSize: 30, fontWeight: 'bold', color: colors.white },
})
