import { useQuery } from '@tanstack/react-query'
import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import { cancelledBy } from '~/parts/screens/api-client'
import { useGlobalConfiguration } from '~/parts/screens/shared-queries'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

const { Ai, AiEmployeeAppGenerative, AiEmployeeAppImageGeneration } = PlatformEnums.Features

/** So many words say enough for a picture to be made of them. */
const wordsForPicture = 35

/** What the organisation has settled about AI. */
export const useContentIntelligenceConfigurations = ({ enabled = true } = {}) =>
  useQuery({
    enabled,
    queryKey: ['contentIntelligenceApiService'],
    queryFn: ({ signal }) => cancelledBy(signal, contentIntelligenceApiService.getConfigurations()),
    retry: false,
  })

/** Which help with writing employees are offered. None until everything is known. */
export function useGenerativeAiAvailability({ numberOfWords = 0 }: { numberOfWords?: number } = {}) {
  const account = useContentIntelligenceConfigurations()
  const feeds = useGlobalConfiguration()
  const isOn = (feature: typeof Ai | typeof AiEmployeeAppGenerative | typeof AiEmployeeAppImageGeneration) =>
    !featureService.isFeatureDisabled(feature)
  const generativeAIEnabled =
    account.data?.isAIEnabled === true &&
    feeds.data?.generativeAI?.currentValue === 'On' &&
    isOn(Ai) &&
    isOn(AiEmployeeAppGenerative)
  return {
    generativeAIEnabled,
    isImageGenerationSupported: generativeAIEnabled && isOn(AiEmployeeAppImageGeneration),
    canAutoGenerateImage: numberOfWords >= wordsForPicture,
    isLoading: account.isLoading || feeds.isLoading,
  }
}
