import { useLoaded } from '~/kit/layout/use-loaded'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { readLanguages } from './read-languages'
import { canTranslateTexts } from './translate-texts'

/** The languages in which an organisation writes, English first, and whether its AI may translate. */
export function useLanguages() {
  const { result: languages = [] } = useLoaded(readLanguages)
  const { result: mayTranslate = false } = useLoaded(canTranslateTexts)
  const english = languagesHelper.getLanguageByKey('en', true) ?? { value: 'en', label: 'English' }
  return { languages: [english, ...languages.filter(({ value }) => value !== 'en')], mayTranslate }
}
