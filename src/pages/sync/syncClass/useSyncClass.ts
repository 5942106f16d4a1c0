import { useEffect, useState } from 'react'
import { syncLearnApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { useFocusedEffect } from '@/core/navigation'
import { deviceInfoApp } from '@/platform/device'
import { useCapabilityTest } from '../capabilityTest'
import { updateSyncClassList } from '../refreshers'
import { partAt } from '../tree'
import { useKeptRequest } from '../useKeptRequest'
import { useTree } from '../useTree'
import { configOf, partOf } from './rules'
import { usePosition } from './usePosition'

/** Loads the page's data, except the medals. */
export function useSyncClass() {
  const tree = useTree(2, { onFocus: true })
  const position = usePosition(tree.data)
  const units = tree.data?.units ?? []
  const unit = units[position.unit_index]
  const placed = partAt(units, position)

  const configs = useRequest(['config'], syncLearnApi.getConfig)
  const { summary, openTest } = useCapabilityTest(unit, tree.arrival)
  const part = useKeptRequest(placed?.part.id, tree.arrival, async (part_id) => {
    const { data } = await syncLearnApi.getSyncLearnPartInfoV2({ part_id, app_version: deviceInfoApp._version() })
    return data && partOf(data)
  })

  useEffect(() => updateSyncClassList.is(tree.reload), [tree.reload])

  // After each focus a spinner shows until the first response, so that the cards never show stale scores.
  const [isWaiting, setIsWaiting] = useState(true)
  const hasResponse = summary.isFresh || part.isFresh
  const isLoading = tree.isFetching || summary.isFetching || part.isFetching
  useFocusedEffect(() => setIsWaiting(true), [])
  useEffect(() => {
    if (!tree.isFetching && (hasResponse || !isLoading)) setIsWaiting(false)
  }, [tree.isFetching, tree.arrival, hasResponse, isLoading])

  const hasContent = tree.data !== undefined && (!unit || summary.data !== undefined || part.data !== undefined)
  const reload = () => {
    tree.reload()
    if (configs.hasFailed) configs.reload()
  }

  return {
    units,
    position,
    unit,
    partName: placed ? placed.part.name || placed.chapter.name : '',
    config: configOf(configs.data?.data?.configs),
    summary,
    openTest,
    part,
    /** For `LoadState`. */
    request: {
      data: hasContent && !isWaiting ? tree.data : undefined,
      isFetching: isWaiting || isLoading,
      hasFailed: !hasContent,
      reload,
    },
  }
}
