import { featureService, type PlatformFeature } from '~/platform/features/feature-service'
import { contentIntelligenceApiService } from './content-intelligence-api-service'

/**
 * Whether to offer something that needs the organisation's AI. Never rejects: without an answer from the server there is
 * none.
 */
export async function hasAiFeature(feature: PlatformFeature): Promise<boolean> {
  if (!featureService.isFeatureSupported(feature)) return false
  try {
    return (await contentIntelligenceApiService.getConfigurations()).isAIEnabled === true
  } catch {
    return false
  }
}
