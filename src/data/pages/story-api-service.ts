import { configurationService } from '~/platform/requests/configuration-service'
import { createArticleClient } from './article-client'

const client = createArticleClient(configurationService.getStoryUrl, 'stories')

/** Long texts that are posted into channels and communities. */
export const storyApiService = {
  getStory: client.read,
  /** As people read it, in a language if there is such a version. */
  getPublishedStory: client.readPublished,
  patchStory: client.change,
  deleteStory: client.remove,
}
