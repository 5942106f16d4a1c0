import { Fragment, useRef, useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import type { SyncTest, SyncUnit } from '@/core/api'
import { UNIT_TEST } from '@/core/learning/practiceKinds'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { DEVICE_REAL_HEIGHT } from '@/core/style/deviceMetrics'
import { SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { TestCard } from '../TestCard'
import { trackClick } from '../trackClick'
import { resumeAt, unitNameList } from '../tree'
import { trackListPress, type UnitList } from '../useUnitList'
import { ContinueTab } from './ContinueTab'
import { PartBlock } from './PartBlock'
import { chapterHeading } from './rules'

const TABS = ['开始学习', '复习测试']

/** Lets the last block scroll up to the top. */
const END_SPACE = { height: DEVICE_REAL_HEIGHT - scaleSize(480) }

const actionOf = (test: SyncTest) => (resumeAt(test) > 0 ? '继续测试' : '开始测试')

function openTest(test: SyncTest) {
  trackClick('同步列表页_单元测试', '同步答题页', test.id)
  trackListPress(actionOf(test), { 小节编号: test.id })
  navigate('webContentVideo', { name_id: test.id, do_type: UNIT_TEST, start_id: resumeAt(test) })
}

/** The shown unit's parts and tests, under the tabs that scroll to either. */
export function Timeline({ list, unit }: { list: UnitList; unit: SyncUnit }) {
  const { parts, unitIndex, lastStudied, attachList } = list
  const [tab, setTab] = useState(0)
  const testsTop = useRef(0)

  const pressTab = (index: number) => {
    trackListPress(`tab-${TABS[index]}`)
    list.scrollTo(index === 0 ? 0 : testsTop.current, true)
  }

  return (
    <>
      {unit.tests && (
        <View role="tablist" style={s.tabs}>
          {TABS.map((name, index) => (
            <Pressable
              key={name}
              role="tab"
              aria-selected={index === tab}
              onPress={() => pressTab(index)}
              style={[s.tab, index === tab && s.activeTab]}
            >
              <Text style={[s.tabText, index === tab && s.activeTabText]}>{name}</Text>
            </Pressable>
          ))}
        </View>
      )}
      <ScrollView
        ref={attachList}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={(event) => {
          list.onScroll(event)
          setTab(event.nativeEvent.contentOffset.y >= testsTop.current - scaleSize(10) ? 1 : 0)
        }}
        contentContainerStyle={s.content}
      >
        {parts.map((placed) => (
          <Fragment key={placed.part.id}>
            {placed.part_index === 0 && chapterHeading(placed.chapter) !== '' && (
              <Text role="heading" style={s.chapter}>
                {placed.chapter.name}
              </Text>
            )}
            <PartBlock
              unit={unit}
              placed={placed}
              isLastStudied={placed.part === lastStudied?.part}
              onLayout={(event) => list.onPartLayout(placed.part.id, event)}
            />
          </Fragment>
        ))}
        <View
          key={`tests ${unit.number}`}
          onLayout={({ nativeEvent }) => {
            testsTop.current = nativeEvent.layout.y
          }}
          style={s.tests}
        >
          {unit.tests?.map((test) => (
            <TestCard
              key={test.id}
              test={test}
              unitLabel={unitNameList[unitIndex + 1] ?? ''}
              title="复习测试"
              countLabel="题目数量"
              action={actionOf(test)}
              onPress={() => openTest(test)}
            />
          ))}
        </View>
        <View style={END_SPACE}>
          <MeadowFooter />
        </View>
      </ScrollView>
      {lastStudied && <ContinueTab onPress={list.continueLearning} />}
    </>
  )
}

const s = sheet({
  tabs: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 100, paddingHorizontal: SIDE_SPACE },
  tab: { justifyContent: 'center', height: 68, paddingHorizontal: 32, borderRadius: 34 },
  activeTab: { backgroundColor: '#FFE977' },
  tabText: { fontSize: 30, fontWeight: 'bold', color: colors.text, opacity: 0.38 },
  activeTabText: { opacity: 1 },
  content: { paddingHorizontal: SIDE_SPACE },
  chapter: { paddingTop: 12, paddingBottom: 20, fontSize: 30, fontWeight: 'bold', color: colors.textSecondary },
  tests: { gap: 32, paddingTop: 16 },
})
