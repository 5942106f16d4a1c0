/*
 * Puts the sync class page together and owns the state its cards share. `useSyncClass` supplies
 * the units, the position and the part's data, and `useMedals` the exchange of medals. Choosing a
 * unit or part goes through `moveTo`, after which the page renders from the new position. The set
 * to practise is worked out in each render from the part's data and `chosenType`. A start then
 * opens the practice page with that type and the current star figure.
 */
import { useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { StarRewardModal } from '@/components/rewards/StarRewardModal'
import { LoadRow, LoadState } from '@/components/ui/layout/LoadState'
import { MeadowFooter } from '@/components/ui/layout/MeadowFooter'
import { Screen } from '@/components/ui/layout/Screen'
import { navigate } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { gradient } from '@/platform/gradient'
import { openCapabilityTest } from '../capabilityTest'
import { INK } from '../palette'
import { findPart, type Position, partsOf, positionOf } from '../tree'
import { UnitPartChooseModal } from '../UnitPartChooseModal'
import { NO_UNITS } from '../useTree'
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
  const { units, position, unit, partName, part, request } = useSyncClass()
  const medals = useMedals()
  // Undefined keeps the dialog closed. The header sets 'unit' and the part row 'part'; the one
  // dialog serves both and `showPart` tells it which.
  const [chooser, setChooser] = useState<'unit' | 'part'>()
  // 0 stands for no choice yet: `selectedSet` then takes the set in progress, or else the first
  // one.
  const [chosenType, setChosenType] = useState(0)
  useSensorsEnterPage('sync_ENTER_V2', { source: '首页' })

  // Undefined in two cases, when the data is absent and when the part has no set left. The JSX
  // below therefore tests `part.data` first; in the other order a loading part would show the
  // completion card.
  const selected = part.data && selectedSet(part.data, chosenType)
  // Setting state while rendering makes React render again at once. It settles after one round: 0
  // becomes 1101, say, and `selectedSet` then returns 1101 for 1101. From then on the selection
  // stays put even if another set becomes the one in progress, as long as the part offers it.
  if (selected && selected.do_type !== chosenType) setChosenType(selected.do_type)

  const choose = (chosen: Position) => {
    moveTo(chosen)
    // Clears the choice so that the new part opens on its own default. Moving by unit or by
    // `goToNextPart` keeps the type, which stays selected if the new part offers it.
    if (chooser === 'part') setChosenType(0)
    setChooser(undefined)
  }

  const goToNextPart = () => {
    // An id that matches no part leaves the position as it is.
    const next = findPart(units, part.data?.nextPartId)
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
      edges={['top']}
      backgroundColor="#F2F4FB"
      backdrop={<View style={[s.sky, gradient('#D9E2FF, #F2F4FB')]} />}
    >
      <LoadState request={request} empty={NO_UNITS}>
        {({ config, capability }) => {
          // After a claim the claimed figure takes the place of the configured one. `??` also lets
          // a claimed 0 count, which `||` would not.
          const star_num = medals.claimedStars ?? config.stars
          const openTest = () => openCapabilityTest(unit, capability, star_num)
          // `QuestionSets` is rendered just when `part.data` exists, so the id is set by the time
          // this runs; the `?.` is there for the type checker.
          const practise = (do_type: number) =>
            navigate('webContentVideo', { name_id: part.data?.id, do_type, part_name: partName, star_num })
          // The capability card stands above the scroll view and stays in place while the rest
          // scrolls. `AnalysisSection` is outside `TestLock`, so it is readable before the test.
          return (
            <>
              <CapabilityCard capability={capability} config={config} onTest={openTest} />
              <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
                <Text role="heading" style={s.title}>
                  {config.questionTitle}
                </Text>
                <TestLock isLocked={!capability.isTested} onPress={openTest} style={s.cards}>
                  <View style={[s.card, s.partCard]}>
                    <PartRow
                      text={unit && capability.isTested ? partRowText(unit, partName) : undefined}
                      part={part.data}
                      onChoose={partsOf(units, position.unit_index).length > 1 ? () => setChooser('part') : undefined}
                    />
                    {!part.data ? (
                      <LoadRow isLoading={part.isFetching} onRetry={part.reload} />
                    ) : selected ? (
                      <QuestionSets part={part.data} selected={selected} onSelect={setChosenType} onStart={practise} />
                    ) : (
                      <CompletionCard onNext={part.data.nextPartId === undefined ? undefined : goToNextPart} />
                    )}
                  </View>
                  <View style={[s.card, s.medalCard]}>
                    <MedalCard title={config.rewardTitle} {...medals} />
                  </View>
                </TestLock>
                {part.data && (
                  <AnalysisSection title={`${config.analysisTitle}「${partName || unit?.name}」`} part={part.data} />
                )}
                <MeadowFooter minHeight={300} />
              </ScrollView>
            </>
          )
        }}
      </LoadState>
      <StarRewardModal
        isShow={medals.isRewardShown}
        star_num={medals.claimedStars ?? 0}
        hideModal={medals.hideReward}
      />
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

/**
 * The pairs given to `hd` switch the two cards between a column and a row. In the row the medal
 * card is 500 wide and the part card fills the rest.
 */
const s = sheet({
  sky: { height: 700 },
  back: { backgroundColor: colors.white },
  headerTitle: { marginRight: 8, fontSize: 32 },
  content: { flexGrow: 1, paddingHorizontal: SIDE_SPACE },
  title: { marginTop: 12, marginBottom: 20, fontSize: 36, fontWeight: 'bold', color: INK },
  cards: { flexDirection: hd('column', 'row'), gap: 24 },
  card: { gap: 24, padding: 28, borderRadius: 32, backgroundColor: colors.card },
  partCard: hd({}, { flex: 1 }),
  medalCard: hd({}, { width: 500 }),
})
