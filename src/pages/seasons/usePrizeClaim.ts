import { useState } from 'react'
import type { AwardGroup } from '@/core/api'
import { claimableGroups, type Pass } from '@/core/rewards/seasons'
import { useClaim } from './useClaim'

type Options = {
  name: string
  request: (ids: number[]) => Promise<unknown>
  onClaimed?: (ids: number[]) => void
  /** Reloads the season. */
  reload: () => unknown
}

const idsOf = (groups: AwardGroup[]) => groups.map(({ id }) => id)

/** The claim of all claimable groups of a pass. `received` holds the groups that were sent, until `closeReceived`. */
export function usePrizeClaim(pass: Pass | undefined, { name, request, onClaimed, reload }: Options) {
  const [received, setReceived] = useState<AwardGroup[]>()
  /** The groups whose prizes have come. The season may fail to load again, and brings new records when it does load. */
  const [claimed, setClaimed] = useState<AwardGroup[]>([])
  const groups = pass ? claimableGroups(pass).filter((group) => !claimed.includes(group)) : []
  const { run, isBusy } = useClaim((sent: AwardGroup[]) => request(idsOf(sent)), {
    name,
    reload,
    onGranted: (_, sent) => {
      setClaimed([...claimed, ...sent])
      onClaimed?.(idsOf(sent))
    },
    onDone: (_, sent) => setReceived(sent),
  })
  return {
    hasClaimable: groups.length > 0,
    isBusy,
    claim: () => run(groups),
    received,
    closeReceived: () => setReceived(undefined),
  }
}
