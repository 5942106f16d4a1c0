import { get, post } from './endpoint'

/** Account deletion. */
export const unsubscribeApi = {
  /** `flag` is 1 once deletion has been requested. */
  getAuthUnsubscribe: get('auth/unsubscribe')<{ flag: number }>,
  postAuthUnsubscribe: post('auth/unsubscribe')<void, { unsubscribe_reason: string; declare: string }>,
}
