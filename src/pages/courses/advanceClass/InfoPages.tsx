/*
 * Fills a swipeable pager with three pages about a course: the groups' descriptions, the dated
 * lesson list, and the tags of all lessons with their explanations. All three read the same
 * `syllabusList`. The parent owns the active index and the current day, and hears of changes
 * through `onChange` and `scheduleChange`.
 */
import { Fragment } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useScreenInsets } from '@/components/hooks/systemBars'
import { SwipeTabPager } from '@/components/ui/paging/SwipeTabPager'
import { colors } from '@/core/style/colors'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { textOf } from '@/core/utils/safe'
import { CourseSectionTitle } from '../CourseSectionTitle'
import type { LessonGroup } from '../catalogue'
import { courseColors } from '../courseColors'
import { DatedLessonList } from '../DatedLessonList'
import { GroupHeading } from '../GroupHeading'
import { listMargins } from '../LessonRow'

/**
 * The order must match the three pages inside InfoPages, because `active` indexes both.
 */
export const INFO_TITLES = ['课程介绍', '课程目录', '课程收获']

/**
 * Serves as both the pager's swipe threshold and its turn distance.
 */
const SWIPE = 20

type Props = {
  active: number
  onChange: (index: number) => void
  syllabusList: LessonGroup[]
  today: string
  currentDay: string
  /**
   * Gets the `unlockTime` of the pressed lesson, open or not, since DatedLessonList makes every
   * row pressable.
   */
  scheduleChange: (day: string) => void
}

/** The three information pages under their tab header. Each scrolls by itself. */
export function InfoPages({ active, onChange, scheduleChange, ...list }: Props) {
  const { top, bottom } = useScreenInsets()
  // Each page needs a fixed height for its own ScrollView to scroll within it. The 100 equals the
  // height of TabHeader's bar, so the two must change together. The insets and the device height
  // are used as they come; only the 100 is scaled.
  const page = { height: DEVICE_REAL_HEIGHT - top - bottom - scaleSize(100) }
  return (
    <SwipeTabPager
      titleList={INFO_TITLES}
      activeIndex={active}
      onActiveChange={onChange}
      swipeThreshold={SWIPE}
      turnDistance={SWIPE}
      slidesToActive
    >
      <View style={page}>
        <Introduction syllabusList={list.syllabusList} />
      </View>
      <View style={page}>
        <DatedLessonList
          {...list}
          renderHeading={(group) => <GroupHeading group={group} />}
          onSelect={scheduleChange}
          contentStyle={s.end}
        />
      </View>
      <View style={page}>
        <Gains syllabusList={list.syllabusList} />
      </View>
    </SwipeTabPager>
  )
}

/**
 * The descriptions borrow `listMargins` to line up with the headings above them. Fragments suffice
 * here, as no positions are measured.
 */
const Introduction = ({ syllabusList }: Pick<Props, 'syllabusList'>) => (
  <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} contentContainerStyle={s.end}>
    {syllabusList.map((group, at) => (
      <Fragment key={at}>
        <GroupHeading group={group} />
        <Text style={[listMargins, s.text]}>{group.course_desc}</Text>
      </Fragment>
    ))}
  </ScrollView>
)

function Gains({ syllabusList }: Pick<Props, 'syllabusList'>) {
  // Collects tags lesson by lesson, in syllabus order, without removing duplicates or filtering by
  // `visible` as LessonRow does. Two lessons that share a tag therefore list it twice, which is
  // why the entries below are keyed by index and not by name.
  const tags = syllabusList.flatMap(({ rcds }) => rcds).flatMap(({ video_obj }) => video_obj.tags)
  return (
    <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} contentContainerStyle={[listMargins, s.end]}>
      <CourseSectionTitle text="学习收获" hideTag style={s.gainsTitle} />
      {tags.map(({ name, desc }, at) => (
        <View key={at} style={[s.gain, at > 0 && s.divided]}>
          <View style={s.marked}>
            <View style={s.marker} />
            <Text style={s.gainName}>{name}</Text>
          </View>
          <Text style={s.text}>{textOf(desc)}</Text>
        </View>
      ))}
    </ScrollView>
  )
}

/**
 * `marked` shrinks to the name's width through `alignSelf`, so the marker, which reaches 4 past
 * each side, underlines just the text and not the full row. The marker is rendered before the name
 * and so lies behind it. `divided` is skipped for the first entry, which leaves lines only between
 * entries.
 */
const s = sheet({
  end: { paddingBottom: 200 },
  text: { fontSize: 28, lineHeight: 44, color: colors.textSecondary },
  gainsTitle: { marginTop: 32 },
  gain: { gap: 8, paddingVertical: 24 },
  divided: { borderTopWidth: 2, borderTopColor: colors.greyPale },
  marked: { alignSelf: 'flex-start' },
  marker: {
    position: 'absolute',
    left: -4,
    right: -4,
    bottom: 2,
    height: 16,
    borderRadius: 8,
    backgroundColor: '#FFE27A',
  },
  gainName: { fontSize: 30, lineHeight: 44, fontWeight: 'bold', color: courseColors.ink },
})
