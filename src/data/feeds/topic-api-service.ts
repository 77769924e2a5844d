import type { Change } from '~/platform/changes'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendOnce } from '~/platform/requests/request-service'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import type { NewTopic, ServerTopic, Topic, TopicCategory, TopicChanges, TopicTarget } from './topic'
import { repeatAudienceChange } from './topic-audience'
import type { EntryChanges } from './topic-collection'
import { topicsMapper } from './topics-mapper'

const { mapTopic, mapCategory } = topicsMapper

/** Topics, for those who look after them, and the categories that they are grouped by. */
export const topicApiService = {
  /** With its texts in a language, such as "de", where it has them. */
  getTopic: (id: string, { preferredLanguage }: { preferredLanguage?: string } = {}): Task<Topic> =>
    sendOnce<ServerTopic>({
      url: withQuery(
        address`${base()}/topics/${id}`,
        criteriaHelper.createQueryParamsURL(preferredLanguage ? { preferredVariation: preferredLanguage } : {}),
      ),
    }).map(mapTopic),

  getTopics: (criteria?: Criteria): Task<ListPage<Topic>> => readPage(address`${base()}/topics`, criteria, mapTopic),

  /** Those that somebody has changed last. */
  getRecentTopics: (criteria: Criteria = { start: 0, limit: 8, sortBy: '-updatedAt' }): Task<ListPage<Topic>> =>
    topicApiService.getTopics(criteria),

  createTopic: (topic: NewTopic): Task<Topic> => createTopicOnce(topic),
  patchTopic: (id: string, changes: TopicChanges): Task<Topic> =>
    sendOnce<ServerTopic>({ url: address`${base()}/topics/${id}`, method: 'PATCH', data: changes }).map(mapTopic),

  /** What others have changed since the audience was read stays. */
  changeAudience: (
    id: string,
    change: Change<readonly TopicTarget[]>,
    others: Pick<TopicChanges, 'privacyType'> = {},
  ): Task<Topic> =>
    topicApiService.getTopic(id).map(({ publishingTargets }) =>
      topicApiService.patchTopic(id, {
        ...others,
        publishingTargets: [...repeatAudienceChange(publishingTargets, change)],
      }),
    ),

  /** The topic is no longer for this person, unless it is for a group or a place of theirs. */
  removeMember: (topicId: string, userId: string): Task<Topic> =>
    topicApiService.getTopic(topicId).map(({ publishingTargets }) =>
      topicApiService.patchTopic(topicId, {
        publishingTargets: publishingTargets.filter(({ targetId }) => String(targetId) !== userId),
      }),
    ),

  deleteTopic: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/topics/${id}`, method: 'DELETE' }), () =>
      topicApiService.getTopic(id),
    ),
  /** @deprecated Use `deleteTopic` for each, which finds out what became of a lost answer. */
  deleteTopics: (ids: readonly string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/delete`, method: 'POST', data: ids }),

  addPagesToTopic: (topicId: string, pageIds: readonly string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/${topicId}/posts`, method: 'POST', data: pageIds }),
  /** They stay where else they are. */
  deletePagesFromTopic: (topicId: string, pageIds: readonly string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/${topicId}/posts/delete`, method: 'POST', data: pageIds }),

  /** A group of the sitemap. Pages have a line there as soon as they are in the topic. */
  addCollectionEntry: (topicId: string, entry: EntryChanges & { name: string }): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/${topicId}/collection`, method: 'POST', data: entry }),
  changeCollectionEntry: (topicId: string, entryId: string, changes: EntryChanges): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/${topicId}/collection/${entryId}`, method: 'PATCH', data: changes }),
  /** What lies below it moves up into its place. */
  deleteCollectionEntry: (topicId: string, entryId: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/topics/${topicId}/collection/${entryId}`, method: 'DELETE' }),

  getCategories: (criteria?: Criteria): Task<ListPage<TopicCategory>> =>
    readPage(address`${base()}/categories`, criteria, mapCategory),
  createCategory: (category: Omit<TopicCategory, 'id'>): Task<TopicCategory> => createCategoryOnce(category),
  /** Takes the whole category: languages that it lacks are gone. */
  patchCategory: (category: TopicCategory): Task<TopicCategory> =>
    sendOnce<TopicCategory>({
      url: address`${base()}/categories/${category.id}`,
      method: 'PATCH',
      data: category,
    }).map(mapCategory),
  deleteCategory: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/categories/${id}`, method: 'DELETE' }), () => findCategory(id)),
}

const base = configurationService.getTopicUrl

const createTopicOnce = createOnce(
  (topic: NewTopic) =>
    sendOnce<ServerTopic>({ url: address`${base()}/topics`, method: 'POST', data: topic }).map(mapTopic),
  async ({ name }, isNew) =>
    (await topicApiService.getRecentTopics({ limit: 10, sortBy: '-createdAt' })).items.find(
      (topic) => topic.name === name && isNew(topic),
    ),
)

const createCategoryOnce = createOnce(
  (category: Omit<TopicCategory, 'id'>) =>
    sendOnce<TopicCategory>({ url: address`${base()}/categories`, method: 'POST', data: category }).map(mapCategory),
  async ({ name }, isNew) =>
    (await topicApiService.getCategories({ keywords: name, limit: 10, sortBy: '-createdAt' })).items.find(
      (category) => category.name === name && isNew(category),
    ),
)

/** Nobody can ask for a single one. */
const findCategory = (id: string) =>
  serviceUtils
    .getAllItemsPaged(topicApiService.getCategories, { limit: 100 })
    .map(({ items }) => items.find((category) => category.id === id))
