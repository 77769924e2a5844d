import { useContentIntelligenceConfigurations } from '~/parts/ai/generative-ai'
import { useGlobalConfiguration } from '~/parts/screens/shared-queries'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

const { Ai, AiEmployeeAppInsights } = PlatformEnums.Features

/** So many words say enough for tags, a summary or a caption to be made of them. */
const wordsForInsights = 35

/** Whether the AI suggests something about a text. */
export function useAIInsights({ numberOfWords = 0 }: { numberOfWords?: number }) {
  const account = useContentIntelligenceConfigurations()
  const feeds = useGlobalConfiguration()
  const isSupported = !featureService.isFeatureDisabled(Ai) && !featureService.isFeatureDisabled(AiEmployeeAppInsights)
  return {
    insightsEnabled: account.data?.isAIEnabled === true && feeds.data?.insight?.currentValue === 'On' && isSupported,
    isLongEnough: numberOfWords >= wordsForInsights,
  }
}
