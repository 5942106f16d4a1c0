import type { AxiosError, AxiosResponse, InternalAxiosRequestConfig } from 'axios'
import { ToastCustom } from '@/core/ports/toast'
import { apiClient, detailCode, withoutToasts } from '@/core/session/client'
import {
  ApiErrorCodes,
  ClientError,
  isRefusal,
  reportNoResponse,
  reportRequest,
  toastNoResponse,
} from '@/core/session/failures'
import { goLogin, isAtLogin } from '@/core/session/goLogin'
import { computeTimestamp, fetchPublicKey, reFetchToken, UNREADABLE } from '@/core/session/logins'
import {
  isCurrent,
  isLoginUnconfirmed,
  isVisitor,
  loggedOut,
  loginAnswered,
  secretValues,
} from '@/core/session/secrets'
import { authFlagOf } from '@/core/session/signing'

export {
  apiClient,
  apiVersion,
  axiosDelete,
  baseURLObj,
  get,
  post,
  put,
  webFrontBaseURLList,
  webV2ViewBaseURLList,
  webViewBaseURLList,
} from '@/core/session/client'

/** Nobody is logged in, and the user is at the login. */
const isWaitingForLogin = () => isVisitor() && isAtLogin()

/** The one signed request that the app sends for a visitor at the login. */
const DEVICE_REPORT = 'auth/activate/device'

/**
 * Decides whether a request may be sent without an account. A visitor who looks at a screen may ask for anything, and
 * the server decides. At the login only what needs no account is sent: the screens below it load again after the login.
 */
apiClient.interceptors.request.use((config) => {
  if (isWaitingForLogin() && !authFlagOf(config) && config.url !== DEVICE_REPORT) {
    throw new ClientError(401, '请先登录')
  }
  return config
})

type Request = InternalAxiosRequestConfig
type Failed = AxiosError & { config: Request; response: AxiosResponse }

const { tokenExpired, loginInvalid, clockSkew, unreadable } = ApiErrorCodes

/** Why a request is retried, sent in its `retry` header. A call is retried at most once per reason. */
type Reason = 'retry' | 'retryTimestamp' | 'retryPublicKey'

const wasRepeatedFor = ({ repeatedFor = [] }: Request, reason: string) => repeatedFor.includes(reason)

function repeat({ config, response }: Failed, header: Reason, reason: string = header) {
  // Never retry a request of an earlier session with the current session's credentials.
  if (!isCurrent(config.session)) throw response
  const { method, url, params, data, isSilent, timeout, repeatedFor = [] } = config
  return apiClient.request({
    method,
    url,
    params,
    data,
    isSilent,
    timeout,
    headers: { retry: header },
    repeatedFor: [...repeatedFor, reason],
  })
}

const recordOf = ({ config, response }: Failed) => ({
  params: config.params,
  dataParams: config.data,
  resData: JSON.stringify(response.data),
})

function logOut(request: Request) {
  if (!isCurrent(request.session)) return
  // The stored login was tried in the background. Opening the login again would take away what the user has typed.
  const isLoggingIn = isLoginUnconfirmed() && isAtLogin()
  if (request.signedWith) loginAnswered(request.session)
  if (isLoggingIn) loggedOut()
  else if (!isWaitingForLogin()) goLogin()
}

/** One renewal serves several requests. So it is silent, and each of them tells the user itself. */
const renewed = ({ isSilent }: Request, renew: () => Promise<unknown>) =>
  withoutToasts(renew).catch((failure) => {
    if (!isSilent) toastNoResponse(failure)
    throw failure
  })

async function renewToken(failure: Failed) {
  const { config } = failure
  const { session, signedWith, url } = config
  const isRenewed = () => secretValues.token !== undefined && secretValues.token !== signedWith

  // Another request renewed the token while this one was in flight.
  if (isRenewed() && !wasRepeatedFor(config, 'newerToken')) return repeat(failure, 'retry', 'newerToken')
  if (wasRepeatedFor(config, 'retry')) {
    reportRequest('重新获取Token后服务端校验401', recordOf(failure))
    logOut(config)
    throw new ClientError(401, 'retry', { url })
  }
  if (!signedWith && !isVisitor()) {
    // Nobody has logged in yet: there is no token to renew, and the boot sequence opens the login itself.
    throw new ClientError(401, '重新获取token失败', { url })
  }
  try {
    await withoutToasts(() => Promise.all([computeTimestamp(), fetchPublicKey()]))
  } catch {
    const message = '重新获取公钥和时间戳失败'
    if (!config.isSilent) ToastCustom('您的网络有点问题，稍后重试哦！', 2000)
    reportRequest('重新获取公钥或时间戳失败', { ...recordOf(failure), message }, true)
    throw new ClientError(401, message, { url })
  }
  if (!isCurrent(session)) throw failure.response
  try {
    if (!isRenewed()) await renewed(config, reFetchToken)
  } catch (refused) {
    const code = detailCode(refused)
    // A wrong clock or key says nothing about the login.
    const isJudged = code && code !== clockSkew && code !== unreadable
    if (isRefusal(refused as AxiosError) && isJudged) logOut(config)
    throw new ClientError(401, '重新获取token失败', { url })
  }
  return repeat(failure, 'retry')
}

async function repair(failure: Failed, reason: Reason, mend: () => Promise<unknown>, title: string, message: string) {
  if (wasRepeatedFor(failure.config, reason)) {
    reportRequest(title, recordOf(failure), true)
    throw new ClientError(400, message, { url: failure.config.url })
  }
  await renewed(failure.config, mend)
  return repeat(failure, reason)
}

/** Error interceptor: resyncs the clock, key or token and retries, or throws the failure for the caller to show. */
async function failed(error: AxiosError) {
  if (!error.config || !error.response) throw error.isAxiosError ? reportNoResponse(error) : error
  const failure = error as Failed
  const { config, response, message } = failure
  const { status } = response
  const code = detailCode(failure) ?? 0

  if (isCurrent(config.session)) {
    if (status === 401 && tokenExpired.includes(code)) return renewToken(failure)
    if (status === 403 && loginInvalid.includes(code) && config.unsigned !== 'dontNeedAuth') logOut(config)
    if (status === 400 && code === clockSkew) {
      const title = 'retry 请求的时间戳和服务器相差太大'
      return repair(failure, 'retryTimestamp', computeTimestamp, title, '请求的时间戳和服务器相差太大')
    }
    if (status === 400 && code === unreadable) {
      return repair(failure, 'retryPublicKey', fetchPublicKey, 'retry 数据解密失败', UNREADABLE)
    }
  }
  if (status === 429) {
    reportRequest('访问频率限制', recordOf(failure), true)
    throw new ClientError(429, '点击的太快了，休息一下吧！')
  }
  if (!isRefusal(failure)) {
    reportRequest(`${status} ${message}`, recordOf(failure), true)
    throw new ClientError(status, '发生了未知错误', { response })
  }
  // An error without a code may come from a gateway, so it doesn't show whether the stored login is valid.
  if (code && config.signedWith) loginAnswered(config.session)
  // Not reported: the server routinely rejects progress for a task that the child doesn't have.
  if (!config.url?.includes('id/template')) {
    reportRequest(`${status} ${message} ${config.url}`, { ...recordOf(failure), url: config.url }, true)
  }
  throw response
}

function answered(response: AxiosResponse) {
  if (response.status !== 200) throw response.data
  return response
}

apiClient.interceptors.response.use(answered, failed)
