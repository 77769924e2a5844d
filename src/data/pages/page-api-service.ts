import { configurationService } from '~/platform/requests/configuration-service'
import { createArticleClient } from './article-client'

const client = createArticleClient(configurationService.getPageUrl, 'pages')

/** Long texts that belong to topics. */
export const pageApiService = {
  getPage: client.read,
  /** As people read it, in a language if there is such a version. */
  getPublishedPage: client.readPublished,
  patchPage: client.change,
  deletePage: client.remove,
}
