import { runInAction } from 'mobx'
import { useRef } from 'react'
import type { HomepageWidget, LanguageVariation } from '~/data/theme/homepage'
import { useTranslating } from '~/parts/translations/use-translating'

type Translated<Field extends string> = { [Name in Field]?: string } & { variations?: LanguageVariation<Field>[] }

/** What stands in a language, without help from another one. */
export const readTextIn = <Field extends string>(record: Translated<Field>, field: Field, language: string): string =>
  (language === 'en' ? record[field] : record.variations?.find(isIn(language))?.[field]) ?? ''

/** English stands in the record itself. */
export function writeTextIn<Field extends string>(
  record: Translated<Field>,
  field: Field,
  language: string,
  text: string,
): void {
  const { variations = [] } = record
  const before = variations.find(isIn(language))
  const written = text ? [{ ...(before ?? { languageKey: language }), [field]: text }] : []
  const inOthers = before
    ? variations.flatMap((one) => (one === before ? written : [one]))
    : [...variations, ...written]
  runInAction(() => Object.assign(record, language === 'en' ? { [field]: text } : { variations: inOthers }))
}

const isIn = (language: string) => (variation: { languageKey: string }) =>
  variation.languageKey.toLowerCase() === language.toLowerCase()

interface WidgetText {
  english: string | undefined
  write(language: string, text: string): void
}

/** All that people read of a widget, in the languages that the organisation has. */
export function useWidgetTranslating(widget: HomepageWidget, language: string) {
  /** People may put the texts in another order before the answer comes. */
  const asked = useRef<WidgetText[]>([])
  return useTranslating({
    language,
    getTexts() {
      asked.current = listTexts(widget).filter(({ english }) => english?.trim())
      return {
        serviceName: 'Theme',
        entityName: 'CommunityWidget',
        entityReference: widget.id ?? '',
        texts: asked.current.map(({ english = '' }, index) => ({ reference: String(index), text: english })),
      }
    },
    onTranslated: ({ reference, targetLanguage, text }) =>
      asked.current[Number(reference)]?.write(targetLanguage, text),
  })
}

function listTexts(widget: HomepageWidget): WidgetText[] {
  const shortcuts = widget.type === 'Shortcuts' ? widget.config.data.shortcuts : []
  return [
    { english: widget.name, write: (language, text) => writeTextIn(widget, 'name', language, text) },
    ...shortcuts.map((shortcut): WidgetText => ({
      english: shortcut.title,
      write: (language, text) => writeTextIn(shortcut, 'title', language, text),
    })),
  ]
}
