/*
 * Shows which question types the capability test of one unit contains, and starts that test. The
 * unit index begins with the route's value and can be changed in the chooser; the unit, its label
 * and the capability request all follow from it. The tree and the capability are joined into one
 * request, so the start button appears only when the joined data is there. A choice in the sheet
 * updates this page and the store together.
 */
import clipboard from '@lobehub/fluent-emoji-3d/assets/1f4cb.webp'
import ruler from '@lobehub/fluent-emoji-3d/assets/1f4d0.webp'
import { Image } from 'expo-image'
import ArrowRight from 'lucide-react-native/icons/arrow-right'
import { useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { useSensorsEnterPage } from '@/analytics/pageHooks'
import { LineIcon } from '@/components/ui/LineIcon'
import { LoadRow, LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { Mascot } from '@/components/ui/Mascot'
import { joined } from '@/core/api/useRequest'
import { useParams } from '@/core/navigation'
import { setUnitInfo, useAppDispatch } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { numberOf } from '@/core/utils/safe'
import { gradient } from '@/platform/gradient'
import { type Capability, openCapabilityTest, useCapability } from './capabilityTest'
import { INDIGO, INDIGO_TEXT, INK } from './palette'
import { TestReward } from './TestReward'
import { FIRST_UNIT, type Position, startOfUnit, unitLabel } from './tree'
import { UnitPartChooseModal } from './UnitPartChooseModal'
import { UnitSwitchHeader } from './UnitSwitchHeader'
import { NO_UNITS, useTree } from './useTree'

/**
 * Used for the screen, the lower end of the sky gradient and the notches. The notches look cut out
 * of the card only while they have the colour of the page behind it.
 */
const PAGE = '#f2f3f5'
/**
 * Built once when the module loads, so the number of notches is fixed from then on.
 */
const NOTCHES = Array.from({ length: hd(15, 29) }, (_, index) => index)

export default function AbilityTestPage() {
  const { index, star_num } = useParams('abilityTest')
  const dispatch = useAppDispatch()
  // The route's `index` is only the initial state; a later change of the parameter does not move
  // the selection.
  const [chosenIndex, setUnitIndex] = useState(numberOf(index))
  const [isChoosing, setIsChoosing] = useState(false)
  const tree = useTree(2)
  const units = tree.data?.units ?? []
  // An index with no unit falls back to 0, and `chosenIndex` itself is kept. Opened with index 7,
  // the page works with 0 while the list is still empty and moves to 7 as soon as that unit is
  // loaded.
  const unitIndex = units[chosenIndex] ? chosenIndex : 0
  const unit = units[unitIndex]
  const capability = useCapability(unit)
  // The keys given here are the field names in the joined data, which is why the code below reads
  // `loaded.capability`.
  const request = joined({ tree, capability })
  const loaded = request.data
  // `||` rather than `??`, so that an empty label is replaced too.
  const label = unitLabel(unit) || FIRST_UNIT
  useSensorsEnterPage('sync_ABILITY', { source: '新同步首页' })

  // The sheet is opened without `showPart`, so `position` is the start of the chosen unit. It is
  // also opened without `noLimit`, so a unit that already has a rating gives a toast there and
  // does not reach this function. The sheet does not hide itself after a choice, so that is done
  // here.
  const choose = (position: Position) => {
    setUnitIndex(position.unit_index)
    dispatch(setUnitInfo(position))
    setIsChoosing(false)
  }

  // The single retry row is used only for a failure without data; in every other case `LoadState`
  // decides what the card shows. The start button is tied to `loaded`, so `openCapabilityTest`
  // receives a capability that has arrived. The chooser marks `unitIndex` and not `chosenIndex`,
  // so the highlighted tile is the unit the page is showing, even after a fallback to 0.
  return (
    <Screen backgroundColor={PAGE} backdrop={<View style={[s.sky, gradient(`#D5DFFF, ${PAGE}`)]} />}>
      <UnitSwitchHeader
        leftBtnBg={s.back}
        prefix="已经学到："
        label={label}
        labelColor={INDIGO_TEXT}
        onSwitch={() => setIsChoosing(true)}
      />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={s.content}>
        <View style={s.scene}>
          <Image source={clipboard} style={[s.object, s.leaningLeft]} />
          <Mascot mood="thinking" size={hd(280, 460)} />
          <Image source={ruler} style={s.object} />
        </View>
        <View style={s.card}>
          {/* The mascot above is enough: a failure takes one row. */}
          {request.hasFailed && !loaded ? (
            <LoadRow isLoading={false} onRetry={request.reload} />
          ) : (
            <LoadState request={request} empty={NO_UNITS}>
              {({ capability: { questionTypes } }) => (
                <>
                  <Text role="heading" style={s.title}>
                    {label}能力检测
                  </Text>
                  <QuestionTypes types={questionTypes} />
                </>
              )}
            </LoadState>
          )}
          <View style={s.notches}>
            {NOTCHES.map((notch) => (
              <View key={notch} style={s.notch} />
            ))}
          </View>
        </View>
        {loaded && (
          <>
            <Pressable
              role="button"
              onPress={() => openCapabilityTest(unit, loaded.capability, star_num)}
              style={s.start}
            >
              <Text style={s.startText}>开始检测</Text>
              <LineIcon of={ArrowRight} size={36} strokeWidth={3} color={colors.white} />
            </Pressable>
            <TestReward stars={numberOf(star_num)} />
          </>
        )}
      </ScrollView>
      {isChoosing && (
        <UnitPartChooseModal
          unitList={units}
          active={startOfUnit(unitIndex)}
          change={choose}
          close={() => setIsChoosing(false)}
        />
      )}
    </Screen>
  )
}

/**
 * Any type other than 1 and 2 ends in the last branch and is shown as "判断题", so a new type needs
 * its own case before it.
 */
const kindOf = (type: number) =>
  type === 1
    ? { name: '选择题', color: '#40cbea' }
    : type === 2
      ? { name: '填空题', color: '#ff9428' }
      : { name: '判断题', color: '#5fc8a2' }

/**
 * `type` is the React key, so each type may occur only once in the list. The divider is a left
 * border on every column but the first: three types get two lines.
 */
const QuestionTypes = ({ types }: { types: Capability['questionTypes'] }) => (
  <View style={s.types}>
    {types.map(({ type, num }, index) => (
      <View key={type} style={[s.type, index > 0 && s.divided]}>
        <Text style={s.typeName}>{kindOf(type).name}</Text>
        <Text style={[s.unit, { color: kindOf(type).color }]}>
          <Text style={s.count}>{num}</Text>题
        </Text>
      </View>
    ))}
  </View>
)

/**
 * The notches are circles of 24 units placed 12 below the card's edge. `overflow: 'hidden'` on the
 * card cuts off the lower half of each, and the upper half remains as a bite in the edge. Their
 * absolute position keeps them out of the card's vertical centring. The card's `minHeight`
 * reserves room while the question types load, which limits how far the layout shifts when they
 * appear.
 */
const s = sheet({
  sky: { height: '60%' },
  back: { backgroundColor: colors.white },
  content: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: SIDE_SPACE, paddingTop: 48, paddingBottom: 160 },
  scene: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 32 },
  object: { width: hd(130, 220), height: hd(130, 220) },
  leaningLeft: { transform: [{ rotate: '-12deg' }] },
  card: {
    overflow: 'hidden',
    minHeight: hd(340, 460),
    justifyContent: 'center',
    paddingVertical: hd(56, 88),
    borderRadius: 28,
    backgroundColor: colors.card,
  },
  title: { fontSize: hd(40, 52), fontWeight: 'bold', color: INK, textAlign: 'center' },
  types: { flexDirection: 'row', minHeight: 110, marginTop: 44 },
  type: { flex: 1, alignItems: 'center', gap: 12 },
  divided: { borderLeftWidth: 2, borderColor: '#dee5f3' },
  typeName: { fontSize: hd(28, 34), color: colors.textSecondary },
  unit: { fontSize: 26 },
  count: { fontSize: hd(40, 60), fontWeight: 'bold' },
  notches: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: -12,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
  notch: { width: 24, height: 24, borderRadius: 12, backgroundColor: PAGE },
  start: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    width: '80%',
    height: 96,
    marginTop: 64,
    marginBottom: 24,
    borderRadius: 28,
    backgroundColor: INDIGO,
  },
  startText: { fontSize: 34, fontWeight: 'bold', color: colors.white },
})
