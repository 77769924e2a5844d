import { configurationService } from '~/platform/requests/configuration-service'
import { createArticleClient } from './article-client'
import { createSuggestionClient } from './suggestion-client'
import { createVariationClient } from './variation-client'

const stories = createArticleClient(configurationService.getStoryUrl, 'stories')
const suggestions = createSuggestionClient(configurationService.getStoryUrl, 'stories')

/** Long texts that are posted into channels and communities. Whoever changes some tells it with `postUIService`. */
export const storyApiService = {
  getStories: stories.list,
  getStory: stories.read,
  /** As people read it, in a language if there is such a version. */
  getPublishedStory: stories.readPublished,
  createStory: stories.create,
  patchStory: stories.change,
  /** Takes all feeds that it is to be in. */
  updateStoryFeeds: (id: string, { feedIds }: { feedIds: readonly string[] }) => stories.file(id, feedIds),
  deleteStory: stories.remove,
  deleteStories: stories.removeAll,
  mergeStories: stories.merge,

  ...createVariationClient(configurationService.getStoryUrl, 'stories'),

  getSuggestedStoryCaption: suggestions.suggestCaption,
  getSuggestedStorySummary: suggestions.suggestSummary,
  getSuggestedStoryTags: suggestions.suggestTags,
  streamSuggestedStoryCaption: suggestions.streamCaption,
  streamSuggestedStorySummary: suggestions.streamSummary,
  generateStoryNarration: suggestions.narrate,
  getStoryNarrationFileDetails: suggestions.readNarration,
  ...suggestions.ofVariations,
}
