import type { PrizeItem } from '@/core/api'
import { isPhysical } from '@/core/rewards/prizes'

/** The props with which a `PrizeBox` shows this prize. */
export const prizeTile = (prize: PrizeItem) => ({
  isReal: isPhysical(prize),
  cnt: prize.count,
  name: prize.item_name,
  icon: prize.icon,
})
