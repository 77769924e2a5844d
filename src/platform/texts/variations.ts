import { baseLanguages } from './language-codes'
import { getLanguage } from './texts'

type Variation<Field extends string> = { languageKey: string | null } & Partial<Record<Field, string>>

/** A record's text in the user's language. What nobody has translated stands in the record itself, in English. */
export function translatedText<Field extends string>(
  record: Partial<Record<Field, string>> & { variations?: readonly Variation<Field>[] },
  field: Field,
): string {
  const written = record.variations?.filter((variation) => variation[field]) ?? []
  return findInOwnLanguage(written, ({ languageKey }) => languageKey)?.[field] || record[field] || ''
}

/** What is in the user's language, or else in the one that it stands on: who reads Belgian Dutch reads Dutch, too. */
export function findInOwnLanguage<Item>(
  items: readonly Item[],
  languageOf: (item: Item) => string | null,
): Item | undefined {
  const find = (language: string) => items.find((item) => languageOf(item)?.toLowerCase() === language.toLowerCase())
  const language = getLanguage()
  const base = baseLanguages[language]
  return find(language) ?? (base ? find(base) : undefined)
}
