/*
 * Holds the crypto side of a request on the server: an RSA pair made afresh on each `keyPair`
 * call, AES decryption of single fields, and an HMAC over a request's content. `openField` and
 * `signatureOf` both work with the client's key, passed as a string. Both decrypting functions
 * turn an exception into undefined, so callers must test the result.
 */
import { createDecipheriv, createHmac, generateKeyPairSync } from 'node:crypto'
import { PKCS1_KEM } from 'micro-rsa-dsa-dh/rsa.js'

const bigint = (base64url = '') => BigInt(`0x${Buffer.from(base64url, 'base64url').toString('hex')}`)

/** The server's key pair. Node itself refuses to decrypt this padding. */
export function keyPair() {
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 })
  const { n, d } = privateKey.export({ format: 'jwk' })
  const opening = { n: bigint(n), d: bigint(d) }
  return {
    pem: publicKey.export({ type: 'spki', format: 'pem' }).toString(),
    /** Decrypts with the private key; undefined if the client encrypted with another key. */
    open(base64: unknown) {
      try {
        return Buffer.from(PKCS1_KEM.decrypt(opening, Buffer.from(String(base64), 'base64'))).toString()
      } catch {
        return undefined
      }
    },
  }
}

export type KeyPair = ReturnType<typeof keyPair>

/**
 * Key and iv are used as UTF-8 text, so each must be exactly 16 bytes. A wrong length or bad
 * padding throws and gives undefined.
 */
export function openField(base64: unknown, clientKey: string, iv: unknown) {
  try {
    const decipher = createDecipheriv('aes-128-cbc', clientKey, String(iv))
    return decipher.update(String(base64), 'base64', 'utf8') + decipher.final('utf8')
  } catch {
    return undefined
  }
}

const byCodeUnits = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0)

function leavesOf(value: unknown): string[] {
  if (value === null || value === undefined) return []
  return typeof value === 'object' ? Object.values(value).flatMap(leavesOf) : [`${value}`]
}

/** The signature that a request with this content must carry. */
export function signatureOf(
  query: Record<string, string>,
  body: unknown,
  timestamp: string,
  expire: string,
  clientKey: string,
) {
  const names = Object.keys(query).sort(byCodeUnits)
  // Parts join without separators and body keys are dropped: query {b: '2', a: '1'} with body {x:
  // 'z', y: 3} starts "a=1&b=23ztimestamp=".
  const text = [
    names.map((name) => `${name}=${query[name]}`).join('&'),
    ...leavesOf(body).sort(byCodeUnits),
    `timestamp=${timestamp}`,
    `expire=${expire}`,
  ].join('')
  return createHmac('sha256', clientKey).update(text).digest('base64')
}
