import { get, post } from './endpoint'

/** The account's deletion. */
export const unsubscribeApi = {
  /** `flag` 1: it has been asked for. */
  getAuthUnsubscribe: get('auth/unsubscribe')<{ flag: number }>,
  postAuthUnsubscribe: post('auth/unsubscribe')<void, { unsubscribe_reason: string; declare: string }>,
}
