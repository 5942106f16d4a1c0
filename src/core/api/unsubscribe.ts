import { get, post } from './endpoint'

/** The account's deletion. */
export const unsubscribeApi = {
  /** `flag` 1: it has been asked for. */
  getAuthUnsubscribe: get<{ flag: number }>('auth/unsubscribe'),
  postAuthUnsubscribe: post<void, { unsubscribe_reason: string; declare: string }>('auth/unsubscribe'),
}
