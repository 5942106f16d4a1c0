import type { AxiosRequestConfig, InternalAxiosRequestConfig } from 'axios'
import { sha256, toBase64 } from './crypto'
import { currentSession, secretValues } from './secrets'
import { serverTime } from './serverDay'

type AuthFlag = 'noNeedToken' | 'dontNeedAuth'
const FLAGS: AuthFlag[] = ['noNeedToken', 'dontNeedAuth']

declare module 'axios' {
  interface AxiosRequestConfig {
    /** The session that the request belongs to. */
    session?: number
    /** The token that it was signed with. */
    signedWith?: string
    /** The flag with which the caller skipped signing. */
    unsigned?: AuthFlag
    /** No toast if it gets no response. */
    isSilent?: boolean
    /** The reasons for which it has been retried so far. */
    repeatedFor?: string[]
  }
}

type Leaves = Record<string, unknown>

/** By UTF-16 code units: "10" before "9", capitals before small letters. @public */
export const sortParams = (a: string, b: string) => (a > b ? 1 : a === b ? 0 : -1)

/** All leaf values of a body as strings, at any depth. Not sorted. @public */
export function sortObjectValues(body: unknown): string[] {
  if (body === null || body === undefined) return []
  return typeof body === 'object' ? Object.values(body).flatMap(sortObjectValues) : [String(body)]
}

/** The string that a request's signature is computed from. */
export function signedText(query: Leaves = {}, body: unknown, timestamp: number) {
  const pairs = Object.keys(query)
    .filter((name) => query[name] !== undefined && query[name] !== null)
    .sort(sortParams)
    .map((name) => `${name}=${query[name]}`)
  const leaves = sortObjectValues(body).sort(sortParams)
  return `${pairs.join('&')}${leaves.join('')}timestamp=${timestamp}expire=10`
}

/** @public */
export const sign = (text: string, aesKey: string) => toBase64(sha256(text, aesKey))

/** The flag in the query or body with which the caller skips signing. */
export const authFlagOf = ({ params, data }: AxiosRequestConfig) =>
  FLAGS.find((flag) => params?.[flag] === true || data?.[flag] === true)

/** Removes the auth flag and returns it. Works on a copy of the caller's object. */
function takeFlag(config: InternalAxiosRequestConfig) {
  const flag = authFlagOf(config)
  if (flag) {
    const place = config.params?.[flag] === true ? 'params' : 'data'
    const { [flag]: _, ...rest } = config[place]
    config[place] = rest
  }
  return flag
}

/** Request interceptor that signs the request, unless it has an auth flag. */
export function requestConfig(config: InternalAxiosRequestConfig) {
  config.session = currentSession()
  // On a retry, axios has already serialised the body.
  if (typeof config.data === 'string') config.data = JSON.parse(config.data)
  config.unsigned = takeFlag(config)
  if (config.unsigned) return config

  const timestamp = serverTime()
  config.signedWith = secretValues.token
  config.headers.set('Z-R-Timestamp', timestamp)
  config.headers.set('Z-R-Expire', 10)
  config.headers.set('Z-R-Token', secretValues.token)
  config.headers.set('Z-R-Signature', sign(signedText(config.params, config.data, timestamp), secretValues.aesKey))
  return config
}
