import { useState } from 'react'
import { type ScrollView, View } from 'react-native'
import { useSensorsEnterPageTab, useSensorsPageTimeTab } from '@/analytics/pageHooks'
import { useTabBarHeight } from '@/components/hooks/systemBars'
import { GradeSetModal } from '@/components/study-level/GradeSetModal'
import { LoadState, Spinner } from '@/components/ui/layout/LoadState'
import { LoadMoreScrollView } from '@/components/ui/paging/LoadMoreScrollView'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import { useToday } from '@/core/api/freshness'
import { useFreshQuery } from '@/core/api/useRequest'
import type { TabKey } from '@/core/navigation'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { useIsHeldBack } from './arrivals'
import { useExposure } from './exposure'
import { FreshData } from './FreshData'
import { Header, useHeaderHeight } from './Header'
import { Greeting } from './popUps/Greeting'
import { PickedLesson } from './popUps/PickedLesson'
import { Questionnaire } from './Questionnaire'
import { homeEntries } from './requests'
import { CODE, dayText } from './rules'
import { sections } from './sections'
import type { SectionProps } from './sections/Section'
import { useDrawnModules } from './useDrawnModules'
import { useHomeRefresh } from './useHomeRefresh'
import { useRankingLoadTime } from './useRankingLoadTime'

type Props = Pick<SectionProps, 'setKey'> & {
  activePageKey: TabKey
  /** Called at every scroll, so that the root page can turn the home's tab into a back-to-top button. */
  setHomeOutFirst: (isScrolled: boolean, list: ScrollView | null) => void
}

/** The first tab: a fixed header over the sections that the server has ordered for this user. */
export default function HomePage({ activePageKey, setKey, setHomeOutFirst }: Props) {
  const { modules, isWaiting, drawAll } = useDrawnModules()
  const isLogin = useAppSelector(selectIsLogin)
  const headerHeight = useHeaderHeight()
  const tabBarHeight = useTabBarHeight()
  const exposure = useExposure(activePageKey)
  const [isSettingGrade, setIsSettingGrade] = useState(false)
  // Visitors see the header alone.
  const layout = useFreshQuery(homeEntries.modules.query, { enabled: isLogin, firstWait: 2000 })
  const isLoaded = useHomeRefresh()

  useRankingLoadTime(modules.some(({ code }) => code === CODE.ranking))
  useSensorsEnterPageTab(activePageKey, 'home', 'homepage_ENTER')
  useSensorsPageTimeTab(activePageKey, 'home', 'homepage_STAY')

  return (
    <View style={[s.page, gradient('#FCFCFC, #F7F7F7')]}>
      <View style={[s.page, { marginBottom: tabBarHeight }]}>
        <LoadState request={layout}>
          {() => (
            <LoadMoreScrollView
              allLoaded
              contentStyle={[s.list, { paddingTop: headerHeight }]}
              outFirst={setHomeOutFirst}
              onScroll={({ nativeEvent }) => {
                drawAll()
                exposure.onScroll(nativeEvent.contentOffset.y)
              }}
              onLayout={({ nativeEvent }) => exposure.onList(nativeEvent.layout.height, headerHeight)}
            >
              {modules.map(({ code }, at) => {
                const repeats = modules.slice(0, at).filter((earlier) => earlier.code === code).length
                return <Place key={`${code} ${repeats}`} code={code} setKey={setKey} exposure={exposure} />
              })}
              {isWaiting && <Spinner />}
            </LoadMoreScrollView>
          )}
        </LoadState>
      </View>
      <Header exposure={exposure} onSetGrade={() => setIsSettingGrade(true)} />
      <Questionnaire />
      <GradeSetModal
        show={isSettingGrade}
        close={() => setIsSettingGrade(false)}
        confirm={() => setIsSettingGrade(false)}
      />
      <Greeting today={dayText(useToday())} exposure={exposure} />
      <PickedLesson />
      <HotUpdateDialog />
      {isLoaded && <FreshData />}
    </View>
  )
}

/** A section's place in the list. Without data it is empty. */
function Place({ code, setKey, exposure }: SectionProps & { code: number }) {
  const Content = sections[code]
  const isHeldBack = useIsHeldBack(code, exposure)
  return (
    <View style={s.section} onLayout={({ nativeEvent }) => exposure.onSection(code, nativeEvent.layout.height)}>
      {Content && !isHeldBack && <Content setKey={setKey} exposure={exposure} />}
    </View>
  )
}

const s = sheet({
  page: { flex: 1 },
  // The game's icon reaches above the tab bar, into the end of the list.
  list: { paddingBottom: 58 },
  section: { marginHorizontal: SIDE_SPACE },
})
