import type { AxiosResponse } from 'axios'
import { get, post, put } from '@/core/api/http'

/** An API request that a page sends through the app. Any other fields are echoed in the reply. */
export type BridgeRequestState = {
  type?: string
  url?: string
  params?: Record<string, unknown>
  key?: string
  needString?: unknown
}

const methods = { get, post, put }

/** Only a relative API path: no host, no dot segments, no white space or control characters (URL parsers drop them). */
const isApiPath = (url: unknown): url is string =>
  typeof url === 'string' && !/^[^?]*(\s|[^!-\uffff])|^\w+:|\/\/|[\\\t\r\n]|%2e|(^|\/)\.\.?([/?#]|$)/i.test(url)

/**
 * Sends a page's request, signed as the user. Undefined for an invalid method or path; rejects like the HTTP client.
 */
export function relayed({ type, url, params }: BridgeRequestState) {
  const ask = Object.hasOwn(methods, type ?? '') ? methods[type as keyof typeof methods] : undefined
  return ask && isApiPath(url) ? ask<unknown>(url, { ...params }) : undefined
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
