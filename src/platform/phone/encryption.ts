import { cbc } from '@noble/ciphers/aes.js'
import { md5 } from '@noble/hashes/legacy.js'
import { concatBytes, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js'

// The form of `openssl enc -aes-256-cbc -md md5 -base64`: "Salted__", eight bytes of salt, and the cipher text.
const marker = utf8ToBytes('Salted__')

export function aesEncrypt(value: string, passphrase: string): string {
  const salt = randomBytes(8)
  return toBase64(concatBytes(marker, salt, createCipher(passphrase, salt).encrypt(utf8ToBytes(value))))
}

/** Throws when the passphrase is another one, or the text was damaged. */
export function aesDecrypt(value: string, passphrase: string): string {
  const bytes = Uint8Array.from(atob(value), (character) => character.charCodeAt(0))
  const cipher = createCipher(passphrase, bytes.subarray(8, 16))
  return new TextDecoder('utf-8', { fatal: true }).decode(cipher.decrypt(bytes.subarray(16)))
}

function createCipher(passphrase: string, salt: Uint8Array) {
  const seed = concatBytes(utf8ToBytes(passphrase), salt)
  const first = md5(seed)
  const second = md5(concatBytes(first, seed))
  return cbc(concatBytes(first, second), md5(concatBytes(second, seed)))
}

export function toBase64(bytes: Uint8Array): string {
  const pieces: string[] = []
  // A function takes only so many arguments, and files are long.
  for (let start = 0; start < bytes.length; start += 32_768) {
    pieces.push(String.fromCharCode(...bytes.subarray(start, start + 32_768)))
  }
  return btoa(pieces.join(''))
}
