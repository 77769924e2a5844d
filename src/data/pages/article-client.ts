import { address, withQuery, type BaseAddress } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Page, PageChanges, PublishedArticle, StoredPage } from './page'
import { mapPage, mapPublished } from './page-mapper'

/** Pages and stories have a service each, and both answer in the same way. */
export const createArticleClient = (base: () => BaseAddress, kind: 'pages' | 'stories') => ({
  read: (id: string): Task<Page> =>
    sendOnce<StoredPage>({
      url: address`${base()}/${kind}/${id}?includeVariations=true&includeNotPublishedVariations=true`,
    }).map(mapPage),

  readPublished: (id: string, preferredVariation?: string): Task<PublishedArticle> =>
    sendOnce<PublishedArticle>({
      url: withQuery(
        address`${base()}/${kind}/${id}/published?includeVariations=true`,
        criteriaHelper.createQueryParamsURL(preferredVariation ? { preferredVariation } : {}),
      ),
    }).map(mapPublished),

  change: (id: string, changes: PageChanges): Task<Page> =>
    sendOnce<StoredPage>({ url: address`${base()}/${kind}/${id}`, method: 'PATCH', data: changes }).map(mapPage),

  remove: (id: string): Task<unknown> => sendOnce({ url: address`${base()}/${kind}/${id}`, method: 'DELETE' }),
})
