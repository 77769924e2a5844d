import type { Agreement } from '~/data/ai/agreement'
import { type AIConfiguration, contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import type { ServerContentFeedConfiguration } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { findChangedFields } from '~/platform/changes'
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
    async ({ before, after }) => {
      // Only what is new: whoever changes one switch mustn't turn on again what somebody else has just turned off.
      const wanted = { ...after, enableTranslations: after.isAIEnabled && after.enableTranslations }
      const changes = findChangedFields(switchesOfAi(before), switchesOfAi(wanted))
      const ai = switchesOfAi(await (isEmpty(changes) ? getConfigurations() : patchConfigurations(changes)))
      // It stays saved when the rest fails, which is then still a change.
      draft.renew({ ...before, ...ai })
      if (!ai.isAIEnabled) change(draft.model, allOff)
      const feed = ai.isAIEnabled ? findChangedFields(feedOf(before), feedOf(after)) : allOff
      const saved = await (isEmpty(feed)
        ? feedConfigurationClient.getConfiguration()
        : feedConfigurationClient.updateConfiguration(writeSwitches(feed)))
      return { ...ai, ...switchesOfFeed(saved) }
    },
    {
      readAnswer: (saved) => saved,
      failure: t('APPCONFIG.AI_PAGE.NOT_SAVED', 'Failed to save artificial intelligence configuration'),
    },
  )
  return draft
}

type FeedSwitches = Pick<AiSettings, 'insight' | 'narration' | 'generativeAI'>

const allOff: FeedSwitches = { insight: false, narration: false, generativeAI: false }

const feedOf = ({ insight, narration, generativeAI }: FeedSwitches) => ({ insight, narration, generativeAI })

const writeSwitches = (switches: Partial<FeedSwitches>) =>
  Object.fromEntries(Object.entries(switches).map(([name, isOn]) => [name, isOn ? 'On' : 'Off'] as const))

const isEmpty = (changes: object) => Object.keys(changes).length === 0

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
