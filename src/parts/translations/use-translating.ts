import { useState } from 'react'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { canTranslateTexts, type TextsToTranslate, translateTexts } from './translate-texts'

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
  const { result: languages = [] } = useLoaded(() => feedConfigurationClient.getEnabledLanguages(true))
  const { result: mayTranslate = false } = useLoaded(canTranslateTexts)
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
  const english = languagesHelper.getLanguageByKey('en', true) ?? { value: 'en', label: 'English' }
  return {
    isTranslating,
    translate: mayTranslate ? (scope: 'current' | 'all') => void translate(scope) : undefined,
    languages: [english, ...languages.filter(({ value }) => value !== 'en')],
  }
}
