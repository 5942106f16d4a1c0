import { useState } from 'react'
import { useOneAtATime } from '@/components/hooks/useOneAtATime'
import type { AwardGroup } from '@/core/api'
import { claimableGroups, type Pass } from '@/core/rewards/seasons'
import { sendClaim } from './sendClaim'

type Options = {
  request: (ids: number[]) => Promise<unknown>
  onClaimed?: (ids: number[]) => void
  /** Called when the user closes the list of received prizes. */
  reload: () => void
}

/** The claim of all claimable groups of a pass. `received` holds the groups that were sent, until `closeReceived`. */
export function usePrizeClaim(pass: Pass | undefined, { request, onClaimed, reload }: Options) {
  const [, run] = useOneAtATime()
  const [received, setReceived] = useState<AwardGroup[]>()
  // The season record lists these as claimable until its reload has succeeded.
  const [claimedIds, setClaimedIds] = useState<number[]>([])
  const groups = pass ? claimableGroups(pass).filter(({ id }) => !claimedIds.includes(id)) : []

  const claim = () =>
    run(async () => {
      const ids = groups.map(({ id }) => id)
      if (!(await sendClaim(() => request(ids)))) return
      setClaimedIds([...claimedIds, ...ids])
      setReceived(groups)
      onClaimed?.(ids)
    })

  const closeReceived = () => {
    setReceived(undefined)
    reload()
  }

  return { hasClaimable: groups.length > 0, claim, received, closeReceived }
}
