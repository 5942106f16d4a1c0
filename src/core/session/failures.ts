import type { AxiosError, AxiosRequestConfig, AxiosResponse } from 'axios'
import { sendSentryWithScope } from '@/core/crashReports'
import { ToastThrottle } from '@/core/ports/toast'
import { isRecent } from '@/core/utils/isRecent'
import { HOUR } from '@/core/utils/time'

/** The server's error codes that make the app retry or log out. */
export const ApiErrorCodes = {
  tokenExpired: [401001, 401003, 401005],
  loginInvalid: [40301, 40302, 40305],
  clockSkew: 400003,
  unreadable: 4000036,
}

/** A failure made by the client itself. Its message is a text for the user. */
export class ClientError extends Error {
  constructor(
    readonly code: number,
    message: string,
    more: { url?: string; response?: AxiosResponse } = {},
  ) {
    super(message)
    Object.assign(this, more)
  }
}

/** The request without its headers. */
export const requestRecord = ({ method, url, params, data }: AxiosRequestConfig = {}) => ({ method, url, params, data })

let reported = { since: 0, failures: new Set<string>() }

/**
 * Sends a crash report for a failed request. `record` holds the request and response details. A request that is repeated
 * in the background fails in the same way again and again, which is reported once an hour.
 */
export function reportRequest(title: string, record: object, isReLogin = false) {
  const details = JSON.stringify(record)
  if (!isRecent(reported.since, HOUR)) reported = { since: Date.now(), failures: new Set() }
  if (reported.failures.has(title + details)) return
  reported.failures.add(title + details)
  sendSentryWithScope(new Error(title), (scope) => {
    scope.setExtra('errMsg', details)
    if (isReLogin) scope.setTag('isReLogin', true)
  })
}

/**
 * Logs and reports an error of our own code in a request or in reading its response. The user only sees that loading has
 * failed, so nothing else would tell it from a bad network.
 */
export function reportMistake(failure: unknown) {
  if (!(failure instanceof TypeError || failure instanceof RangeError || failure instanceof ReferenceError)) return
  console.error(failure)
  sendSentryWithScope(failure)
}

export const isTimeout = ({ code }: AxiosError) => code === 'ECONNABORTED' || code === 'ETIMEDOUT'

/** Tells the user why a request got no response, by its error or by the `ClientError` that has taken its place. */
export function toastNoResponse(failure: AxiosError) {
  const { code, message } = failure
  if (code === 'ERR_NETWORK' || message === '网络不可用') ToastThrottle('您的网络断开了', 2500)
  else if (isTimeout(failure) || message === '请求超时') ToastThrottle('你的网络似乎出了一点问题，请稍后重试哦', 2500)
}

/** For a request that got no response: shows a toast or reports it, and returns the error for the caller. */
export function reportNoResponse(error: AxiosError) {
  if (!error.config?.isSilent) toastNoResponse(error)
  if (error.code === 'ERR_NETWORK') return new ClientError(-1, '网络不可用')
  reportRequest(isTimeout(error) ? '接口请求超时' : '接口响应数据为空', {
    message: error.message,
    code: error.code,
    ...requestRecord(error.config),
  })
  return error
}

/** Whether the server rejected the request itself, as opposed to failing or being overloaded. */
export const isRefusal = ({ response }: AxiosError) =>
  response !== undefined && [400, 401, 403, 404, 422].includes(response.status)
