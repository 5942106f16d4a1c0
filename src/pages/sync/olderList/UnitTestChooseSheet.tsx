/*
 * Offers the units and, under a heading of their own, the test papers in one sheet. It keeps no
 * state: a press on a tile hands the choice to the page, which also decides when to close the
 * sheet.
 */
import { Text } from 'react-native'
import { LoadRow } from '@/components/ui/layout/LoadState'
import type { SyncUnit, TestPaper } from '@/core/api'
import type { RequestState } from '@/core/api/useRequest'
import { hd } from '@/core/style/scaling'
import { sheet } from '@/core/style/sheet'
import { ChooserSheet } from '../ChooserSheet'
import { INK } from '../palette'
import { unitLabel } from '../tree'
import { UnitTile } from '../UnitTile'
import { paperName } from './rules'

/**
 * Shown when a paper's q_num is 0 or missing, so such a paper reads 20题.
 */
const USUAL_QUESTIONS = 20

/**
 * Units are passed by their position in unitList, not by their number; activeUnitIdx counts the
 * same way.
 */
type Props = {
  unitList: SyncUnit[]
  activeUnitIdx: number
  papers: RequestState<TestPaper[]>
  onUnit: (index: number) => void
  onPaper: (paper: TestPaper) => void
  close: () => void
}

/**
 * The units can be chosen while the papers load or after they failed, as only the lower section
 * waits for them.
 */
export const UnitTestChooseSheet = ({ unitList, activeUnitIdx, papers, onUnit, onPaper, close }: Props) => (
  <ChooserSheet title="选择单元" bottomSpace={hd(40, 100)} close={close}>
    {unitList.map((unit, index) => (
      <UnitTile
        key={unit.number}
        label={unitLabel(unit)}
        name={unit.name}
        isSelected={index === activeUnitIdx}
        selectedColor="#0090ff"
        onPress={() => onUnit(index)}
        style={s.tile}
      />
    ))}
    <Text role="heading" style={s.heading}>
      前往测验
    </Text>
    {!papers.data && <LoadRow isLoading={papers.isFetching} onRetry={papers.reload} />}
    {papers.data?.map((paper) => (
      <UnitTile
        key={paper.id}
        label={paperName(paper)}
        name={`${paper.q_num || USUAL_QUESTIONS}题`}
        onPress={() => onPaper(paper)}
        style={s.tile}
      />
    ))}
  </ChooserSheet>
)

const s = sheet({
  tile: { height: 120 },
  heading: { width: '100%', marginTop: 16, fontSize: 32, fontWeight: 'bold', color: INK },
})
