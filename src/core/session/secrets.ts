import { NothingStored, storage } from '@/core/storage'
import { randomString } from './crypto'

type Secrets = {
  /** Access token of the account, or of a visitor. */
  token?: string
  /** The client key: 16 characters, signs requests and encrypts fields. */
  aesKey: string
  /** The server's public key, PEM. */
  rsaKey: string
  /** Server time minus device time in ms. */
  timestampOffset: number
}

const held: Secrets = { aesKey: '', rsaKey: '', timestampOffset: 0 }

/** The secrets in force. Everybody reads them here; only this module writes them. */
export const secretValues: Readonly<Secrets> = held

/**
 * A session begins with each account login and each log-out. A request belongs to the session it was signed in:
 * what comes back in a later one is too late to change anything.
 */
let session = 0
const listeners = new Set<() => void>()

export const currentSession = () => session
export const isCurrent = (asked: number | undefined) => asked === session

/** Calls the listener at each login and log-out. A module that keeps an account's data clears it here. */
export function onNewSession(listener: () => void) {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

function beginSession() {
  session++
  for (const listener of listeners) listener()
}

let isAccount = false

/** Since a log-out, until the next login. */
export const isVisitor = () => session > 0 && !isAccount

/** The session whose login came from storage, or can't be read there, and which no server has confirmed or refused. */
let unanswered: number | undefined

const save = (key: string, data: unknown) => storage.save({ key, data, expires: null })

function saveAccount() {
  save('aesKey', held.aesKey)
  save('token', held.token)
}

/** True when a key was stored; otherwise a new one is made. It is saved, unless it could replace one that can't be read. */
export async function loadAesKey() {
  try {
    held.aesKey = await storage.load<string>({ key: 'aesKey' })
    return true
  } catch (failure) {
    held.aesKey = randomString()
    if (failure instanceof NothingStored) save('aesKey', held.aesKey)
    return false
  }
}

export async function loadToken() {
  try {
    const token = await storage.load<string>({ key: 'token' })
    // A token is of use only with its key, which may not have been readable a moment ago.
    Object.assign(held, { token, aesKey: await storage.load<string>({ key: 'aesKey' }) })
    // Android may draw the app anew in the same run. An account that is in force has had its answer by then.
    if (isAccount) return true
    if (isVisitor()) beginSession()
    isAccount = true
    unanswered = session
    return true
  } catch (failure) {
    if (!(failure instanceof NothingStored)) unanswered = session
    return false
  }
}

/** The server has confirmed or refused the stored login of this session: from now on a log-out deletes it. */
export function loginAnswered(asked: number | undefined) {
  if (asked === unanswered && isCurrent(asked)) unanswered = undefined
}

/** An account login always counts, and puts in force the key that its body carried. */
export function accountLoggedIn(token: string, aesKey: string) {
  Object.assign(held, { token, aesKey })
  isAccount = true
  unanswered = undefined
  saveAccount()
  beginSession()
}

/** The next login gets a new key. A stored login that no server has answered waits in storage for the next start. */
export function loggedOut() {
  held.token = undefined
  held.aesKey = randomString()
  isAccount = false
  if (unanswered === undefined) {
    storage.remove({ key: 'token' })
    save('aesKey', held.aesKey)
  }
  beginSession()
}

export function visitorLoggedIn(asked: number, token: string) {
  if (isCurrent(asked)) held.token = token
}

export function tokenRefreshed(asked: number, token: string, aesKey: string) {
  if (!isCurrent(asked)) return
  Object.assign(held, { token, aesKey })
  if (isAccount) saveAccount()
  else if (unanswered === undefined) save('aesKey', aesKey)
}

/** For a switch of servers. The new key is held in memory only. */
export function renewAesKey() {
  held.aesKey = randomString()
}

export function setTimestampOffset(timestampOffset: number) {
  held.timestampOffset = timestampOffset
  save('timeOffset', timestampOffset)
}

export function setRsaKey(rsaKey: string) {
  held.rsaKey = rsaKey
  save('rsaKey', rsaKey)
}
