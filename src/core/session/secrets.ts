import { NothingStored, storage } from '@/core/storage'
import { newSignal } from '@/core/utils/newSignal'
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

/** The current secrets, read-only outside this module. */
export const secretValues: Readonly<Secrets> = held

/**
 * A counter that increases with each account login and log-out. A request belongs to the session that it was signed in;
 * a response that arrives in a later one must not change any state.
 */
let session = 0
const newSessions = newSignal()

export const currentSession = () => session
export const isCurrent = (asked: number | undefined) => asked === session

/** Calls the listener at each login and log-out. A module that keeps an account's data clears it here. */
export const onNewSession = newSessions.listen

function beginSession() {
  session++
  newSessions.tell()
}

let isAccount = false

let accountLogins = 0
/** How often an account has come in during this run: it tells whether somebody has logged in since. */
export const loginCount = () => accountLogins

/** True from a log-out until the next login. */
export const isVisitor = () => session > 0 && !isAccount

/** The session whose stored login (restored, or unreadable) the server has neither confirmed nor rejected yet. */
let unconfirmed: number | undefined

const save = (key: string, data: unknown) => storage.save({ key, data, expires: null })

function saveAccount() {
  save('aesKey', held.aesKey)
  save('token', held.token)
}

/** Loads the stored client key, or generates one and returns false. A new key never overwrites an unreadable one. */
export async function loadAesKey() {
  if (isAccount) return true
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
    // Reload the key too: the token only works with it, and the earlier read may have failed.
    const aesKey = await storage.load<string>({ key: 'aesKey' })
    // Android may remount the app in the same process. An account that is already active keeps its state: its token may
    // have been renewed since it was read.
    if (isAccount) return true
    Object.assign(held, { token, aesKey })
    if (isVisitor()) beginSession()
    isAccount = true
    accountLogins++
    unconfirmed = session
    return true
  } catch (failure) {
    if (!(failure instanceof NothingStored)) unconfirmed = session
    return false
  }
}

/** Whether a stored login is in use that the server has neither confirmed nor refused. */
export const isLoginUnconfirmed = () => isAccount && isCurrent(unconfirmed)

/** The server has confirmed or refused the stored login of this session: from now on a log-out deletes it. */
export function loginAnswered(asked: number | undefined) {
  if (asked === unconfirmed && isCurrent(asked)) unconfirmed = undefined
}

/** Starts a session for a successful login. `aesKey` is the key that its request sent. */
export function accountLoggedIn(token: string, aesKey: string) {
  Object.assign(held, { token, aesKey })
  isAccount = true
  accountLogins++
  unconfirmed = undefined
  saveAccount()
  beginSession()
}

/** Drops the token and generates a new key. An unconfirmed stored login stays in storage for the next launch. */
export function loggedOut() {
  held.token = undefined
  held.aesKey = randomString()
  isAccount = false
  if (unconfirmed === undefined) {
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
  else if (unconfirmed === undefined) save('aesKey', aesKey)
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
