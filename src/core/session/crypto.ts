import { cbc } from '@noble/ciphers/aes.js'
import { hmac } from '@noble/hashes/hmac.js'
import { sha256 as sha256Hash } from '@noble/hashes/sha2.js'
import { randomBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { PKCS1_KEM, type PublicKey } from 'micro-rsa-dsa-dh/rsa.js'

const BASE64 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/'

/** A new client key or initialisation vector: 16 characters, each with 6 random bits. */
export const randomString = () => Array.from(randomBytes(16), (byte) => BASE64[byte & 63]).join('')

export const toBase64 = (bytes: Uint8Array) => btoa(String.fromCharCode(...bytes))
const fromBase64 = (text: string) => Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0))

/** AES-128-CBC with PKCS#7 padding, as Base64. */
export const aesEecode = (text: string, key: string, iv: string) => {
  const bytes = cbc(utf8ToBytes(key), utf8ToBytes(iv)).encrypt(utf8ToBytes(text))
  // Not `toBase64`: spreading a long text's bytes would exceed the argument limit.
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))
}

export const aesDecode = (text: string, key: string, iv: string) =>
  new TextDecoder().decode(cbc(utf8ToBytes(key), utf8ToBytes(iv)).decrypt(fromBase64(text)))

/** HMAC-SHA256 of the message under the key. */
export const sha256 = (message: string, key: string) => hmac(sha256Hash, utf8ToBytes(key), utf8ToBytes(message))

const SEQUENCE = 0x30
const INTEGER = 0x02
const BIT_STRING = 0x03

/** All integers in DER data, at any depth. In a public key, these are the modulus and the exponent. */
function integersOf(der: Uint8Array): bigint[] {
  const found: bigint[] = []
  let at = 0
  while (at < der.length) {
    const tag = der[at++]
    let length = der[at++] ?? 0
    if (length > 0x80) {
      const end = at + (length & 0x7f)
      for (length = 0; at < end; at++) length = length * 256 + (der[at] ?? 0)
    }
    const content = der.subarray(at, at + length)
    if (tag === SEQUENCE) found.push(...integersOf(content))
    if (tag === BIT_STRING) found.push(...integersOf(content.subarray(1)))
    if (tag === INTEGER) found.push(content.reduce((sum, byte) => sum * 256n + BigInt(byte), 0n))
    at += length
  }
  return found
}

function readPublicKey(pem: string): PublicKey {
  const [n, e] = integersOf(fromBase64(pem.replace(/-----[^-]+-----|\s/g, '')))
  if (!n || !e) throw new Error('no public key')
  return { n, e }
}

/** RSAES-PKCS1-v1_5 as Base64, or false when the key can't be read or doesn't fit. */
export function rsaEecode(text: string, publicKey: string): string | false {
  try {
    return toBase64(PKCS1_KEM.encrypt(readPublicKey(publicKey), utf8ToBytes(text)))
  } catch {
    return false
  }
}
