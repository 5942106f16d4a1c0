import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useZhugeEnterPage } from '@/analytics/pageHooks'
import { LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { updateOlderSyncClassList } from '@/core/learning/lists'
import { navigate, useFocusedEffect, useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { deviceInfoApp } from '@/platform/device'
import type { LoadedPart } from '../partContent'
import { trackClick } from '../trackClick'
import { usePartPage } from '../usePartPage'
import { KeyVideos } from './KeyVideos'
import { PracticeCentre } from './PracticeCentre'
import { RedoDialog } from './RedoDialog'
import { FIRST_SET, type PracticeSet } from './rules'
import { TestingPointCard } from './TestingPointCard'
import { useLearnedDuration } from './useLearnedDuration'

export default function SyncClassInfoPage() {
  const { part_id } = useParams('syncClassInfo')
  const { request, part, pause, ...videos } = usePartPage({
    part_id,
    app_version: deviceInfoApp._version(),
    onLoaded: updateOlderSyncClassList,
  })
  const video = part?.videos[videos.selected]

  useLearnedDuration(part?.part_id)
  useZhugeEnterPage('同步课堂-进入小节', { 小节名: part?.name ?? '' })
  useFocusedEffect(() => {
    completeTask('partOpened')
  }, [])

  return (
    <Screen
      header={video ? undefined : { title: part?.name, isCenter: true, textColor: '#000' }}
      barStyle={video ? 'light-content' : 'dark-content'}
      edges={video ? [] : ['top']}
      backgroundColor={colors.page}
    >
      {part && video && <KeyVideos {...videos} part={part} video={video} />}
      <LoadState request={request}>{(loaded) => <Exercises part={loaded.part} pauseVideo={pause} />}</LoadState>
    </Screen>
  )
}

function Exercises({ part, pauseVideo }: { part: LoadedPart; pauseVideo: () => void }) {
  const { chapter_name, unit_name } = useParams('syncClassInfo')
  const [redoType, setRedoType] = useState<number>()
  const names = { chapter_name, part_name: part.name || chapter_name || unit_name }

  const practise = (do_type?: number) => {
    setRedoType(undefined)
    pauseVideo()
    navigate('webContentVideo', { name_id: part.name_id, do_type, ...names })
  }

  const pressSet = ({ do_type, name, isDone }: PracticeSet) => {
    if (isDone) setRedoType(do_type)
    else practise(do_type)
    trackClick(`同步详情页_${name}`, `同步课堂_${name}`)
  }

  const fixMistakes = () => {
    trackClick('同步详情页_订正错题', '错题订正练习页')
    navigate('webContentVideo', { name_id: part.part_id, wrong_types: 'all', do_type: FIRST_SET, ...names })
  }

  const openReport = () => {
    setRedoType(undefined)
    trackClick('同步详情页_查看结果', '同步练习结算页')
    navigate('syncPractiseReport', { name_id: part.part_id, do_type: redoType ?? FIRST_SET })
  }

  const openOutline = () => {
    navigate('newTestingPoints', { part_id: part.part_id })
    trackClick('同步详情页_考点大纲', '考点大纲')
  }

  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
      <View style={s.columns}>
        {part.testing_points.length > 0 && <TestingPointCard points={part.testing_points} onOutline={openOutline} />}
        <PracticeCentre progress={part.exercise_progress} onSet={pressSet} onFix={fixMistakes} />
      </View>
      <MeadowFooter minHeight={24} />
      <RedoDialog
        isShow={redoType !== undefined}
        onReport={openReport}
        onRedo={() => practise(redoType)}
        onClose={() => setRedoType(undefined)}
      />
    </ScrollView>
  )
}

const s = sheet({
  content: { flexGrow: 1, paddingHorizontal: SIDE_SPACE, paddingTop: hd(24, 48) },
  columns: { flexDirection: hd('column', 'row'), gap: hd(24, 40) },
})
