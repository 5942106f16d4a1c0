import { useState } from 'react'
import { View } from 'react-native'
import { SwipeTabPager } from '@/components/ui/paging/SwipeTabPager'
import { sheet } from '@/core/style/sheet'
import type { Lesson, LessonGroup, PackCatalogue } from '../catalogue'
import { GroupHeading } from '../GroupHeading'
import { LessonRow } from '../LessonRow'
import { TabHeader } from '../TabHeader'
import { TopicIntro } from './TopicIntro'

const TITLES = ['专题介绍', '视频目录']
const SWIPE = 50

type Props = {
  catalogue: PackCatalogue
  lesson: Lesson
  groupSize: number
  /** Called when a title is pressed. */
  onPress: () => void
}

export function TopicTabs({ catalogue: { pack, lessons, syllabusList }, lesson, groupSize, onPress }: Props) {
  const [active, setActive] = useState(0)
  const open = (next: number) => {
    setActive(next)
    onPress()
  }
  return (
    <>
      <TabHeader titles={TITLES} active={active} onChange={open} />
      <SwipeTabPager
        titleList={TITLES}
        activeIndex={active}
        onActiveChange={setActive}
        swipeThreshold={SWIPE}
        turnDistance={SWIPE - 1}
        slidesToActive
      >
        <TopicIntro lesson={lesson} groupSize={groupSize} lessons={lessons} />
        <TopicSyllabusList syllabusList={syllabusList} isBuy={Boolean(pack.is_buy)} currentDay={lesson.unlockTime} />
      </SwipeTabPager>
    </>
  )
}

type ListProps = { syllabusList: LessonGroup[]; isBuy: boolean; currentDay: string }

const TopicSyllabusList = ({ syllabusList, isBuy, currentDay }: ListProps) => (
  <View style={s.list}>
    {syllabusList.map((group, groupAt) => (
      <View key={groupAt}>
        <GroupHeading group={group} />
        {group.rcds.map((lesson, at) => (
          <LessonRow key={at} lesson={lesson} isOpen={isBuy} isCurrent={lesson.unlockTime === currentDay} />
        ))}
      </View>
    ))}
  </View>
)

const s = sheet({ list: { paddingTop: 32, paddingBottom: 240 } })
