import { getLanguage } from './texts'

type Variation<Field extends string> = { languageKey: string | null } & Partial<Record<Field, string>>

/** A record's text in the user's language. What nobody has translated stands in the record itself, in English. */
export function translatedText<Field extends string>(
  record: Partial<Record<Field, string>> & { variations?: readonly Variation<Field>[] },
  field: Field,
): string {
  const language = getLanguage().toLowerCase()
  const variation = record.variations?.find(({ languageKey }) => languageKey?.toLowerCase() === language)
  return variation?.[field] || record[field] || ''
}
