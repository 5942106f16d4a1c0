/*
 * Shows the mock tests of the current book in three sections and leads each tap to the login, the
 * membership offer, the test or its report. The unit list, scores and statistics are joined into
 * one request, and `sectionsOf` turns them into cards. `LoadState` gets that request, and the
 * cards reach `open` again when tapped.
 */
import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { TabSectionList } from '@/components/tab-section-list'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { ScrollTitleBarNew } from '@/components/ui/paging/ScrollTitleBarNew'
import type { TitleBarProps } from '@/components/ui/paging/SwipeTabPager'
import { mockTestApi } from '@/core/api'
import { joined, useCachedRequest } from '@/core/api/useRequest'
import { useTermTests } from '@/core/learning/mockTests'
import { useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { goLogin } from '@/core/session/goLogin'
import { selectIsLogin, useAppSelector } from '@/core/store'
import { DEVICE_WIDTH } from '@/core/style/deviceMetrics'
import { hd, scaleSize } from '@/core/style/scaling'
import { offerMembership, useIsMember } from '@/core/user/useIsMember'
import testReport01 from '../../assets/testReport01.svg'
import tag2 from '../../assets/unitlist/tag2.svg'
import { RestartReportModal, useRestartOrReport } from '../RestartReportModal'
import { useListTheme } from '../useListTheme'
import { type MockTest, sectionsOf } from './rules'
import { TestSection } from './TestSection'

/**
 * Labels are matched to tests by position, so this order must stay that of `sectionsOf`: units,
 * mid-term, final.
 */
const unitNameList = ['单元测验', '期中测验', '期末测验']
/**
 * One entry for each section, like the list above. The labels themselves reach the bar through
 * `SectionTitleBar`.
 */
const NO_SUBTITLES = ['', '', '']

/** The tests of the three sections, once all their cache entries are there. */
function useSections() {
  const { publisher, term } = useBook()
  const isMember = useIsMember()
  const statistics = useCachedRequest(mockTestApi.getStatistics, { publisher, term })
  const request = joined({ ...useTermTests(), statistics })

  // Runs on render, outside the requests, so a change of membership updates the locks without a
  // new fetch.
  const toSections = ({ units, scores, statistics }: NonNullable<typeof request.data>) => {
    const lists = { units: units?.unit_list, scores: scores?.test_highest_score, statistics: statistics?.stat_list }
    return sectionsOf(lists, term, isMember)
  }
  // The state of the joined request is kept and only its data replaced; until there is data, no
  // cards are built.
  return { ...request, data: request.data && toSections(request.data) }
}

/**
 * Serves both a first attempt and a restart chosen in the modal.
 */
const start = ({ evaluate_id, unit_num }: MockTest) =>
  navigate('webContent', { test: true, evaluate_id, unitid: unit_num })

export default function MockTestPage() {
  const isLogin = useAppSelector(selectIsLogin)
  const { background, tabColors } = useListTheme(testReport01)
  const sections = useSections()
  const { ask, choice } = useRestartOrReport<MockTest>({
    restart: start,
    report: ({ evaluate_id, unit_num }) => navigate('unitTestReport', { evaluate_id, unit_num, reView: true }),
  })

  // The order matters. A guest is sent to the login even for a locked test, and a locked test
  // leads to the membership offer even if it was taken before. Only an open test that was taken
  // asks whether to restart or see the report.
  const open = (test: MockTest) => {
    if (!isLogin) goLogin('全真模拟考')
    else if (test.isLocked) offerMembership(() => navigate('payCenter', { 来源: '单元模拟考' }))
    else if (test.isTaken) ask(test)
    else start(test)
  }

  return (
    <Screen
      header={{ title: '单元模拟考', isCenter: true }}
      backdrop={<Image source={background} contentPosition="top" style={StyleSheet.absoluteFill} />}
    >
      <LoadState request={sections}>
        {(tests) => (
          <TabSectionList
            titleWidth={DEVICE_WIDTH / 3}
            verticlePadding={0}
            barColor="transparent"
            activeColor={tabColors.activeColor}
            inactiveColor="#a6a5ad"
            titleList={NO_SUBTITLES}
            Titlebar={SectionTitleBar}
          >
            {unitNameList.map((label, index) => (
              <TestSection key={label} label={label} tests={tests[index] ?? []} onOpen={open} />
            ))}
          </TabSectionList>
        )}
      </LoadState>
      <RestartReportModal {...choice} />
    </Screen>
  )
}

/**
 * Defined outside the page so that its identity is stable: a component created during render would
 * be a new type each time, and React would remount the bar.
 */
const SectionTitleBar = (props: TitleBarProps) => (
  <ScrollTitleBarNew
    {...props}
    unitNameList={unitNameList}
    notShowLine
    tagImage={tag2}
    barHeight={scaleSize(hd(70, 80))}
  />
)
