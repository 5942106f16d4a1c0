import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { type ScrollView, View } from 'react-native'
import { useSensorsEnterPageTab, useSensorsPageTimeTab } from '@/analytics/pageHooks'
import { CheckUserCourse } from '@/components/check-user-course'
import { useTabBarHeight } from '@/components/hooks/systemBars'
import { LoadMoreScrollView } from '@/components/ui/paging/LoadMoreScrollView'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import type { TabKey } from '@/core/navigation'
import { openGradeDialog } from '@/core/ports/gradeDialog'
import { SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { updateHome, useHome } from './data'
import { useExposure } from './exposure'
import { GradeSetModal } from './GradeSetModal'
import { Header, useHeaderHeight } from './Header'
import { Greeting } from './popUps/Greeting'
import { Questionnaire } from './Questionnaire'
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
  const { modules, drawAll } = useDrawnModules()
  const presentedVideo = useHome('presentedVideo')
  const newUserOfferEnd = useHome('newUserOfferEnd')
  const isFocused = useIsFocused()
  const headerHeight = useHeaderHeight()
  const tabBarHeight = useTabBarHeight()
  const exposure = useExposure()
  const [today] = useState(() => dayText(new Date()))
  const [isSettingGrade, setIsSettingGrade] = useState(false)
  const isActive = isFocused && activePageKey === 'home'

  useHomeRefresh(activePageKey, today)
  useRankingLoadTime(modules.some(({ code }) => code === CODE.ranking))
  useSensorsEnterPageTab(activePageKey, 'home', 'homepage_ENTER')
  useSensorsPageTimeTab(activePageKey, 'home', 'homepage_STAY')
  useEffect(() => openGradeDialog.is(() => setIsSettingGrade(true)), [])

  return (
    <View style={[s.page, gradient('#FCFCFC, #F7F7F7')]}>
      <View style={[s.page, { marginBottom: tabBarHeight }]}>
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
            const Content = sections[code]
            const repeats = modules.slice(0, at).filter((earlier) => earlier.code === code).length
            return (
              <View
                key={`${code} ${repeats}`}
                style={s.section}
                onLayout={({ nativeEvent }) => exposure.onSection(code, nativeEvent.layout.height)}
              >
                {Content && <Content setKey={setKey} isActive={isActive} exposure={exposure} />}
              </View>
            )
          })}
        </LoadMoreScrollView>
      </View>
      <Header isActive={isActive} />
      <Questionnaire />
      <GradeSetModal
        show={isSettingGrade}
        close={() => setIsSettingGrade(false)}
        confirm={() => setIsSettingGrade(false)}
      />
      <Greeting today={today} exposure={exposure} />
      {presentedVideo && (
        <CheckUserCourse
          isShow={isFocused}
          hideFn={() => updateHome({ presentedVideo: null })}
          videoObj={presentedVideo}
          end_timestamp={newUserOfferEnd}
        />
      )}
      <HotUpdateDialog />
    </View>
  )
}

const s = sheet({
  page: { flex: 1 },
  // The game's icon reaches above the tab bar, into the end of the list.
  list: { paddingBottom: 58 },
  section: { marginHorizontal: SIDE_SPACE },
})
