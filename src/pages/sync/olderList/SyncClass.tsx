/*
 * Shows a unit's summary above its parts and tests, with a sheet to switch units or open a test
 * paper. The tree feeds useUnitList, which holds the current unit, the last studied part and the
 * scrolling. The current unit's number keys the summary request, while the papers depend on the
 * book alone. The summary's level colours both the backdrop and the panel.
 */
import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { useSensorsEnterPage, useSensorsPageTime, useZhugeEnterPage } from '@/analytics/pageHooks'
import { sensorsTrackEnd, sensorsTrackStart } from '@/analytics/sensors'
import { LoadRow, LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { type SyncTest, type SyncUnit, syncLearnApi, type TestPaper } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { UNIT_TEST } from '@/core/learning/practiceKinds'
import { termPosition, useBook } from '@/core/learning/useBook'
import { navigate } from '@/core/navigation'
import { whenIdle } from '@/core/navigation/whenIdle'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { listOf } from '@/core/utils/safe'
import { dataOf } from '../dataOf'
import { TestCard } from '../TestCard'
import { trackClick, trackUnitChooser } from '../trackClick'
import { FIRST_UNIT, resumeAt, unitLabel } from '../tree'
import { UnitSwitchHeader } from '../UnitSwitchHeader'
import { hasNoUnits, NO_UNITS, useTree } from '../useTree'
import { type UnitList, useUnitList } from '../useUnitList'
import { ContinueButton } from './ContinueButton'
import { PartCard } from './PartCard'
import { paperName, summaryOf } from './rules'
import { LevelBackground, UnitSummaryPanel, useLevelColors } from './UnitSummaryPanel'
import { UnitTestChooseSheet } from './UnitTestChooseSheet'

/**
 * Made once, so that shown stays the same object between renders while no summary is there, and
 * the effect depending on it does not run again.
 */
const NO_SUMMARY = summaryOf()
const TEST_PAGE = 'webview测验页'

/** Lets the last block scroll up to the top. */
const END_SPACE = { paddingBottom: DEVICE_REAL_HEIGHT - scaleSize(700) }

/** The unit list of the older sync class. No route shows it; the gallery does. */
export function SyncClass() {
  const book = termPosition(useBook())
  const tree = useTree(1)
  const list = useUnitList(tree.data)
  const { units, unit, unitIndex } = list
  const [isChoosing, setIsChoosing] = useState(false)

  // The 0 stands in only while there is no unit, when the request is disabled.
  const fields = { ...book, unit_number: unit?.number ?? 0 }
  const summary = useRequest(
    [syncLearnApi.getUnitSummary, fields],
    async () => summaryOf(dataOf(await syncLearnApi.getUnitSummary(fields))),
    {
      onFocus: true,
      enabled: unit !== undefined,
    },
  )
  // Keyed by the book without a unit, so switching units leaves the papers as they are.
  const papers = useRequest([syncLearnApi.getTestList, book], async () =>
    listOf(dataOf(await syncLearnApi.getTestList(book)).papers),
  )
  // The backdrop and the tracking can work with the placeholder. The panel below takes
  // summary.data itself, so it never shows placeholder figures.
  const shown = summary.data ?? NO_SUMMARY
  const levelColors = useLevelColors(shown.level)

  // Tracking names the unit last studied, not the one on display, and the first unit as long as no
  // such label exists.
  const lastUnitName = unitLabel(units[list.lastIndex]) || FIRST_UNIT
  useSensorsEnterPage('sync_ENTER', { unit_name: lastUnitName })
  useSensorsPageTime('sync_STAY')
  useZhugeEnterPage('同步学-进入列表', { 同步学单元: lastUnitName })
  useEffect(() => sensorsTrackStart('sync_LOADTIME'), [])
  // The load time ends only when a summary with a level is shown; an empty level does not end it.
  // What whenIdle returns becomes the effect's cleanup.
  useEffect(() => (shown.level ? whenIdle(() => sensorsTrackEnd('sync_LOADTIME')) : undefined), [shown])

  // Choosing the current unit again is not tracked, but it still goes to showUnit and closes the
  // sheet.
  const chooseUnit = (index: number) => {
    if (index !== unitIndex) trackClick('同步列表页_单元切换')
    list.showUnit(index)
    setIsChoosing(false)
  }

  // A paper starts as a new test from 0, unlike a unit test, which openTest may resume.
  const openPaper = (paper: TestPaper) => {
    trackClick(`同步列表页_${paperName(paper)}`, TEST_PAGE)
    navigate('webContentVideo', { name_id: paper.id, do_type: paper.type, new_test: true, start_id: 0 })
    setIsChoosing(false)
  }

  // The parts appear as soon as the tree is there. The summary has its own loading row with a
  // retry, so its failure leaves the parts usable.
  return (
    <Screen backgroundColor="#F7F7F7" backdrop={<LevelBackground summary={shown} levelColors={levelColors} />}>
      <UnitSwitchHeader
        isCenter
        text="同步课堂"
        from="同步课堂列表页"
        leftBtnBg={s.back}
        label={unitLabel(unit) || FIRST_UNIT}
        onSwitch={() => {
          trackUnitChooser()
          setIsChoosing(true)
        }}
      />
      <LoadState request={tree} isEmpty={hasNoUnits} empty={NO_UNITS}>
        {() => (
          <>
            {summary.data ? (
              <UnitSummaryPanel summary={summary.data} levelColors={levelColors} isLoading={summary.isFetching} />
            ) : (
              <LoadRow isLoading={summary.isFetching} onRetry={summary.reload} />
            )}
            {unit && <Parts list={list} unit={unit} />}
          </>
        )}
      </LoadState>
      {isChoosing && (
        <UnitTestChooseSheet
          unitList={units}
          activeUnitIdx={unitIndex}
          papers={papers}
          onUnit={chooseUnit}
          onPaper={openPaper}
          close={() => setIsChoosing(false)}
        />
      )}
    </Screen>
  )
}

/**
 * A finished test opens its report. An unfinished one opens the test page at the place resumeAt
 * works out from the test.
 */
function openTest(test: SyncTest, { name }: SyncUnit) {
  const params = { name_id: test.id, do_type: UNIT_TEST, unit_name: name }
  trackClick('同步列表页_单元测验', TEST_PAGE)
  if (test.is_finished) navigate('syncTestReport', params)
  else navigate('webContentVideo', { ...params, new_test: true, start_id: resumeAt(test) })
}

/**
 * The last studied part is recognised by object identity, so lastStudied must hold the very object
 * from parts; a copy with the same id would not be marked. Cards report their layout under the
 * part's id, and the list receives the scroll view through attachList. The continue button appears
 * only if there is a last studied part.
 */
function Parts({ list, unit }: { list: UnitList; unit: SyncUnit }) {
  const { parts, lastStudied, attachList } = list
  return (
    <View style={s.body}>
      <ScrollView
        ref={attachList}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={list.onScroll}
        contentContainerStyle={[s.content, END_SPACE]}
      >
        {parts.map((placed) => (
          <PartCard
            key={placed.part.id}
            unit={unit}
            placed={placed}
            isLastStudied={placed.part === lastStudied?.part}
            onLayout={(event) => list.onPartLayout(placed.part.id, event)}
          />
        ))}
        {unit.tests?.map((test) => (
          <View key={test.id} style={s.test}>
            <TestCard
              test={test}
              unitLabel={unitLabel(unit)}
              title="单元测验"
              countLabel="题目"
              action={test.is_finished ? '查看报告' : '去测验'}
              onPress={() => openTest(test, unit)}
            />
          </View>
        ))}
      </ScrollView>
      {lastStudied && <ContinueButton onPress={list.continueLearning} />}
    </View>
  )
}

/**
 * The content wraps in rows, so a test at full width takes a line of its own below the cards.
 */
const s = sheet({
  back: { backgroundColor: 'transparent' },
  body: { flex: 1 },
  content: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 24,
    paddingHorizontal: SIDE_SPACE,
  },
  test: { width: '100%' },
})
