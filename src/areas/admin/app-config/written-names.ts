import type { LanguageVariation } from '~/data/theme/homepage'

interface Texts {
  name: string
  /** Not everything has one. */
  description?: string
}

/** Texts while people write them: English stands in the record itself, and only there. */
export interface WrittenTexts extends Texts {
  variations: LanguageVariation<'name' | 'description'>[]
}

const isEnglish = ({ languageKey }: { languageKey: string }) => languageKey.toLowerCase() === 'en'

/** Stored translations may have an English one, which holds then. */
export function readNames({ name, description, variations }: WrittenTexts): WrittenTexts {
  const english = variations.find(isEnglish)
  return {
    name: english?.name || name,
    ...(description !== undefined && { description: english?.description || description }),
    variations: variations.filter((variation) => !isEnglish(variation)),
  }
}

/**
 * As the server keeps them: all languages in one list, with English first. Whoever has written nothing in English gives the
 * record itself the first name that there is.
 */
export function writeNames({ name, description, variations }: WrittenTexts): WrittenTexts {
  const english = { languageKey: 'en', name, ...(description !== undefined && { description }) }
  const written = [english, ...variations].filter((texts) => texts.name?.trim() || texts.description?.trim())
  const base = written.find((texts) => texts.name?.trim()) ?? english
  return {
    name: base.name ?? '',
    ...(description !== undefined && { description: base.description ?? '' }),
    variations: written,
  }
}
