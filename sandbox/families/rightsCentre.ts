import { memberships } from '../content/memberships'
import type { Family } from '../family'

/** What the membership shops show. */
export const rightsCentreFamily: Family = {
  'GET rights_center/purchase_list': () => ({ purchase_list: memberships }),
}
