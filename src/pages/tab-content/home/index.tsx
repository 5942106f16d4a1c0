import { useEffect, useState } from 'react'
import { type ScrollView, StyleSheet, View } from 'react-native'
import { useSensorsEnterPageTab, useSensorsPageTimeTab } from '@/analytics/pageHooks'
import { useTabBarHeight } from '@/components/hooks/systemBars'
import { LoadMoreScrollView } from '@/components/ui/paging/LoadMoreScrollView'
import { HotUpdateDialog } from '@/components/update/HotUpdateDialog'
import type { TabKey } from '@/core/navigation'
import { openGradeDialog } from '@/core/ports/gradeDialog'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { useHome } from './data'
import { useExposure } from './exposure'
import { GradeSetModal } from './GradeSetModal'
import { HEADER_HEIGHT, Header } from './Header'
import { Questionnaire } from './Questionnaire'
import { inOrder } from './rules'
import type { SectionProps } from './Section'
import { sections } from './sections'
import { useLoading, useOfferDot, useRanking } from './useHomeRefresh'

type Props = SectionProps & {
  activePageKey: TabKey
  /** Told at every scroll: whether the list is away from its top, and the list. */
  setHomeOutFirst: (isOut: boolean, list: ScrollView | null) => void
}

/** The first tab: below a fixed header the sections that the server has ordered for this child. */
export default function HomePage({ activePageKey, setKey, setHomeOutFirst }: Props) {
  const modules = inOrder(useHome('modules'))
  const tabBarHeight = useTabBarHeight()
  const sight = useExposure()
  const [isSettingGrade, setIsSettingGrade] = useState(false)

  useLoading(activePageKey)
  useOfferDot()
  useRanking()
  useSensorsEnterPageTab(activePageKey, 'home', 'homepage_ENTER')
  useSensorsPageTimeTab(activePageKey, 'home', 'homepage_STAY')
  useEffect(() => openGradeDialog.is(() => setIsSettingGrade(true)), [])

  return (
    <View style={[s.page, gradient('#FCFCFC, #F7F7F7')]}>
      <View style={[s.page, { marginBottom: tabBarHeight }]}>
        <LoadMoreScrollView
          allLoaded
          contentStyle={plain.list}
          outFirst={setHomeOutFirst}
          onScroll={({ nativeEvent }) => sight.onScroll(nativeEvent.contentOffset.y)}
          onLayout={({ nativeEvent }) => sight.onResize(nativeEvent.layout.height)}
        >
          {modules.map(({ code }, at) => {
            const Content = sections[code]
            return (
              <View
                key={`${code} ${at}`}
                style={s.section}
                onLayout={({ nativeEvent }) => sight.onPlace(code, nativeEvent.layout)}
              >
                {Content && <Content setKey={setKey} />}
              </View>
            )
          })}
        </LoadMoreScrollView>
      </View>
      <Header />
      <Questionnaire />
      <GradeSetModal
        show={isSettingGrade}
        close={() => setIsSettingGrade(false)}
        confirm={() => setIsSettingGrade(false)}
      />
      <HotUpdateDialog />
    </View>
  )
}

// The game's icon reaches above the tab bar, into the end of the list.
const plain = StyleSheet.create({ list: { paddingTop: HEADER_HEIGHT, paddingBottom: scaleSize(58) } })
const s = sheet({ page: { flex: 1 }, section: { marginHorizontal: SIDE_SPACE } })
