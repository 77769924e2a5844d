/** "MO" for "Maya Okafor": first letter of the first and of the last word, in any script. Empty for a name without letters. */
export function initialsOf(name: string): string {
  const words = name.replaceAll(/\([^)]*\)/g, ' ').split(/\s+/)
  const letters = words.map(firstLetter).filter(Boolean)
  const [first = '', last = ''] = [letters.at(0), letters.length > 1 ? letters.at(-1) : '']
  // Arabic letters join into something else when nothing stands between them.
  return /\p{Script=Arabic}/u.test(first) && last ? `${first}\u200C${last}` : first + last
}

/**
 * With the marks that belong to it, so that नि or É stay whole, without the article of Arabic family names, and without
 * the vowels that Thai writes before its first letter.
 */
const firstLetter = (word: string): string =>
  /[\p{L}\p{N}]\p{M}*/u.exec(word.replace(/^(?:ال|[เ-ไ])(?=.)/u, ''))?.[0] ?? ''
