import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import { isSwitchedOn } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

/** The news of late, read aloud. */
export const myDigestHelper = {
  /** Whether to offer it. Rejects when one of the organisation's settings can't be read. */
  async checkEnabled(): Promise<boolean> {
    if (!featureService.isFeatureSupported(PlatformEnums.Features.AiEmployeeAppNarrator)) return false
    const [{ isAIEnabled }, { narration }] = await Promise.all([
      contentIntelligenceApiService.getConfigurations(),
      feedConfigurationClient.getConfiguration(),
    ])
    return isAIEnabled === true && isSwitchedOn(narration)
  },
}
