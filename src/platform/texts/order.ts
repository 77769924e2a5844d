import { plainWords } from './plain-words'
import { getLanguage, getLocale } from './texts'

const collators = new Map<string, Intl.Collator>()

/**
 * For lists that people read, in the order of their language: "Å" stands behind "Z" in Swedish, "Ch" behind "H" in
 * Czech. Capitals don't count, and "Desk 9" comes before "Desk 10".
 */
export function compareTexts(one = '', other = ''): number {
  const language = getLanguage()
  const collator = collators.get(language) ?? new Intl.Collator(getLocale(), { numeric: true, sensitivity: 'accent' })
  collators.set(language, collator)
  return collator.compare(one, other)
}

export const byName = (one: { name?: string }, other: { name?: string }): number => compareTexts(one.name, other.name)

export const byLabel = (one: { label?: string }, other: { label?: string }): number =>
  compareTexts(one.label, other.label)

/**
 * Sorts in place by how early the keyword stands in a field. Items without it come first, so drop those before keeping
 * only the best few.
 */
export function sortByRelevance<T>(list: T[], field: keyof T, keyword: string): void {
  const textOf = (item: T) => String(item[field])
  const wanted = plainWords(keyword)
  const placeIn = (item: T) => plainWords(textOf(item)).indexOf(wanted)
  list.sort((one, other) => placeIn(one) - placeIn(other) || compareTexts(textOf(one), textOf(other)))
}

/**
 * For what a server has found, the best first. It also finds what has the keyword elsewhere, such as in the name of a
 * place: that stands behind what has it in this field.
 */
export function putRelevantFirst<T>(found: readonly T[], field: keyof T, keyword: string): T[] {
  const wanted = plainWords(keyword)
  if (!wanted) return [...found]
  const isNamed = (item: T) => plainWords(String(item[field])).includes(wanted)
  const named = found.filter(isNamed)
  sortByRelevance(named, field, keyword)
  return [...named, ...found.filter((item) => !isNamed(item))]
}
