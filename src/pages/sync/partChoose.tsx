/*
 * Lets the user choose a unit and one of its parts in two columns. Taps change only the local
 * `selected` position; the store gets it on confirm, just before the page closes, so going back by
 * other means leaves the stored choice as it was. `Columns` holds no selection of its own: it
 * draws the position it is given and hands each new one up through `onSelect`.
 */
import { useRef, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { PillButton } from '@/components/ui/controls/PillButton'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import type { SyncUnit } from '@/core/api'
import { back, useIsOnTop } from '@/core/navigation'
import { selectUnitInfo, setUnitInfo, useAppDispatch, useAppSelector } from '@/core/store'
import { colors } from '@/core/style/colors'
import { hd, SIDE_SPACE, scaleSize } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { PartTile } from './PartTile'
import { INDIGO } from './palette'
import { isAt, type Position, partsOf, positionOf, startOfUnit, unitLabel } from './tree'
import { UnitTile } from './UnitTile'
import { hasNoUnits, NO_UNITS, useTree } from './useTree'

const PAGE = '#f1f2f5'
/**
 * The tile style, the scroll offset and the pointer all use this height and `GAP`, so change them
 * here and not in the styles.
 */
const TILE_HEIGHT = hd(100, 176)
const GAP = 24

export default function PartChoosePage() {
  const dispatch = useAppDispatch()
  const isOnTop = useIsOnTop()
  // The stored position is only the starting value: later changes in the store do not move the
  // selection.
  const [selected, setSelected] = useState(useAppSelector(selectUnitInfo))
  const tree = useTree(2)

  const confirm = () => {
    // A second tap while the page is closing must not get through, or `back()` would run twice and
    // could close the screen below as well.
    if (!isOnTop()) return
    dispatch(setUnitInfo(selected))
    back()
  }

  return (
    <Screen
      backgroundColor={PAGE}
      header={{ title: '章节选择', isCenter: true, textColor: '#000', leftBtnBg: s.white }}
    >
      <LoadState request={tree} isEmpty={hasNoUnits} empty={NO_UNITS}>
        {({ units }) => <Columns units={units} selected={selected} onSelect={setSelected} />}
      </LoadState>
      <PillButton text="确认" kind="outlined" color={INDIGO} onPress={confirm} style={s.confirm} />
    </Screen>
  )
}

type ColumnsProps = { units: SyncUnit[]; selected: Position; onSelect: (position: Position) => void }

/**
 * Offset of a tile from the first one, in scaled units: index 2 lies two heights and two gaps
 * down. The column's top padding is not included.
 */
const topOf = (unit: number) => unit * (scaleSize(TILE_HEIGHT) + scaleSize(GAP))

/** The units, and the parts of the selected one. Each column scrolls by itself, so that both selections stay in view. */
function Columns({ units, selected, onSelect }: ColumnsProps) {
  // As the key of the parts list, this index remounts that column when the unit changes, so the
  // new parts start from the top. A tap on the unit already selected is ignored, because
  // `startOfUnit` would replace the part chosen in it.
  const { unit_index } = selected
  const list = useRef<ScrollView>(null)
  // Scrolls to the tile before the selected one, so that the selected tile is second from the top.
  // Index 0 would give a negative offset, hence the lower limit of 0. It runs when the content
  // size is known, since before that there is nothing to scroll.
  const showSelected = () => list.current?.scrollTo({ y: Math.max(topOf(unit_index - 1), 0), animated: false })
  // An index without a unit gets a fixed offset above the first tile's. The style below adds half
  // a tile less 10, half the pointer's own height, which centres it on the tile.
  const pointerTop = units[unit_index] ? topOf(unit_index) : -scaleSize(56)
  return (
    <View style={s.columns}>
      <ScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        onContentSizeChange={showSelected}
        style={s.units}
        contentContainerStyle={s.unitsContent}
      >
        <View style={s.column}>
          {units.map((unit, index) => (
            <UnitTile
              key={unit.number}
              label={unitLabel(unit)}
              name={unit.name}
              level={unit.summary?.level}
              isSelected={index === unit_index}
              onPress={() => index !== unit_index && onSelect(startOfUnit(index))}
              style={s.unit}
            />
          ))}
        </View>
        <View>
          <View style={s.rail}>
            <View style={s.dashes} />
          </View>
          <View style={[s.pointer, { top: pointerTop + scaleSize(TILE_HEIGHT / 2 - 10) }]} />
        </View>
      </ScrollView>
      <ScrollView
        key={unit_index}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[s.column, s.partsContent]}
      >
        {partsOf(units, unit_index).map((placed) => (
          <PartTile
            key={placed.runningNumber}
            text={placed.label}
            status={placed.part.score?.status}
            isSelected={isAt(placed, selected)}
            onPress={() => onSelect(positionOf(placed))}
            style={[s.part, s.white]}
          />
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * The pointer's `left` of -9 plus half its width of 20 puts its centre at 1, the middle of the
 * rail, which is 2 wide. Change these three together.
 */
const s = sheet({
  white: { backgroundColor: colors.white },
  columns: { flex: 1, flexDirection: 'row', paddingHorizontal: hd(24, SIDE_SPACE) },
  units: { flexGrow: 0, flexShrink: 0 },
  unitsContent: { flexDirection: 'row', gap: 20, paddingTop: 28, paddingBottom: 40, paddingRight: 20 },
  partsContent: { paddingTop: 28, paddingBottom: 40 },
  column: { gap: GAP },
  unit: { width: hd(200, 360), height: TILE_HEIGHT, gap: 0, borderRadius: 20, backgroundColor: colors.mist },
  // iOS dashes only a border that is equal on all sides, so the rail shows one edge of a dashed box.
  rail: { flex: 1, overflow: 'hidden', width: 2 },
  dashes: { flex: 1, width: 20, borderWidth: 2, borderStyle: 'dashed', borderColor: '#bfcbf9' },
  pointer: {
    position: 'absolute',
    left: -9,
    width: 20,
    height: 20,
    borderRadius: 4,
    backgroundColor: INDIGO,
    transform: [{ rotate: '45deg' }],
  },
  part: { width: '100%', height: hd(160, 200), borderRadius: 24 },
  confirm: { marginHorizontal: SIDE_SPACE, marginTop: 24, marginBottom: 48, borderWidth: 4, borderRadius: 28 },
})
