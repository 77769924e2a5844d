import { useQuery } from '@tanstack/react-query'
import { translationClient, type TranslationScope } from '~/data/posts/translation-client'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { useContentIntelligenceConfigurations } from '~/parts/ai/generative-ai'
import { cancelledBy } from '~/parts/screens/api-client'
import { readLanguages } from '~/parts/translations/read-languages'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { authorizationService } from '~/platform/session/authorization-service'

const { AiEmployeeAppTranslationUsercontent, MultiLanguage } = PlatformEnums.Features

/** Whether the organisation lets AI translate. False until that is known. */
export function useTranslationsEnabled(): { translationsEnabled: boolean; isLoading: boolean } {
  const { data, isLoading } = useContentIntelligenceConfigurations()
  return { translationsEnabled: data?.isAIEnabled === true && data.enableTranslations === true, isLoading }
}

/** Whether people can have what somebody wrote in their language, and would want to: they don't read its own. */
export function useCanTranslate(baseLanguage: string | undefined): boolean {
  const { translationsEnabled } = useTranslationsEnabled()
  const isSupported = featureService.isFeatureSupported(AiEmployeeAppTranslationUsercontent)
  return isSupported && translationsEnabled && Boolean(baseLanguage) && !isOwnLanguage(baseLanguage)
}

const isOwnLanguage = (language = ''): boolean => withoutCountry(language) === withoutCountry(ownLanguage())

/** Whoever reads "en-GB" reads "en", too. Chinese has two scripts. */
const withoutCountry = (language: string) => /^[a-z]+(-han[st])?/.exec(language.toLowerCase())?.[0]

/** The language into which texts are translated for the person. The login learns only later of another choice. */
export const ownLanguage = (): string =>
  userPreferenceHelper.getCurrentLanguage() || (authorizationService.getCurrentUser()?.language ?? '')

export function useLanguageSettings() {
  const { translationsEnabled, isLoading } = useTranslationsEnabled()
  const multiLanguagesEnabled = featureService.isFeatureSupported(MultiLanguage)
  const languages = useQuery({
    queryKey: ['enabled-languages'],
    queryFn: readLanguages,
  })
  return {
    isLoading: isLoading || languages.isLoading,
    preferredLanguage: userPreferenceHelper.getCurrentLanguage(),
    enabledLanguages: languages.data ?? [],
    aiTranslationsEnabled: multiLanguagesEnabled && translationsEnabled,
    multiLanguagesEnabled,
  }
}

/** Asks only while `enabled`, which is when somebody wants to see it. */
export const usePostTranslation = (
  postId: string,
  targetLanguage: string,
  scope: TranslationScope[] = ['CaptionContent'],
  { enabled = false }: { enabled?: boolean } = {},
) =>
  useQuery({
    queryKey: ['postTranslation', postId, targetLanguage, scope],
    queryFn: ({ signal }) => cancelledBy(signal, translationClient.getPostTranslation(postId, targetLanguage, scope)),
    enabled,
  })

export const useCommentTranslation = (
  postId: string,
  commentId: string,
  targetLanguage: string,
  { enabled = true }: { enabled?: boolean } = {},
) =>
  useQuery({
    queryKey: ['commentTranslation', postId, commentId, targetLanguage],
    queryFn: ({ signal }) =>
      cancelledBy(signal, translationClient.getCommentTranslation(postId, commentId, targetLanguage)),
    enabled,
  })
