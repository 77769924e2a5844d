import { findInOwnLanguage } from '~/platform/texts/variations'
import type { TextByLanguage } from './sent-hit'

/**
 * A text in the person's language, and the key of the language that it is in. Where nobody has translated it, it stands in
 * English, or in whatever there is. A text that is the same for everybody has no key.
 */
export function pickTranslatedValue(value: TextByLanguage | null | undefined): { text?: string; language?: string } {
  if (!value || typeof value === 'string') return { text: value ?? undefined }
  const texts = Object.entries(value)
  const [language, text] =
    findInOwnLanguage(texts, ([key]) => key) ??
    texts.find(([key, one]) => key.toLowerCase() === 'en' && one) ??
    texts.find(([, one]) => one) ??
    []
  return { text, language }
}
