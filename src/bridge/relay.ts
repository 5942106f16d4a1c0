import type { AxiosResponse } from 'axios'
import { apiClient } from '@/core/api/http'
import { ClientError } from '@/core/session/failures'

/** An API request that a page sends through the app. Any other fields are echoed in the reply. */
export type BridgeRequestState = {
  type?: string
  url?: string
  params?: Record<string, unknown>
  key?: string
  needString?: unknown
}

const isMethod = (type: unknown): type is 'get' | 'post' | 'put' => ['get', 'post', 'put'].includes(type as string)

/** Only a relative API path: no host, no dot segments, no white space or control characters (URL parsers drop them). */
const isApiPath = (path: string) => !/[^!-\uffff]|\s|^\w+:|\/\/|\\|%2e|(^|\/)\.\.?([/#]|$)/i.test(path)

/** Sends a page's request, signed as the user. Rejects like the HTTP client, also for an invalid method or path. */
export async function relayed({ type, url, params }: BridgeRequestState): Promise<unknown> {
  const [path = '', ...query] = typeof url === 'string' ? url.split('?') : []
  if (!isMethod(type) || !path || !isApiPath(path)) throw new ClientError(400, '请求无效')
  // The signature covers the query only where it is given apart from the path.
  const inQuery = Object.fromEntries(new URLSearchParams(query.join('?')))
  const request = type === 'get' ? { params: { ...inQuery, ...params } } : { params: inQuery, data: { ...params } }
  return (await apiClient.request({ method: type, url: path, ...request })).data
}

/** The response body of a failed request, if it has one. */
export function answerIn(failure: unknown) {
  const { data, response } = (failure ?? {}) as Partial<AxiosResponse> & { response?: AxiosResponse }
  return data ?? response?.data
}

/**
 * The part of a failure that a page may see: the response's status and body, or the client error's code and message.
 */
export function failureIn(failure: unknown) {
  if (failure instanceof Error) return { code: (failure as Error & { code?: unknown }).code, message: failure.message }
  const { status, data } = (failure ?? {}) as Partial<AxiosResponse>
  return { status, data }
}
