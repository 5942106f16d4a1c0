/*
 * Shows the testing points of one unit and lets the user switch to another. The unit tree loads
 * first and yields the unit, whose number then keys the outline request. Choosing a unit in the
 * modal only sets an index; the new request follows from that.
 */
import { useEffect, useState } from 'react'
import { useSensorsPageTime } from '@/analytics/pageHooks'
import { LoadState } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { syncLearnApi } from '@/core/api'
import { joined, useRequest } from '@/core/api/useRequest'
import { termPosition, useBook } from '@/core/learning/useBook'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { numberOf } from '@/core/utils/safe'
import { dataOf } from '../dataOf'
import { trackUnitChooser } from '../trackClick'
import { findPart, startOfUnit, unitLabel } from '../tree'
import { UnitPartChooseModal } from '../UnitPartChooseModal'
import { UnitSwitchHeader } from '../UnitSwitchHeader'
import { useTree } from '../useTree'
import { OutlineBackdrop } from './OutlineBackdrop'
import { OutlinePanel } from './OutlinePanel'
import { outlineOf } from './rules'

export default function NewTestingPointsPage() {
  const { index, part_id } = useParams('newTestingPoints')
  const tree = useTree(1)
  const [chosenIndex, setChosenIndex] = useState<number>()
  const [isChoosing, setIsChoosing] = useState(false)
  const units = tree.data?.units ?? []
  // A unit chosen here wins over the route's index, and that over the unit holding part_id. With
  // none of them, -1 selects no unit and the outline request stays disabled.
  const unitIndex = chosenIndex ?? numberOf(index, findPart(units, part_id)?.unit_index ?? -1)
  const unit = units[unitIndex]

  // Without an index of its own the unit counts by position from 1, so the third unit, at 2, gives
  // 3.
  const fields = { ...termPosition(useBook()), unit_number: numberOf(unit?.index, unitIndex + 1) }
  const outline = useRequest(
    [syncLearnApi.getUnitTestingPoints, fields],
    async () => outlineOf(dataOf(await syncLearnApi.getUnitTestingPoints(fields))),
    {
      enabled: unit !== undefined,
    },
  )

  useSensorsPageTime('sync_exam_STAY')
  // The task counts as done on opening the page, whether or not the outline loads.
  useEffect(() => {
    completeTask('testingPointsViewed')
  }, [])

  return (
    <Screen backdrop={<OutlineBackdrop />}>
      <UnitSwitchHeader
        from="同步课堂详情页"
        leftBtnColor={colors.white}
        leftBtnBg={s.back}
        label={units.length > 0 ? unitLabel(unit) : undefined}
        labelColor={colors.white}
        onSwitch={() => {
          trackUnitChooser()
          setIsChoosing(true)
        }}
      />
      <LoadState
        request={joined({ tree, outline })}
        tone="dark"
        isEmpty={({ outline }) => outline.cards.length === 0}
        empty={null}
      >
        {({ outline }) => <OutlinePanel outline={outline} partId={part_id} />}
      </LoadState>
      {isChoosing && (
        <UnitPartChooseModal
          unitList={units}
          active={startOfUnit(unitIndex)}
          change={({ unit_index }) => {
            // The new index changes the request's fields, and so the outline that is shown.
            setChosenIndex(unit_index)
            setIsChoosing(false)
          }}
          close={() => setIsChoosing(false)}
        />
      )}
    </Screen>
  )
}

const s = sheet({ back: { backgroundColor: 'transparent' } })
