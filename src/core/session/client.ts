import axios, { AxiosError, type AxiosRequestConfig, type AxiosResponse } from 'axios'
import { BUILD_ENV, type Environment, settings } from '@/core/settings'
import { requestConfig } from './signing'

const perEnvironment = (origins: Record<Environment, string>, path: string) =>
  Object.fromEntries(Object.entries(origins).map(([name, origin]) => [name, origin + path])) as Record<
    Environment,
    string
  >

export const baseURLList = perEnvironment(settings.apiOrigins, '/api/v3/')
export const webViewBaseURLList = perEnvironment(settings.questionOrigins, '')
/** The second question site has no test host of its own. */
export const webV2ViewBaseURLList = perEnvironment(
  { ...settings.questionOrigins, test: settings.questionOrigins.dev },
  '/v2/#',
)
export const webFrontBaseURLList = perEnvironment(settings.frontOrigins, '/')
export const apiVersion = 3

/** The current API base URL. Changing it affects every client. */
export const baseURLObj = { baseURL: baseURLList[BUILD_ENV] }

/** Rejects a gateway's or a captive portal's page in place of data, as if there were no network. */
function withoutPages(response: AxiosResponse) {
  const { data, config, request } = response
  if (typeof data !== 'string' || !/^\s*</.test(data)) return response
  throw new AxiosError('A page in place of data', AxiosError.ERR_NETWORK, config, request)
}

export function createClient() {
  const client = axios.create({ timeout: 6000, headers: { 'Content-Type': 'application/json' } })
  client.interceptors.request.use((config) => {
    config.baseURL = baseURLObj.baseURL
    return config
  })
  client.interceptors.response.use(withoutPages, (error: AxiosError) => {
    // Android reports a timeout as a generic network error, with "timeout" as the response text.
    if (error.code === 'ERR_NETWORK' && error.request?.responseText === 'timeout') error.code = 'ETIMEDOUT'
    throw error
  })
  return client
}

/** The client for signed requests. `@/core/api/http` adds the interceptors that recover from errors and retry. */
export const apiClient = createClient()
apiClient.interceptors.request.use(requestConfig)

/** How long a slow server may take to act. Who gives up earlier doesn't know what has happened. */
export const PATIENCE = 15_000

let ofSender: Pick<AxiosRequestConfig, 'isSilent' | 'timeout'> = {}

/** Whether the sender of the request that is being made tells the user itself: for other clients than `apiClient`. */
export const isSilent = () => ofSender.isSilent

/**
 * `wrapper` covers only what its callback sends before the first `await`. Development in the browser and tests stop at
 * a later request, which has the wrapper in its stack: V8 lists there which functions await the running one.
 */
export function refuseLate(wrapper: string) {
  if (__DEV__ && new Error().stack?.includes(wrapper)) {
    throw new TypeError(`This request follows an await, so it needs a "${wrapper}" of its own`)
  }
}

/**
 * For a request whose sender tells the user itself that no response has come. `request` must send it at once. `timeout`
 * in ms replaces the client's.
 */
export async function withoutToasts<Answer>(request: () => Promise<Answer>, timeout?: number) {
  const outer = ofSender
  ofSender = { ...outer, isSilent: true, ...(timeout && { timeout }) }
  let answer: Promise<Answer>
  try {
    answer = request()
  } finally {
    // Before the response: other requests that are sent meanwhile aren't silent.
    ofSender = outer
  }
  return await answer
}

async function body<Answer>(request: AxiosRequestConfig): Promise<Answer> {
  if (!ofSender.isSilent) refuseLate('withoutToasts')
  return (await apiClient.request({ ...request, ...ofSender })).data
}

export const get = <Answer>(url: string, params?: object) => body<Answer>({ method: 'get', url, params })
export const post = <Answer>(url: string, data?: object) => body<Answer>({ method: 'post', url, data })
export const put = <Answer>(url: string, data?: object) => body<Answer>({ method: 'put', url, data })
export const axiosDelete = <Answer>(url: string, options: { params?: object; data?: object } = {}) =>
  body<Answer>({ method: 'delete', url, ...options })

type ApiErrorBody = { detail?: { code?: number; msg?: string } }
type Failure = ApiErrorBody & { data?: ApiErrorBody; response?: { data?: ApiErrorBody } }

/** The server's error `detail`. Logins reject with the response body, signed requests with the whole response. */
export const detailOf = (failure: unknown) => {
  const { detail, data, response } = (failure ?? {}) as Failure
  return detail ?? data?.detail ?? response?.data?.detail
}
export const detailCode = (failure: unknown) => detailOf(failure)?.code

/** The server's message for a failure, or `fallback` where it gave none. */
export function messageOf(failure: unknown, fallback: string) {
  const detail = detailOf(failure)
  // A validation error carries a list of reasons.
  const message: unknown = Array.isArray(detail) ? detail[0]?.msg : detail?.msg
  return typeof message === 'string' && message !== '' ? message : fallback
}
