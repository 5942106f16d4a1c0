import { cloneDeep } from 'es-toolkit/object/cloneDeep'
import { refuseLate } from '@/core/session/client'
import { onNewSession } from '@/core/session/secrets'
import { isRecent } from '@/core/utils/isRecent'

/** How long a response is shared, in ms. */
const SHARED_FOR = 5000

const responses = new Map<string, { path: string; sentAt: number; response: Promise<unknown> }>()

/** The server's data may have changed: the next request for this path, or for any, is sent. */
export function dropShared(path?: string) {
  for (const [key, entry] of responses) {
    if (path === undefined || entry.path === path) responses.delete(key)
  }
}

// No account sees another's data.
onNewSession(dropShared)

let isFresh = false

/** True while `withoutShared` sends its requests. */
export const isReload = () => isFresh

/** What `load` requests at once is sent, whatever is shared. For retries and other reloads. */
export async function withoutShared<Result>(load: () => Promise<Result>) {
  const outer = isFresh
  isFresh = true
  let result: Promise<Result>
  try {
    result = load()
  } finally {
    isFresh = outer
  }
  return await result
}

/**
 * Sends the request, or joins an equal one that was sent a moment ago. Everyone gets a copy of the response. A failure is
 * shared only while the request is under way. Never for a request that grants or spends something.
 */
export function shared<Body>(path: string, fields: object | undefined, request: () => Promise<Body>): Promise<Body> {
  if (!isFresh) refuseLate('withoutShared')
  const key = JSON.stringify([path, fields])
  const known = responses.get(key)
  if (known && !isFresh && isRecent(known.sentAt, SHARED_FOR)) return (known.response as Promise<Body>).then(cloneDeep)

  const response = request()
  const entry = { path, sentAt: Date.now(), response }
  responses.set(key, entry)
  response.catch(() => responses.get(key) === entry && responses.delete(key))
  return response.then(cloneDeep)
}
