import { useEffectEvent, useState } from 'react'
import { type SyncUnitTree, syncLearnApi } from '@/core/api'
import { queryClient } from '@/core/api/cache'
import { type RequestState, useCachedRequest } from '@/core/api/useRequest'
import { termPosition, useBook } from '@/core/learning/useBook'
import { useFocusedEffect } from '@/core/navigation'
import { type Tree, treeOf } from './tree'

const trees = { 1: syncLearnApi.getSyncLearnList, 2: syncLearnApi.getUnits }

// A refetch that brings an equal tree must still be a new body: the screens reload their summaries on it.
for (const { path } of Object.values(trees)) queryClient.setQueryDefaults([path], { structuralSharing: false })

type Body = { data?: SyncUnitTree }

type TreeRequest = RequestState<Tree> & {
  /** Changes with each response. */
  arrival: number
}

/**
 * The cached tree of the child's book. With `onFocus` it is refetched on each focus, and what the cache held before
 * the screen opened is not shown: its last-studied position may be out of date.
 */
export function useTree(version: keyof typeof trees, { onFocus = false } = {}): TreeRequest {
  const position = termPosition(useBook())
  const { data: body, isFetching, hasFailed, reload } = useCachedRequest(trees[version], position)
  const [taken, setTaken] = useState<{ body?: Body; tree?: Tree; arrival: number }>({
    body: onFocus ? body : undefined,
    arrival: 0,
  })
  if (body !== taken.body) {
    // A response without a tree keeps the last one. No body at all means another book or account.
    const tree = body?.data ? treeOf(body.data) : body === undefined ? undefined : taken.tree
    setTaken({ body, tree, arrival: taken.arrival + 1 })
  }

  const refetch = useEffectEvent(() => {
    if (onFocus) reload()
  })
  useFocusedEffect(() => refetch(), [])

  const { tree, arrival } = taken
  const isLoading = isFetching || (arrival === 0 && !hasFailed)
  return { data: tree, arrival, isFetching: isLoading, hasFailed: !isLoading && (hasFailed || !tree), reload }
}

export const hasNoUnits = ({ units }: Tree) => units.length === 0
export const NO_UNITS = '这本教材的同步内容还在准备中'
