/**
 * A record that this browser tab keeps until it closes, also when the page loads again. It is stored as Base64 text, in
 * a form that the organisation's server pages read too.
 */
export function tabRecord<T extends object>(key: string, { encode, decode }: TextForm) {
  return {
    /** Nothing when none is stored, or when what is stored can't be read. */
    read: (storage: Storage = sessionStorage): T | undefined => {
      try {
        const record = JSON.parse(decode(atob(storage.getItem(key) ?? '')))
        return typeof record === 'object' && record !== null ? record : undefined
      } catch {
        return undefined
      }
    },
    write: (record: T): void => sessionStorage.setItem(key, btoa(encode(JSON.stringify(record)))),
    clear: (): void => sessionStorage.removeItem(key),
  }
}

/** Base64 knows only bytes, so JSON text has to become characters below 256 first. */
interface TextForm {
  encode(json: string): string
  decode(bytes: string): string
}

/** One byte for a character. JSON can write those above 255 as escapes. */
export const singleBytes: TextForm = {
  encode: (json) =>
    json.replaceAll(/[^\0-\u00ff]/g, (character) => `\\u${codeOf(character).toString(16).padStart(4, '0')}`),
  decode: (bytes) => bytes,
}

/** Two bytes for a character, the lower one first. */
export const doubleBytes: TextForm = { encode: utfToBinary, decode: binaryToUtf }

export function utfToBinary(text: string): string {
  return Array.from({ length: text.length }, (_, index) => text.charCodeAt(index))
    .map((code) => String.fromCharCode(code & 255, code >> 8))
    .join('')
}

/** Throws when half a character is missing. */
export function binaryToUtf(bytes: string): string {
  if (bytes.length % 2 === 1) throw new RangeError('The text ends in the middle of a character.')
  return bytes.replaceAll(/(.)(.)/gs, (_, low, high) => String.fromCharCode(codeOf(low) + (codeOf(high) << 8)))
}

const codeOf = (character: string) => character.charCodeAt(0)
