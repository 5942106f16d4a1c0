import { accountState } from './accountState'
import { type Family, refuse } from './family'

const deletionOf = accountState(() => ({ isRequested: false }))

/** Account data and the endpoints called after every login. */
export const accountFamily: Family = {
  'GET home/basic_data': ({ account }) =>
    account ? { ...account.user, tvc: account.vip.tvc } : refuse(403, 40300, '请先登录'),
  'GET user/account': ({ account }) => account?.bindings ?? {},
  'POST auth/logout': () => ({}),
  'POST auth/activate/device': () => ({}),
  /** Whether the account's deletion was asked for. */
  'GET auth/unsubscribe': ({ account }) => ({ flag: account && deletionOf(account).isRequested ? 1 : 0 }),
  'POST auth/unsubscribe': ({ account }) => {
    if (account) deletionOf(account).isRequested = true
  },
}
