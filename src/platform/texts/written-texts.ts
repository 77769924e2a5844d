import { runInAction } from 'mobx'
import { byItem } from '../changes'

type Translated<Field extends string> = { [Name in Field]?: string } & {
  variations?: ({ languageKey: string } & Partial<Record<Field, string>>)[]
}

/** What stands in a language, without help from another one: for people who write it. Readers get `translatedText`. */
export function readTextIn<Field extends string>(record: Translated<Field>, field: Field, language: string): string {
  const text = record.variations?.find(isIn(language))?.[field]
  return (language === 'en' ? text || record[field] : text) ?? ''
}

/** English stands in the record itself. Where it is among the translations as well, it changes there too. */
export function writeTextIn<Field extends string>(
  record: Translated<Field>,
  field: Field,
  language: string,
  text: string,
): void {
  const { variations = [] } = record
  const before = variations.find(isIn(language))
  const isBase = language === 'en'
  const written = { ...(before ?? { languageKey: language }), [field]: text }
  const isFilled = Object.entries(written).some(([name, value]) => name !== 'languageKey' && value)
  const now = isFilled && (before || !isBase) ? [written] : []
  const all = before ? variations.flatMap((one) => (one === before ? now : [one])) : [...variations, ...now]
  runInAction(() =>
    Object.assign(record, isBase && { [field]: text }, all.length + variations.length > 0 && { variations: all }),
  )
}

/** Two people may each translate the same record. */
export const byLanguage = byItem<{ languageKey: string }>(({ languageKey }) => languageKey.toLowerCase())

/** Enabled languages are written small, and stored ones as "fr-CA". */
const isIn = (language: string) => (variation: { languageKey: string | null }) =>
  variation.languageKey?.toLowerCase() === language.toLowerCase()
