import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { StarRewardModal } from '@/components/rewards/StarRewardModal'
import { LoadRow, LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { INK } from '../palette'
import { findPart, type Position, partsOf, positionOf } from '../tree'
import { UnitPartChooseModal } from '../UnitPartChooseModal'
import { hasNoUnits, NO_UNITS } from '../useTree'
import { AnalysisSection } from './AnalysisSection'
import { CapabilityCard } from './CapabilityCard'
import { CompletionCard } from './CompletionCard'
import { MedalCard } from './MedalCard'
import { PartRow } from './PartRow'
import { QuestionSets } from './QuestionSets'
import { headerTitle, partRowText, selectedSet } from './rules'
import { TestLock } from './TestLock'
import { useMedals } from './useMedals'
import { moveTo } from './usePosition'
import { useSyncClass } from './useSyncClass'

export default function NewSyncClass() {
  const { units, position, unit, partName, config, summary, openTest, part, request } = useSyncClass()
  const content = part.data
  const medals = useMedals(content)
  const isFocused = useIsFocused()
  const [chooser, setChooser] = useState<'unit' | 'part'>()
  const [chosenType, setChosenType] = useState(0)
  useSensorsEnterPage('sync_ENTER_V2', { source: '首页' })

  const selected = content && selectedSet(content, chosenType)
  if (selected && selected.do_type !== chosenType) setChosenType(selected.do_type)
  const isTested = summary.data?.isTested ?? false
  const star_num = medals.claimedStars ?? config.stars

  const choose = (chosen: Position) => {
    moveTo(chosen)
    if (chooser === 'part') setChosenType(0)
    setChooser(undefined)
  }

  const practise = (do_type: number) => {
    if (content) navigate('webContentVideo', { name_id: content.id, do_type, part_name: partName, star_num })
  }

  const goToNextPart = () => {
    const next = findPart(units, content?.nextPartId)
    if (next) moveTo(positionOf(next))
  }

  return (
    <Screen
      header={{
        title: headerTitle(unit),
        showChangeIcon: units.length > 0,
        changeUnit: () => setChooser('unit'),
        from: '同步课堂列表页',
        leftBtnBg: s.back,
        textStyle: s.headerTitle,
      }}
      backgroundColor="#F2F4FB"
      backdrop={<View style={[s.sky, gradient('#D9E2FF, #F2F4FB')]} />}
    >
      <LoadState request={request} isEmpty={hasNoUnits} empty={NO_UNITS}>
        {() => (
          <>
            <CapabilityCard capability={summary.data} config={config} onTest={() => openTest(star_num)} />
            <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
              <Text role="heading" style={s.title}>
                {config.questionTitle}
              </Text>
              {unit && (
                <>
                  <TestLock isLocked={!isTested} onPress={() => openTest(star_num)} style={s.cards}>
                    <View style={[s.card, s.partCard]}>
                      <PartRow
                        text={isTested ? partRowText(unit, partName) : undefined}
                        part={content}
                        onChoose={partsOf(units, position.unit_index).length > 1 ? () => setChooser('part') : undefined}
                      />
                      {!content ? (
                        <LoadRow isLoading={part.isFetching} onRetry={part.reload} />
                      ) : selected ? (
                        <QuestionSets
                          part={content}
                          selected={selected}
                          onSelect={setChosenType}
                          onStart={part.isCurrent ? practise : undefined}
                          onRetry={part.hasFailed ? part.reload : undefined}
                        />
                      ) : (
                        <CompletionCard onNext={content.nextPartId === undefined ? undefined : goToNextPart} />
                      )}
                    </View>
                    <View style={[s.card, s.medalCard]}>
                      <MedalCard title={config.rewardTitle} {...medals} />
                    </View>
                  </TestLock>
                  {content && (
                    <AnalysisSection title={`${config.analysisTitle}「${partName || unit.name}」`} part={content} />
                  )}
                </>
              )}
            </ScrollView>
          </>
        )}
      </LoadState>
      <StarRewardModal isShow={medals.isRewardShown && isFocused} star_num={star_num} hideModal={medals.hideReward} />
      {chooser && (
        <UnitPartChooseModal
          noLimit
          unitList={units}
          active={position}
          showPart={chooser === 'part'}
          change={choose}
          close={() => setChooser(undefined)}
        />
      )}
    </Screen>
  )
}

const s = sheet({
  sky: { height: 700 },
  back: { backgroundColor: colors.white },
  headerTitle: { marginRight: 8, fontSize: 32 },
  content: { paddingHorizontal: SIDE_SPACE, paddingBottom: 300 },
  title: { marginTop: 12, marginBottom: 20, fontSize: 36, fontWeight: 'bold', color: INK },
  cards: { flexDirection: hd('column', 'row'), gap: 24 },
  card: { gap: 24, padding: 28, borderRadius: 32, backgroundColor: colors.card },
  partCard: hd({}, { flex: 1 }),
  medalCard: hd({}, { width: 500 }),
})
