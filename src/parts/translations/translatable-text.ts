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
  const sources = new Map<string, string>()
  // Others may have the same translation: "Ton" is clay, and also sound.
  const keyOf = ({ reference, readIn }: TranslatableText, language: string) =>
    [reference, language.toLowerCase(), readIn(language)].join(' ')
  return {
    /** Takes what is new in these languages for translations of the English words beside it. */
    note(texts: readonly TranslatableText[], languages: readonly string[]): void {
      for (const text of texts) {
        for (const language of languages) {
          const key = keyOf(text, language)
          if (!sources.has(key)) sources.set(key, text.english)
        }
      }
    },

    write(text: TranslatableText, language: string, translation: string): void {
      text.write(language, translation)
      sources.set(keyOf(text, language), text.english)
    },

    /** Whether a language lacks it, or has only what was made of other English words. */
    needsTranslation(text: TranslatableText, language: string): boolean {
      const source = sources.get(keyOf(text, language))
      return !text.readIn(language).trim() || (source !== undefined && source !== text.english)
    },
  }
}
