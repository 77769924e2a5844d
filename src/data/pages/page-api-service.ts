import { configurationService } from '~/platform/requests/configuration-service'
import { createArticleClient } from './article-client'
import { createSuggestionClient } from './suggestion-client'
import { createVariationClient } from './variation-client'

const pages = createArticleClient(configurationService.getPageUrl, 'pages')
const suggestions = createSuggestionClient(configurationService.getPageUrl, 'pages')

/** Long texts that belong to topics. Whoever changes some tells it with `pagesHelper.fireEvent`, once for all of them. */
export const pageApiService = {
  getPages: pages.list,
  getPage: pages.read,
  /** As people read it, in a language if there is such a version. */
  getPublishedPage: pages.readPublished,
  createPage: pages.create,
  patchPage: pages.change,
  /** Takes all topics and communities that it is to be in. */
  updatePageTopics: (id: string, { topicIds }: { topicIds: readonly string[] }) => pages.file(id, topicIds),
  deletePage: pages.remove,
  deletePages: pages.removeAll,
  mergePages: pages.merge,

  ...createVariationClient(configurationService.getPageUrl, 'pages'),

  getSuggestedPageCaption: suggestions.suggestCaption,
  getSuggestedPageSummary: suggestions.suggestSummary,
  getSuggestedPageTags: suggestions.suggestTags,
  streamSuggestedPageCaption: suggestions.streamCaption,
  streamSuggestedPageSummary: suggestions.streamSummary,
  generatePageNarration: suggestions.narrate,
  getPageNarrationFileDetails: suggestions.readNarration,
  ...suggestions.ofVariations,
}
