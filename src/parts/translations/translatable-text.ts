import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'

/** A text that people write in several languages. */
export interface TranslatableText {
  /** Which of a record's texts it is. */
  reference: string
  english: string
  /** What stands there in a language, without help from another one. */
  readIn(language: string): string
  write(language: string, text: string): void
}

export const writtenText = <Field extends string>(
  reference: string,
  record: Parameters<typeof readTextIn<Field>>[0],
  field: Field,
): TranslatableText => ({
  reference,
  english: readTextIn(record, field, 'en'),
  readIn: (language) => readTextIn(record, field, language),
  write: (language, text) => writeTextIn(record, field, language, text),
})

/** From which English texts a translation was made: once somebody has changed those, it is out of date. */
const sources = new Map<string, Set<string>>()
const keyOf = (language: string, translation: string) => `${language.toLowerCase()} ${translation}`

/** Takes what stands in these languages for translations of the English words beside it. */
export function noteSources(texts: readonly TranslatableText[], languages: readonly string[]): void {
  for (const text of texts) {
    for (const language of languages) {
      const key = keyOf(language, text.readIn(language))
      sources.set(key, (sources.get(key) ?? new Set()).add(text.english))
    }
  }
}

/** Whether a language lacks it, or has only what was made of other English words. What people have written since stays. */
export function needsTranslation(text: TranslatableText, language: string): boolean {
  const translation = text.readIn(language)
  if (!translation.trim()) return true
  const known = sources.get(keyOf(language, translation))
  return known !== undefined && !known.has(text.english)
}
