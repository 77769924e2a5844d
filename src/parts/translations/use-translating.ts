import { useState } from 'react'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type TextsToTranslate, translateTexts } from './translate-texts'
import { useLanguages } from './use-languages'

interface Options {
  /** In which people write now. */
  language: string
  /** The texts on screen, also those that aren't saved yet. */
  getTexts(): Omit<TextsToTranslate, 'languages'>
  onTranslated(translation: { reference: string; targetLanguage: string; text: string }): void
}

/** All that a `LanguageMenu` needs above texts that people write in several languages. */
export function useTranslating({ language, getTexts, onTranslated }: Options) {
  const [isTranslating, setIsTranslating] = useState(false)
  const { languages, mayTranslate } = useLanguages()
  const translate = async (scope: 'current' | 'all') => {
    setIsTranslating(true)
    const others = languages.map(({ value }) => value).filter((value) => value !== 'en')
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
      const translations = await translateTexts({ ...getTexts(), languages: wanted })
      translations.forEach(onTranslated)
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
