import { useState } from 'react'
import { useRequest } from '@/core/api/useRequest'
import { useSession } from '@/core/session/useSession'

/**
 * Loads the record of a subject (a unit, a part), again whenever `version` changes, and keeps the previous record on
 * screen until a new one has come. Without a subject nothing is requested. A response without a record is a failure.
 */
export function useKeptRequest<Subject, Data>(
  subject: Subject | undefined,
  version: unknown,
  load: (subject: Subject) => Promise<Data | undefined>,
) {
  const session = useSession()
  const key = JSON.stringify([session, subject])
  const request = useRequest(
    [key, version],
    async () => ({ key, session, record: subject === undefined ? undefined : await load(subject) }),
    { enabled: subject !== undefined },
  )
  const response = request.data
  const [kept, setKept] = useState(response)
  if (response?.record && response !== kept) setKept(response)

  return {
    data: kept?.session === session ? kept.record : undefined,
    /** The record belongs to the present subject. */
    isCurrent: kept?.key === key,
    /** The newest request has brought a record. */
    isFresh: Boolean(response?.record),
    isFetching: request.isFetching,
    hasFailed: request.hasFailed || (!request.isFetching && response !== undefined && !response.record),
    reload: request.reload,
  }
}
