import { useEffect, useEffectEvent, useState } from 'react'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createTranslationMemory, type TranslatableText } from './translatable-text'
import { type TextsToTranslate, translateTexts } from './translate-texts'
import { useLanguages } from './use-languages'

interface Options {
  /** In which people write now. */
  language: string
  /** Whose texts they are, for whoever translates them. */
  source: Pick<TextsToTranslate, 'serviceName' | 'entityName' | 'entityReference'>
  /** Those on screen, also when they aren't saved yet. */
  listTexts(): readonly TranslatableText[]
}

/**
 * All that a `LanguageMenu` needs above texts that people write in several languages. Into the language on screen everything
 * is translated anew. Of the others nobody sees what stands there, so what people have written stays, unless it belongs to
 * other English words.
 */
export function useTranslating({ language, source, listTexts }: Options) {
  const [isTranslating, setIsTranslating] = useState(false)
  const { languages, mayTranslate } = useLanguages()
  const others = languages.map(({ value }) => value).filter((value) => value !== 'en')

  const [opened] = useState(listTexts)
  const [memory] = useState(createTranslationMemory)
  const noteOpened = useEffectEvent(() => memory.note(opened, others))
  // Until the languages are there, nobody can write in another one.
  const hasOthers = others.length > 0
  useEffect(() => {
    if (hasOthers) noteOpened()
  }, [hasOthers])
  const noteWritten = useEffectEvent((left: string) => memory.note(listTexts(), [left]))
  // Only now can people change the English words beside what they have written.
  useEffect(() => (language === 'en' ? undefined : () => noteWritten(language)), [language])

  const translate = async (scope: 'current' | 'all') => {
    setIsTranslating(true)
    const wanted = scope === 'current' ? [language] : others
    const notice = notificationHelper.showInfo(
      scope === 'current'
        ? t('TRANSLATIONS.TRANSLATING', 'Translating...')
        : t('TRANSLATIONS.TRANSLATING_ALL', 'Translating {{count | one: # language | other: # languages}}...', {
            count: wanted.length,
          }),
      0,
    )
    try {
      const asked = listTexts().filter(({ english }) => english.trim())
      const translations = await translateTexts({
        ...source,
        languages: wanted,
        texts: asked.map(({ reference, english }) => ({ reference, text: english })),
      })
      for (const { reference, targetLanguage, text } of translations) {
        const english = asked.find((one) => one.reference === reference)?.english
        // Meanwhile people may have put them in another order, or written something else.
        for (const one of listTexts().filter((shown) => shown.english === english)) {
          if (!text || (scope === 'all' && !memory.needsTranslation(one, targetLanguage))) continue
          memory.write(one, targetLanguage, text)
        }
      }
    } catch (failure) {
      tellFailure(failure, t('TRANSLATIONS.FAILED', 'Failed to translate'))
    }
    notice.api.close()
    setIsTranslating(false)
  }
  return {
    isTranslating,
    translate: mayTranslate ? (scope: 'current' | 'all') => void translate(scope) : undefined,
    languages,
  }
}
