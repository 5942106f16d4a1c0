import { syncLearnApi } from '@/core/api'
import { useNewAtVisit } from '@/core/api/useFirstOfVisit'
import { joined, useRequest } from '@/core/api/useRequest'
import { deviceInfoApp } from '@/platform/device'
import { useCapability } from '../capabilityTest'
import { dataOf } from '../dataOf'
import { partAt } from '../tree'
import { useTree } from '../useTree'
import { configOf, partOf } from './rules'
import { usePosition } from './usePosition'

/** The position in the book, and what the page shows of it. */
export function useSyncClass() {
  const tree = useTree(2)
  const position = usePosition(tree.data)
  const units = tree.data?.units ?? []
  const unit = units[position.unit_index]
  const placed = partAt(units, position)

  const config = useRequest([syncLearnApi.getConfig], async () =>
    configOf((await syncLearnApi.getConfig()).data?.configs),
  )
  const capability = useCapability(unit)
  const fields = { part_id: placed?.part.id, app_version: deviceInfoApp._version() }
  const part = useRequest(
    [syncLearnApi.getSyncLearnPartInfoV2, fields],
    async () => partOf(dataOf(await syncLearnApi.getSyncLearnPartInfoV2(fields))),
    {
      onFocus: true,
      enabled: placed !== undefined,
    },
  )

  return {
    units,
    position,
    unit,
    partName: placed ? placed.part.name || placed.chapter.name : '',
    part,
    /** What the page can't do without. */
    request: joined({ tree: useNewAtVisit(tree), config, capability: useNewAtVisit(capability) }),
  }
}
