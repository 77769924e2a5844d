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

/**
 * Remembers, for as long as somebody has texts open, from which English words their translations were made: once these
 * have changed, a translation is out of date.
 */
export function createTranslationMemory() {
  const sources = new Map<string, Set<string>>()
  // Others may have the same translation: "Ton" is clay, and also sound.
  const keyOf = ({ reference, readIn }: TranslatableText, language: string) =>
    [reference, language.toLowerCase(), readIn(language)].join(' ')
  return {
    /** Takes what stands in these languages for translations of the English words beside it. */
    note(texts: readonly TranslatableText[], languages: readonly string[]): void {
      for (const text of texts) {
        for (const language of languages) {
          const key = keyOf(text, language)
          sources.set(key, (sources.get(key) ?? new Set()).add(text.english))
        }
      }
    },

    /** Whether a language lacks it, or has only what was made of other English words. What people have written since stays. */
    needsTranslation(text: TranslatableText, language: string): boolean {
      if (!text.readIn(language).trim()) return true
      const known = sources.get(keyOf(text, language))
      return known !== undefined && !known.has(text.english)
    },
  }
}
