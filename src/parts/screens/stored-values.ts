interface StoredValue {
  property: string
  /** How the text was turned into bytes before it was stored: one for each character, or as UTF-8. */
  typeDecode?: 'BASE-64' | 'UTF-8'
}

/** Reads JSON that is kept in local storage as base64; null when nothing is there. Throws on anything else. */
export function readLocalStorageJson({ property, typeDecode = 'BASE-64' }: StoredValue): unknown {
  const stored = localStorage.getItem(property)
  if (!stored) return null
  const bytes = atob(stored)
  return JSON.parse(typeDecode === 'UTF-8' ? readUtf8(bytes) : bytes)
}

const readUtf8 = (bytes: string) =>
  new TextDecoder().decode(Uint8Array.from(bytes, (character) => character.charCodeAt(0)))
