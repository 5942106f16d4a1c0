import { isPlainObject } from 'es-toolkit/predicate/isPlainObject'
import { queryClient, reload, request } from '@/core/api/cache'
import { ClientError } from '@/core/session/failures'
import { currentSession, isCurrent } from '@/core/session/secrets'

/**
 * A part of the account: an entry of the shared cache whose responses are also put into the store, by `keep`. A response
 * without that data counts as none: `isWhole` tells. One that a newer request has overtaken is dropped, and so is
 * another account's.
 */
export function accountPart<Body extends object>(
  name: string,
  load: () => Promise<Body>,
  keep: (body: Body) => void,
  isWhole: (body: Body) => boolean = () => true,
) {
  const queryKey = ['account', name]
  const queryFn = async ({ signal }: { signal: AbortSignal }) => {
    const session = currentSession()
    const body = await request(queryKey, load)
    if (!isPlainObject(body) || !isWhole(body)) throw new ClientError(-1, '没有收到账号信息')
    if (isCurrent(session) && !signal.aborted) keep(body)
    return body
  }
  const entry = { queryKey, queryFn }
  return {
    ...entry,
    isLoaded: () => queryClient.getQueryData(queryKey) !== undefined,
    /** Requests it again, and resolves to whether it has arrived for the account that is logged in. */
    reload: async () => {
      const session = currentSession()
      return (await reload(entry)) && isCurrent(session)
    },
  }
}
