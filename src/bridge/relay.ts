import type { AxiosResponse } from 'axios'
import { get, post, put } from '@/core/api/http'

/** What a page asks the API for through the app. Other fields travel back with the reply. */
export type BridgeRequestState = {
  type?: string
  url?: string
  params?: Record<string, unknown>
  key?: string
  needString?: unknown
}

const methods = { get, post, put }

/** An API path and nothing else: no other host, no way up, and no white space, which URL parsers trim or drop. */
const isApiPath = (url: unknown): url is string =>
  typeof url === 'string' && !/^[^?]*\s|^\w+:|\/\/|[\\\t\r\n]|%2e|(^|\/)\.\.?(\/|$|\?)/i.test(url)

/** Asks the API in the user's name. Undefined for what is no request; a failure is that of the HTTP client. */
export function relayed({ type, url, params }: BridgeRequestState) {
  const ask = Object.hasOwn(methods, type ?? '') ? methods[type as keyof typeof methods] : undefined
  return ask && isApiPath(url) ? ask<unknown>(url, { ...params }) : undefined
}

/** The server's own words within a failure, where it said any. */
export function answerIn(failure: unknown) {
  const { data, response } = (failure ?? {}) as Partial<AxiosResponse> & { response?: AxiosResponse }
  return data ?? response?.data
}

/** A failure as a page may read it: the server's refusal, or the client's own reason. */
export function failureIn(failure: unknown) {
  if (failure instanceof Error) return { code: (failure as Error & { code?: unknown }).code, message: failure.message }
  const { status, data } = (failure ?? {}) as Partial<AxiosResponse>
  return { status, data }
}
