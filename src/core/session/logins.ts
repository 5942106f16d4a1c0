import type { AxiosError, AxiosInstance, AxiosResponse } from 'axios'
import { conceal, sendSentryWithScope } from '@/core/crashReports'
import { loadOr } from '@/core/storage'
import { exactNumberOf } from '@/core/utils/safe'
import { isDovrel } from '@/platform/device'
import { createClient, detailCode, isSilent, PATIENCE, withoutToasts } from './client'
import { aesEecode, randomString, rsaEecode } from './crypto'
import { deviceRecord } from './deviceRecord'
import { equipmentReport } from './equipmentReport'
import { ApiErrorCodes, ClientError, isTimeout, reportNoResponse, reportRequest, requestRecord } from './failures'
import {
  accountLoggedIn,
  currentSession,
  isCurrent,
  isVisitor,
  loginCount,
  secretValues,
  setRsaKey,
  setTimestampOffset,
  tokenRefreshed,
  visitorLoggedIn,
} from './secrets'
import { requestConfig } from './signing'

/** `first_login` is "True" when the login made the account. */
export type LoginResult = { access_token: string; first_login?: string }

export const UNREADABLE = '数据解密失败'
const CANNOT_ENCRYPT = '您的网络不佳，稍后再重试一下吧'
const LOGIN_NOT_ENCRYPTED = '加密失败--登录失败'

/** The client for unsigned requests: server time, public key and logins. Resolves to the whole response. @public */
export const loginRequest = createClient()
loginRequest.interceptors.response.use(undefined, (error: AxiosError) => {
  if (error.response) throw error
  const failure = reportNoResponse(error)
  throw isTimeout(error) ? new ClientError(-1, '请求超时') : failure
})

const reportKey = (title: string, extra: string) =>
  sendSentryWithScope(new Error(title), (scope) => scope.setExtra(extra, secretValues.rsaKey))

const answerOf = (error: unknown) => (error as AxiosError).response

type SharedValue<Answer, Value> = {
  path: string
  /** Title of the crash report. */
  title: string
  /** Undefined when the body has no usable value, as with a captive portal's page. */
  read: (answer: Partial<Answer> | null) => Value | undefined
  stored: () => Promise<Value>
  take: (value: Value) => void
}

/** Concurrent calls share one request. */
function oneInFlight<Answer>(request: () => Promise<Answer>) {
  let running: Promise<Answer> | undefined
  return () => {
    running ??= request().finally(() => {
      running = undefined
    })
    return running
  }
}

/** Fetches the server time or public key. If the response lacks it, falls back to the stored value and rejects. */
async function fetchShared<Answer, Value>({ path, title, read, stored, take }: SharedValue<Answer, Value>) {
  let answer: AxiosResponse<Answer>
  try {
    answer = await loginRequest.get<Answer>(path, { isSilent: isSilent() })
  } catch (error) {
    reportRequest(title, { method: 'get', url: path, resData: answerOf(error)?.data })
    throw error
  }
  const value = answer.status === 200 ? read(answer.data) : undefined
  take(value ?? (await stored()))
  if (value === undefined) throw answer
  return answer.data
}

export const computeTimestamp = oneInFlight(() =>
  fetchShared<{ server_timestamp: number | string }, number>({
    path: 'auth/server_timestamp',
    title: '获取服务器时间戳失败',
    read: (answer) => {
      const time = exactNumberOf(answer?.server_timestamp)
      return time === undefined ? undefined : time - Date.now()
    },
    stored: () => loadOr('timeOffset', 0),
    take: setTimestampOffset,
  }),
)

export const fetchPublicKey = oneInFlight(() =>
  fetchShared<{ rsa_public_key: string }, string>({
    path: 'auth/public_key',
    title: '获取公钥失败',
    read: (answer) => (typeof answer?.rsa_public_key === 'string' && answer.rsa_public_key) || undefined,
    stored: () => loadOr('rsaKey', ''),
    take: setRsaKey,
  }),
)

/**
 * Posts a body with encrypted fields. If the server can't decrypt them, refetches its public key, calls `build` again
 * and retries once.
 */
async function postEncrypted<Answer>(
  client: AxiosInstance,
  url: string,
  build: () => object | Promise<object>,
  headers: Record<string, string> = {},
) {
  if (!secretValues.rsaKey) await fetchPublicKey()
  try {
    return await client.post<Answer>(url, await build(), { headers })
  } catch (error) {
    if (detailCode(error) !== ApiErrorCodes.unreadable) throw error
    reportKey('后端解密手机号失败', 'publixkey')
  }
  await fetchPublicKey()
  try {
    return await client.post<Answer>(url, await build(), { headers: { retry: 'retryPublicKey' } })
  } catch (error) {
    if (detailCode(error) !== ApiErrorCodes.unreadable) throw error
    reportKey('retry 数据解密失败', 'publixkey')
    throw new ClientError(400, UNREADABLE, { url })
  }
}

function bodyOf<Answer>(answer: AxiosResponse<Answer>) {
  if (answer.status !== 200) throw answer.data
  return answer.data
}

/** Throws for a success without a token, such as a captive portal's response. */
function loginIn(answer: AxiosResponse<LoginResult>) {
  const result = bodyOf(answer)
  if (!result?.access_token) throw new ClientError(-1, '登录失败')
  return result
}

/** `type` 0 for a login; 1 and 2 for binding and changing a phone number. */
export async function fetchVerifyCode(phone = '', type = 0) {
  const build = () => {
    const encrypted_phone_num = rsaEecode(phone.trimStart(), secretValues.rsaKey)
    if (encrypted_phone_num) return { encrypted_phone_num, type }
    reportKey('加密失败--验证码获取失败', 'errMsg')
    throw new ClientError(-1, CANNOT_ENCRYPT)
  }
  let answer: AxiosResponse<unknown>
  try {
    answer = await postEncrypted<unknown>(loginRequest, 'auth/sms_verification_code', build)
  } catch (error) {
    if ((error as Error).message === CANNOT_ENCRYPT) throw error
    if (answerOf(error)?.status === 429) throw new ClientError(429, '验证码已发送，请60s后再试吧')
    sendSentryWithScope(new Error('验证码获取失败'), (scope) => {
      scope.setExtra('errMsg', answerOf(error)?.data)
      scope.setExtra('errorConfig', requestRecord((error as AxiosError).config))
      scope.setExtra('errMsg2', String(error))
    })
    throw { message: error instanceof ClientError && error.code === -1 ? error.message : '验证码获取失败' }
  }
  return bodyOf(answer)
}

/** AES-encrypts a field with a new IV, and redacts its comma-separated parts (phone, SMS code) from crash reports. */
function encrypted(text: string, aesKey: string) {
  conceal(...text.split(','))
  const iv = randomString()
  return { iv, data: aesEecode(text, aesKey, iv) }
}

/** Encrypts the client key with the server's public key. The server binds it to the token that it issues. */
function secretFor(aesKey: string) {
  const secret = rsaEecode(aesKey, secretValues.rsaKey)
  if (secret) return secret
  reportKey(LOGIN_NOT_ENCRYPTED, 'errMsg')
  throw new ClientError(-1, LOGIN_NOT_ENCRYPTED)
}

/** Resolves to undefined, however it ended, if another account has logged in since it was sent. */
async function logIn(
  path: string,
  fields: (secret: string, aesKey: string) => object,
  { title = '登录失败', deviceId }: { title?: string; deviceId?: string } = {},
) {
  const loginsBefore = loginCount()
  const isOvertaken = () => loginCount() !== loginsBefore
  let aesKey = ''
  const build = async () => {
    aesKey = secretValues.aesKey
    return { ...fields(secretFor(aesKey), aesKey), behavior: await deviceRecord(deviceId) }
  }
  const headers: Record<string, string> = secretValues.token ? { 'Z-R-Token': secretValues.token } : {}
  let answer: AxiosResponse<LoginResult>
  try {
    answer = await postEncrypted<LoginResult>(loginRequest, path, build, headers)
  } catch (error) {
    if (isOvertaken()) return
    if ((error as Error).message === LOGIN_NOT_ENCRYPTED) throw error
    const { config, response } = error as AxiosError
    reportRequest(title, { ...requestRecord(config), url: path, resData: response?.data })
    throw response?.data ?? error
  }
  if (isOvertaken()) return
  const result = loginIn(answer)
  accountLoggedIn(result.access_token, aesKey)
  return result
}

export const login = (phone = '', code = '') =>
  logIn('auth/login/sms', (secret, aesKey) => {
    const { iv, data } = encrypted(`${phone.trimStart()},${code}`, aesKey)
    return { encrypted_data: data, iv, secret }
  })

export const weixinLogin = (authorisation: string) =>
  logIn('auth/login/wechat/oauth2', (secret, aesKey) => {
    const { iv, data } = encrypted(authorisation, aesKey)
    return { secret, code_encrypt_iv: iv, encrypted_code: data }
  })

export const deviceIdLogin = (deviceId: string) => logIn('auth/login/dev', (secret) => ({ secret }), { deviceId })

let lastEasyLogin: { at: number; outcome: ReturnType<typeof logIn> } | undefined

/** The carrier's page may report its token twice, so calls within 2 seconds share one login request. */
export function easyLogin(carrierToken: string) {
  const now = performance.now()
  if (!lastEasyLogin || now - lastEasyLogin.at >= 2000) {
    const outcome = logIn(
      'auth/login/aliyun/get_mobile',
      (secret, aesKey) => {
        const { iv, data } = encrypted(carrierToken, aesKey)
        return { iv, encrypted_data: data, secret }
      },
      { title: '手机号一键登录失败' },
    )
    lastEasyLogin = { at: now, outcome }
  }
  return lastEasyLogin.outcome
}

const visitorClient = createClient()

/** Fetches the visitor token that a logged-out app uses. It is never stored. */
export function fetchTempToken() {
  const entering = enterAsVisitor().finally(() => {
    if (visitorLogin === entering) visitorLogin = undefined
  })
  visitorLogin = entering
  return entering
}

let visitorLogin: Promise<LoginResult> | undefined

async function enterAsVisitor() {
  const session = currentSession()
  const build = async () => {
    const { aesKey, timestampOffset } = secretValues
    const { iv, data } = encrypted(String(Date.now() + timestampOffset), aesKey)
    return { encrypted_data: data, iv, secret: secretFor(aesKey), behavior: await deviceRecord() }
  }
  const { data } = await postEncrypted<LoginResult>(visitorClient, 'auth/login/temporary', build)
  visitorLoggedIn(session, data.access_token)
  if (!isDovrel()) await equipmentReport().catch(() => {})
  return data
}

/** "update" while a refresh is replacing the client key. @public */
export const aesKeyStatus: { status: 'done' | 'update' } = { status: 'done' }

/** The pending token refresh, or null. Await it before encrypting with the client key. @public */
export let REFETCH_TOKEN_PROMISE: Promise<LoginResult> | null = null
let refreshingSession: number | undefined

const refreshClient = createClient()
refreshClient.interceptors.request.use(requestConfig)

async function refresh() {
  const session = currentSession()
  const aesKey = randomString()
  const secret = rsaEecode(aesKey, secretValues.rsaKey)
  if (!secret) {
    reportKey('加密失败--重新获取Token失败', 'errMsg')
    throw new ClientError(-1, LOGIN_NOT_ENCRYPTED)
  }
  try {
    const options = { timeout: PATIENCE, isSilent: isSilent() }
    const answer = await refreshClient.put<LoginResult>('auth/login_20210811', { secret }, options)
    if (answer.status !== 200) throw answer
    const result = loginIn(answer)
    tokenRefreshed(session, result.access_token, aesKey)
    return result
  } catch (error) {
    const { response, isAxiosError } = error as AxiosError
    const failure = isAxiosError && !response ? reportNoResponse(error as AxiosError) : error
    if (response?.status !== 401)
      reportRequest('重新获取token失败', { message: String(error), resData: response?.data })
    throw failure
  }
}

/** Renews the token and the client key. Concurrent calls share one request. A visitor without a token gets one. */
export function reFetchToken(): Promise<LoginResult> {
  if (!secretValues.token && isVisitor()) return visitorLogin ?? fetchTempToken()
  if (REFETCH_TOKEN_PROMISE && isCurrent(refreshingSession)) return REFETCH_TOKEN_PROMISE
  aesKeyStatus.status = 'update'
  refreshingSession = currentSession()
  const running = refresh().finally(() => {
    if (REFETCH_TOKEN_PROMISE !== running) return
    REFETCH_TOKEN_PROMISE = null
    aesKeyStatus.status = 'done'
  })
  REFETCH_TOKEN_PROMISE = running
  return running
}

/** Encrypts a text with the client key. If this session is refreshing that key, waits for the new one. @public */
export async function aesEncodeSync(text: string, iv: string) {
  conceal(...text.split(','))
  if (aesKeyStatus.status === 'update' && isCurrent(refreshingSession)) await REFETCH_TOKEN_PROMISE
  return aesEecode(text, secretValues.aesKey, iv)
}

const OLD_CLIENT_KEY = 4000037

/** Whether the server failed to decrypt a field because a key changed after it was encrypted. */
export const isUnreadable = (failure: unknown) =>
  detailCode(failure) === OLD_CLIENT_KEY || (failure as Error | undefined)?.message === UNREADABLE

/**
 * Encrypts a text with the client key and passes it to `request`, which makes the signed request. If the server can't
 * decrypt it, calls `text` again and retries once. For use in `send` and `useAction`, which tell the user of failures.
 */
export async function sendEncrypted<Answer>(
  text: () => string | Promise<string>,
  request: (iv: string, data: string) => Promise<Answer>,
) {
  const attempt = async () => {
    const iv = randomString()
    const data = await aesEncodeSync(await text(), iv).catch(() => {
      // Nothing was sent, whatever has become of the key's renewal.
      throw new ClientError(400, '加密失败')
    })
    return withoutToasts(() => request(iv, data), PATIENCE)
  }
  try {
    return await attempt()
  } catch (failure) {
    if (!isUnreadable(failure)) throw failure
    return attempt()
  }
}
