import { useEffect, useState } from 'react'
import { useSensorsPageTime } from '@/analytics/pageHooks'
import { LoadFailure } from '@/components/ui/layout/LoadState'
import { Screen } from '@/components/ui/layout/Screen'
import { syncLearnApi } from '@/core/api'
import { termPosition, useBook } from '@/core/learning/useBook'
import { useParams } from '@/core/navigation'
import { colors } from '@/core/style/colors'
import { sheet } from '@/core/style/sheet'
import { completeTask } from '@/core/user/completeTask'
import { numberOf } from '@/core/utils/safe'
import { trackUnitChooser } from '../trackClick'
import { findPart, startOfUnit, unitLabel } from '../tree'
import { UnitPartChooseModal } from '../UnitPartChooseModal'
import { UnitSwitchHeader } from '../UnitSwitchHeader'
import { useKeptRequest } from '../useKeptRequest'
import { useTree } from '../useTree'
import { OutlineBackdrop } from './OutlineBackdrop'
import { OutlinePanel } from './OutlinePanel'
import { outlineOf } from './rules'

export default function NewTestingPointsPage() {
  const { index, part_id } = useParams('newTestingPoints')
  const book = termPosition(useBook())
  const tree = useTree(1)
  const [chosenIndex, setChosenIndex] = useState<number>()
  const [isChoosing, setIsChoosing] = useState(false)
  const units = tree.data?.units ?? []
  const unitIndex = chosenIndex ?? numberOf(index, findPart(units, part_id)?.unit_index ?? -1)
  const unit = units[unitIndex]

  const unit_number = numberOf(unit?.index, unitIndex + 1)
  const outline = useKeptRequest(unit && { ...book, unit_number }, tree.arrival, async (fields) => {
    const { data } = await syncLearnApi.getUnitTestingPoints(fields)
    return data && outlineOf(data)
  })
  const failed = tree.data ? outline.hasFailed && !outline.isCurrent && outline : tree.hasFailed && tree

  useSensorsPageTime('sync_exam_STAY')
  useEffect(() => {
    completeTask('testingPointsViewed')
  }, [])

  return (
    <Screen backdrop={<OutlineBackdrop />}>
      <UnitSwitchHeader
        from="同步课堂详情页"
        leftBtnColor={colors.white}
        leftBtnBg={s.back}
        label={unitLabel(unit)}
        labelColor={colors.white}
        onSwitch={() => {
          trackUnitChooser()
          setIsChoosing(true)
        }}
      />
      {failed ? (
        <LoadFailure onRetry={failed.reload} />
      ) : (
        outline.data && outline.data.cards.length > 0 && <OutlinePanel outline={outline.data} partId={part_id} />
      )}
      {isChoosing && (
        <UnitPartChooseModal
          unitList={units}
          active={startOfUnit(unitIndex)}
          change={({ unit_index }) => {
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
