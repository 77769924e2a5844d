import type { Agreement } from '~/data/ai/agreement'
import { type AIConfiguration, contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import type { ServerContentFeedConfiguration } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

export interface AiSettings {
  isAIEnabled: boolean
  enableTranslations: boolean
  insight: boolean
  narration: boolean
  generativeAI: boolean
}

const { getConfigurations, getMyAgreements, patchConfigurations } = contentIntelligenceApiService

export async function readAiSettings(): Promise<{ settings: AiSettings; terms?: Agreement }> {
  const [ai, feed, terms] = await Promise.all([
    getConfigurations(),
    feedConfigurationClient.getConfiguration(),
    readTerms(),
  ])
  return { settings: { ...switchesOfAi(ai), ...switchesOfFeed(feed) }, terms }
}

/** The newest terms, which somebody has to accept before AI is switched on. Nothing where there are none. */
export const readTerms = async (): Promise<Agreement | undefined> => (await getMyAgreements()).eula?.latest ?? undefined

/** Two services keep the switches. Without AI, all others are off too. */
export function createAiDraft(settings: AiSettings): Draft<AiSettings> {
  const draft = createDraft(
    settings,
    async ({ before, after: { isAIEnabled, enableTranslations, ...feed } }) => {
      const ai = await patchConfigurations({ isAIEnabled, enableTranslations: isAIEnabled && enableTranslations })
      // It stays saved when the rest fails, which is then still a change.
      draft.renew({ ...before, ...switchesOfAi(ai) })
      if (!isAIEnabled) change(draft.model, { insight: false, narration: false, generativeAI: false })
      const write = (isOn: boolean) => (isAIEnabled && isOn ? 'On' : 'Off')
      const saved = await feedConfigurationClient.updateConfiguration({
        insight: write(feed.insight),
        narration: write(feed.narration),
        generativeAI: write(feed.generativeAI),
      })
      return { ...switchesOfAi(ai), ...switchesOfFeed(saved) }
    },
    {
      readAnswer: (saved) => saved,
      failure: t('APPCONFIG.AI_PAGE.NOT_SAVED', 'Failed to save artificial intelligence configuration'),
    },
  )
  return draft
}

const switchesOfAi = ({ isAIEnabled, enableTranslations }: AIConfiguration) => ({
  isAIEnabled: isAIEnabled === true,
  enableTranslations: enableTranslations === true,
})

const switchesOfFeed = ({
  insight,
  narration,
  generativeAI,
}: Pick<ServerContentFeedConfiguration, 'insight' | 'narration' | 'generativeAI'>) => ({
  insight: insight?.value === 'On',
  narration: narration?.value === 'On',
  generativeAI: generativeAI?.value === 'On',
})
