import { inLanguage } from '~/data/feeds/feed-addresses'
import { address, withQuery, type BaseAddress } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, unlessDone } from '~/platform/requests/lost-answers'
import { isNotFound, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { authorizationService } from '~/platform/session/authorization-service'
import type { MergedPages, NewPage, Page, PageChanges, PublishedArticle, StoredPage } from './page'
import { mapPage, mapPublished } from './page-mapper'

/** A new one. It is there, also where it couldn't be filed under its topic: whoever made it has to hear of that. */
export type MadePage = Page & { missingTopic?: NewPage['topic'] }

/** Pages and stories have a service each, and both answer in the same way. */
export function createArticleClient(base: () => BaseAddress, kind: 'pages' | 'stories') {
  const all = () => address`${base()}/${kind}`
  const one = (id: string) => address`${base()}/${kind}/${id}`

  /** Those that the signed-in person may change, in any state, unless a filter says otherwise. */
  const list = (criteria?: Criteria): Task<ListPage<Page>> =>
    readPage<StoredPage, Page>(
      all(),
      criteriaHelper.withFilters(criteria, { ...(kind === 'pages' && { includeVariations: true }), ...inLanguage() }),
      mapPage,
    )

  const read = (id: string): Task<Page> =>
    sendOnce<StoredPage>({
      url: withQuery(one(id), 'includeVariations=true&includeNotPublishedVariations=true'),
    }).map(mapPage)

  const createOne = createOnce(
    (page: NewPage) => sendOnce<StoredPage>({ url: all(), method: 'POST', data: page }).map(mapPage),
    async ({ name = '' }, isNew) => {
      const filters = { authorId: authorizationService.getCurrentUser()?.id }
      const newest = await list(criteriaHelper.createCriteria({ limit: 10, sortBy: '-createdAt', filters }))
      return newest.items.find((page) => (page.name ?? '') === name && isNew(page))
    },
  )

  /** Takes the place of all feeds in which it is. */
  const file = (id: string, feedIds: readonly string[]): Task<unknown> =>
    kind === 'pages'
      ? sendOnce({ url: address`${base()}/pages/${id}/topics`, method: 'PUT', data: { topicIds: feedIds } })
      : sendOnce({ url: address`${base()}/stories/${id}/feeds`, method: 'PUT', data: { feedIds } })

  return {
    list,
    read,
    file,

    readPublished: (id: string, preferredVariation?: string): Task<PublishedArticle> =>
      sendOnce<PublishedArticle>({
        url: withQuery(
          address`${base()}/${kind}/${id}/published?includeVariations=true`,
          criteriaHelper.createQueryParamsURL(preferredVariation ? { preferredVariation } : {}),
        ),
      }).map(mapPublished),

    create: (page: NewPage = {}): Task<MadePage> =>
      createOne(page).map((made) => {
        const { topic } = page
        if (!topic?.id) return made
        return file(made.id, [topic.id]).then(
          () => made,
          () => ({ ...made, missingTopic: topic }),
        )
      }),

    change: (id: string, changes: PageChanges): Task<Page> =>
      sendOnce<StoredPage>({ url: one(id), method: 'PATCH', data: changes }).map(mapPage),

    remove: (id: string): Task<true> => deleteOnce(sendOnce({ url: one(id), method: 'DELETE' }), () => read(id)),

    /** All of them, or none when the server refuses one. */
    removeAll: (ids: readonly string[]): Task<unknown> =>
      sendOnce({ url: address`${base()}/${kind}/delete`, method: 'POST', data: ids }),

    merge: (merged: MergedPages): Task<unknown> =>
      unlessDone(sendOnce({ url: address`${base()}/${kind}/merge`, method: 'POST', data: merged }), async () => {
        // Whoever asks for one that was merged gets the one that is left.
        const others = merged.pages.filter(({ id }) => id !== merged.primaryPageId)
        const gone = await Promise.all(
          others.map(({ id }) => read(id).then((found) => found.id === merged.primaryPageId, isNotFound)),
        )
        return gone.every(Boolean) || undefined
      }),
  }
}
