import { address, type Address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { AppLink, AppLinkCategory, AppLinkDraft, UrlMetadata } from './app-link'
import { appLinksMapper, type Sent } from './app-links-mapper'

/** Links to other apps, and their categories. A single link is null when the server says nothing. */
export const appLinksApiService = {
  /** For administrators. Filters: "locationids", "usergroupids", "ids", and "viewas" for what a person sees. */
  getAppLinks: (criteria?: Criteria): Task<ListPage<AppLink>> =>
    readPage(address`${base()}/apps`, criteria, appLinksMapper.mapAppLink),

  /** What the signed-in person may see. The filter "promotedTo" takes one of `PromotionType`. */
  getMyAppLinks: (criteria?: Criteria): Task<ListPage<AppLink>> =>
    readPage(address`${base()}/apps/me`, criteria, appLinksMapper.mapAppLink),

  getAppLink: (id: string): Task<AppLink | null> =>
    sendHttpRequest<Sent<AppLink> | ''>({ url: address`${base()}/apps/${id}` }).map((link) =>
      link ? appLinksMapper.mapAppLink(link) : null,
    ),

  createAppLink: (appLink: AppLinkDraft): Task<AppLink> => save('POST', address`${base()}/apps`, appLink),

  /** Changes only the fields that are given. */
  patchAppLink: (appLink: AppLinkDraft & { id: string }): Task<AppLink> =>
    save('PATCH', address`${base()}/apps/${appLink.id}`, appLink),

  deleteAppLink: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/apps/${id}`, method: 'DELETE', multiplex: true }),

  /** Counts that the signed-in person has opened a link. */
  addAppLinkUsage: (appLinkId: string): Task<AppLink> => save('POST', address`${base()}/apps/${appLinkId}/usage`),

  /** Where a link leads for the signed-in person, with what its address is told about them. */
  resolveAppLinkUrl: (appLinkId: string): Task<{ url: string }> =>
    sendHttpRequest({ url: address`${base()}/apps/${appLinkId}/launchurl` }),

  /** Reads a web page each time that it is asked. */
  getUrlMetadata: (url: string): Task<UrlMetadata> =>
    sendHttpRequest<Partial<UrlMetadata>>({ url: address`${base()}/metadata`, method: 'POST', data: { url } }).map(
      appLinksMapper.mapUrlMetadata,
    ),

  getCategories: (criteria?: Criteria): Task<ListPage<AppLinkCategory>> =>
    readPage(address`${base()}/categories`, criteria, appLinksMapper.mapCategory),

  createCategory: (category: Partial<AppLinkCategory> & { name: string }) =>
    saveCategory('POST', address`${base()}/categories`, category),

  patchCategory: (category: AppLinkCategory) =>
    saveCategory('PATCH', address`${base()}/categories/${category.id}`, category),

  deleteCategory: (id: string): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/categories/${id}`, method: 'DELETE', multiplex: true }),

  /** Removes the categories that no link is in. */
  cleanupUnusedCategories: (): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/categories/cleanup`, method: 'POST', multiplex: true }),
}

const base = configurationService.getAppLinksUrl

const save = (method: 'POST' | 'PATCH', url: Address, data?: AppLinkDraft) =>
  sendHttpRequest<Sent<AppLink>>({ url, method, data, multiplex: true }).map(appLinksMapper.mapAppLink)

const saveCategory = (method: 'POST' | 'PATCH', url: Address, data: Partial<AppLinkCategory>) =>
  sendHttpRequest<Sent<AppLinkCategory>>({ url, method, data, multiplex: true }).map(appLinksMapper.mapCategory)
