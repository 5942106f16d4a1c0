import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { BugVipCoinModal } from '@/components/bug-vip-modal'
import type { RankInfo } from '@/core/api'
import { type ParamsOf, useParams } from '@/core/navigation'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { CourseVideoPlayer } from '@/player/course/CourseVideoPlayer'
import { CourseSectionTitle } from '../CourseSectionTitle'
import { LessonChip } from '../LessonChip'
import { LessonStrip } from '../LessonStrip'
import { PlayerScreen } from '../PlayerScreen'
import { PracticeSection } from '../PracticeSection'
import { useTabsInView } from '../useTabsInView'
import { badgesOf } from './rules'
import { TopicPracticeCard } from './TopicPracticeCard'
import { TopicTabs } from './TopicTabs'
import { UnlockBar } from './UnlockBar'
import { useTopicCourse } from './useTopicCourse'
import { VideoRankOverlay } from './VideoRankOverlay'

/** A topic course. `navigate` may return to this screen with another pack, which starts afresh. */
export default function AdvanceClass2Page() {
  const params = useParams('advanceClass2')
  const packId = numberOf(params.course_pack_id, -1)
  return <TopicCourse key={packId} packId={packId} params={params} />
}

function TopicCourse({ packId, params }: { packId: number; params: ParamsOf<'advanceClass2'> }) {
  const { request, index, lesson, unlocking, ...topic } = useTopicCourse(packId, params)
  const catalogue = request.data
  const { pack, lessons = [] } = catalogue ?? {}
  const isFocused = useIsFocused()
  const [isPlaying, setIsPlaying] = useState(false)
  const [rankInfo, setRankInfo] = useState<RankInfo>()
  const { page, place, showTabs } = useTabsInView()

  // The lesson may end again below its points, which count up only once: they stay until they are closed.
  const showRank = (earned?: RankInfo) => setRankInfo((shown) => shown ?? earned)
  const closeRank = () => {
    setRankInfo(undefined)
    request.reload()
  }

  const overlay = (
    <>
      {lessons.length > 0 && !pack?.is_buy && (
        <UnlockBar
          suitInfo={topic.suitInfo}
          freeUntil={topic.freeUntil}
          isPaying={unlocking.isPaying}
          unlock={unlocking.unlock}
        />
      )}
      <BugVipCoinModal {...unlocking.upsell} />
      <VideoRankOverlay rankInfo={rankInfo} onClose={closeRank} />
    </>
  )

  return (
    <PlayerScreen request={request} overlay={overlay}>
      <ScrollView ref={page} bounces={false} showsVerticalScrollIndicator={false}>
        <CourseVideoPlayer {...topic.player} setIsPlaying={setIsPlaying} videoFinished={showRank} />
        <CourseSectionTitle
          text="知识点列表"
          redixText={`（${index + 1}/${lessons.length}）`}
          hideTag
          style={s.title}
        />
        <LessonStrip
          lessons={lessons}
          selected={index}
          isFocused={isFocused}
          onSelect={topic.changeLesson}
          renderLesson={(one, at) => (
            <LessonChip
              text={`${at + 1}.${one.video_obj.name}`}
              isSelected={at === index}
              isWatched={one.is_zsd_finish}
              isPlaying={isPlaying}
              badges={badgesOf(one, pack?.last_learning_video)}
            />
          )}
          contentStyle={s.strip}
        />
        <PracticeSection lesson={lesson}>
          <TopicPracticeCard lesson={lesson} isOpen={topic.isOpen} onPress={topic.practise} />
        </PracticeSection>
        {catalogue && (
          <View onLayout={({ nativeEvent }) => place(nativeEvent.layout.y)}>
            <TopicTabs catalogue={catalogue} lesson={lesson} groupSize={topic.groupSize} onPress={showTabs} />
          </View>
        )}
      </ScrollView>
    </PlayerScreen>
  )
}

const s = sheet({
  title: { marginTop: 32, marginHorizontal: SIDE_SPACE },
  strip: { gap: 20, paddingTop: 28, paddingHorizontal: SIDE_SPACE },
})
