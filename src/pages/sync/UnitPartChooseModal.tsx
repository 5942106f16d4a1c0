import type { SyncUnit } from '@/core/api'
import { ToastCustom } from '@/core/ports/toast'
import { hd } from '@/core/style/scaling'
import { ChooserSheet } from './ChooserSheet'
import { PartTile } from './PartTile'
import { isAt, type Position, partsOf, positionOf, startOfUnit, unitLabel } from './tree'
import { UnitTile } from './UnitTile'

type Props = {
  unitList: SyncUnit[]
  active: Position
  /** Lists the parts of the active unit instead of the units. */
  showPart?: boolean
  /** Units that already have a rating can be chosen too. */
  noLimit?: boolean
  /** Gets the chosen part, or the first part of the chosen unit. The caller hides the sheet. */
  change: (position: Position) => void
  close: () => void
}

export function UnitPartChooseModal({ unitList, active, showPart, noLimit, change, close }: Props) {
  const chooseUnit = (unit: SyncUnit, index: number) => {
    if (unit.summary?.level && !noLimit) ToastCustom('您已经完成了本单元能力预测！', 2000)
    else change(startOfUnit(index))
  }

  return (
    <ChooserSheet title={showPart ? '选择章节' : '选择单元'} bottomSpace={hd(20, 80)} close={close}>
      {showPart
        ? partsOf(unitList, active.unit_index).map((placed) => (
            <PartTile
              key={placed.runningNumber}
              text={`${placed.runningNumber}.${placed.name}`}
              status={placed.part.score?.status}
              isSelected={isAt(placed, active)}
              onPress={() => change(positionOf(placed))}
            />
          ))
        : unitList.map((unit, index) => (
            <UnitTile
              key={unit.number}
              label={unitLabel(unit)}
              name={unit.name}
              level={unit.summary?.level}
              isSelected={index === active.unit_index}
              onPress={() => chooseUnit(unit, index)}
            />
          ))}
    </ChooserSheet>
  )
}
