/** A text of characters drawn from the given ones. Not for secrets. */
export function randomString(characters: string, length = 8): string {
  return Array.from({ length }, () => characters.charAt(Math.floor(Math.random() * characters.length))).join('')
}

/** A number from 0 up to, but without, 1 that nobody can guess. */
export const getRandomValue = (): number => (crypto.getRandomValues(new Uint32Array(1))[0] ?? 0) / 2 ** 32

/** A number from 1 to `count` that is always the same for a text, so that a record keeps its picture or colour. */
export function hashToRange(text: string, count: number): number {
  let hash = 0
  for (let index = 0; index < text.length; index++) hash = (Math.imul(hash, 31) + text.charCodeAt(index)) | 0
  const spread = Math.PI * hash
  return Math.floor((spread - Math.floor(spread)) * count) + 1
}
