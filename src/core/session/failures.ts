import type { AxiosError, AxiosRequestConfig, AxiosResponse } from 'axios'
import { sendSentryWithScope } from '@/core/crashReports'
import { ToastThrottle } from '@/core/toast'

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

/** Reports a failed request under a title, with what was asked and answered. */
export function reportRequest(title: string, record: object, isReLogin = false) {
  sendSentryWithScope(new Error(title), (scope) => {
    scope.setExtra('errMsg', JSON.stringify(record))
    if (isReLogin) scope.setTag('isReLogin', true)
  })
}

export const isTimeout = ({ code }: AxiosError) => code === 'ECONNABORTED' || code === 'ETIMEDOUT'

/** No server answered: tells the user or the reports, and gives the failure that the caller gets. */
export function unanswered(error: AxiosError) {
  if (error.code === 'ERR_NETWORK') {
    ToastThrottle('您的网络断开了', 2500)
    return new ClientError(-1, '网络不可用')
  }
  if (isTimeout(error)) ToastThrottle('你的网络似乎出了一点问题，请稍后重试哦', 2500)
  reportRequest(isTimeout(error) ? '接口请求超时' : '接口响应数据为空', {
    message: error.message,
    code: error.code,
    ...requestRecord(error.config),
  })
  return error
}

/** A server that is out of reach, fails or is too busy has refused nothing, nor has one that was never asked. */
export function isRefusal(error: unknown) {
  const { response } = error as AxiosError
  return response !== undefined && response.status < 500 && response.status !== 429
}
