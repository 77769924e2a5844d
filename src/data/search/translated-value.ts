import { getLanguage } from '~/platform/texts/texts'
import type { TextByLanguage } from './sent-hit'

/**
 * A text in the person's language, and the key of the language that it is in. Where nobody has translated it, it stands in
 * English, or in whatever there is. A text that is the same for everybody has no key.
 */
export function pickTranslatedValue(value: TextByLanguage | null | undefined): { text?: string; language?: string } {
  if (!value || typeof value === 'string') return { text: value ?? undefined }
  const texts = Object.entries(value)
  const own = getLanguage().toLowerCase()
  const [language, text] =
    texts.find(([key]) => key.toLowerCase() === own) ??
    texts.find(([key, one]) => key.toLowerCase() === 'en' && one) ??
    texts.find(([, one]) => one) ??
    []
  return { text, language }
}
