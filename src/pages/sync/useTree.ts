import { syncLearnApi } from '@/core/api'
import { useRequest } from '@/core/api/useRequest'
import { termPosition, useBook } from '@/core/learning/useBook'
import { dataOf } from './dataOf'
import { type Tree, treeOf } from './tree'

const trees = { 1: syncLearnApi.getSyncLearnList, 2: syncLearnApi.getUnits }

/** The units of the child's book. They are reloaded at each return, because every practice moves the last position. */
export function useTree(version: keyof typeof trees) {
  const book = termPosition(useBook())
  const load = trees[version]
  return useRequest([load, book], async () => treeOf(dataOf(await load(book))), { onFocus: true })
}

export const hasNoUnits = ({ units }: Tree) => units.length === 0
export const NO_UNITS = '这本教材的同步内容还在准备中'
