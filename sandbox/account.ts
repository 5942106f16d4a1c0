import { accountOf, accountState } from './accountState'
import type { Family } from './family'

const deletionOf = accountState(() => ({ isRequested: false }))

/** Account data and the endpoints called after every login. */
export const accountFamily: Family = {
  'GET home/basic_data': (call) => {
    const { user, vip } = accountOf(call)
    return { ...user, tvc: vip.tvc }
  },
  'GET user/account': ({ account }) => account?.bindings ?? {},
  'POST auth/logout': () => ({}),
  'POST auth/activate/device': () => ({}),
  /** Whether the account's deletion was asked for. */
  'GET auth/unsubscribe': ({ account }) => ({ flag: account && deletionOf(account).isRequested ? 1 : 0 }),
  'POST auth/unsubscribe': ({ account }) => {
    if (account) deletionOf(account).isRequested = true
  },
}
