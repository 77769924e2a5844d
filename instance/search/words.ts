import { fold } from '../core/fold'

export const readWords = (query = ''): string[] => fold(query).split(/\s+/).filter(Boolean)

export const hasWords = (text: string, words: readonly string[]): boolean => {
  const folded = fold(text)
  return words.every((word) => folded.includes(word))
}

/** What was found in each field, with a few words around it. Fields without any of it aren't there. */
export function highlight(texts: Record<string, string>, words: readonly string[]): Record<string, string[]> {
  return Object.fromEntries(
    Object.entries(texts).flatMap(([field, text]) => {
      const parts = text.split(/(\s+)/)
      const isFound = (part: string) => words.some((word) => fold(part).includes(word))
      const first = parts.findIndex(isFound)
      if (first < 0) return []
      // Titles come whole.
      const start = parts.length > longest ? Math.max(first - wordsBefore, 0) : 0
      const piece = parts.slice(start, start + longest).map((part) => (isFound(part) ? mark(part) : part))
      return [[field, [piece.join('').trim()]]]
    }),
  )
}

/** Without the comma behind the word. */
const mark = (part: string) => part.replace(/^(.*[\p{L}\p{N}])/u, '<em>$1</em>')

/** Counted with the spaces between them. */
const longest = 40
const wordsBefore = 8

/** What the last word may become, by what is called so most often. */
export function suggestWords(query: string, names: readonly string[]): string[] {
  const last = readWords(query).at(-1)
  if (!last) return []
  const before = query.trim().slice(0, query.trim().lastIndexOf(' ') + 1)
  const counts = new Map<string, number>()
  for (const word of names.flatMap((name) => name.toLowerCase().match(/[\p{L}\p{N}&]+/gu) ?? [])) {
    if (fold(word).startsWith(last) && fold(word) !== last) counts.set(word, (counts.get(word) ?? 0) + 1)
  }
  const mostOften = [...counts].toSorted(([, one], [, two]) => two - one)
  return mostOften.slice(0, 3).map(([word]) => `${before}${word}`)
}
