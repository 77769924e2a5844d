import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { byLabel } from '~/platform/texts/order'
import { canTranslateTexts } from './translate-texts'

/** The languages in which an organisation writes, English first, and whether its AI may translate. */
export function useLanguages() {
  const { result: languages = [] } = useLoaded(() => feedConfigurationClient.getEnabledLanguages(true))
  const { result: mayTranslate = false } = useLoaded(canTranslateTexts)
  const english = languagesHelper.getLanguageByKey('en', true) ?? { value: 'en', label: 'English' }
  return { languages: [english, ...languages.filter(({ value }) => value !== 'en').toSorted(byLabel)], mayTranslate }
}
