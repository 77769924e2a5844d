import type { ServerTopic, TopicCategory } from '~/data/feeds/topic'
import type { TopicCollection } from '~/data/feeds/topic-collection'
import { mayCreate } from '../channels/rights'
import { isOfSameAccount } from '../core/accounts'
import { allOrNothing } from '../core/batch'
import { momentFilters, pageOf, type Choice } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import { findPost, mayPostInAll } from '../posts/posts'
import type { Feed } from './feed'
import { findHere } from './feed-operations'
import { textsOf } from './feeds'
import { accountChoices, settingsOf } from './settings'
import { addEntry, changeEntry, type EntryChanges, removeEntry, showSitemap } from './sitemap'
import { addSpace, bannerOf, changeSpace, findSpace, removeSpace, spacesFor, spaceToChange } from './space-changes'

/** Topics, their pages, and the categories that they are grouped by. */
export const service = defineService({
  operations: {
    'GET /topics': (call) =>
      pageOf(
        spacesFor('Topic', call).map((topic) => showTopic(topic, call)),
        call,
        choice,
      ),
    'GET /topics/:id': (call) => showTopic(findSpace('Topic', call), call),
    'POST /topics': (call) => {
      const { networkId = call.me.homeNetworkId } = call.body<{ networkId?: string }>()
      if (!mayCreate('channel', networkId, call)) throw new Refusal(403)
      return showTopic(addSpace('Topic', call), call)
    },
    'PATCH /topics/:id': (call) => showTopic(changeSpace(spaceToChange('Topic', call), call), call),
    'DELETE /topics/:id': (call) => removeSpace(spaceToChange('Topic', call, 'd'), call),
    'POST /topics/delete': allOrNothing((call) =>
      call
        .body<string[]>()
        .forEach((id) => removeSpace(spaceToChange('Topic', { ...call, params: { id } }, 'd'), call)),
    ),

    'POST /topics/:id/posts': allOrNothing((call) => {
      const { id } = findSpace('Topic', call)
      mayPostInAll([id], 'Page', call)
      for (const pageId of call.body<string[]>()) {
        const page = findPost(pageId, call)
        call.data.posts.change(page.id, { feedIds: [...new Set([...page.feedIds, id])] })
      }
    }),
    'POST /topics/:id/posts/delete': allOrNothing((call) => {
      const { id } = spaceToChange('Topic', call)
      for (const pageId of call.body<string[]>()) {
        const page = findPost(pageId, call)
        call.data.posts.change(page.id, { feedIds: page.feedIds.filter((feedId) => feedId !== id) })
      }
    }),

    'GET /topics/:id/collection': (call): TopicCollection => {
      const topic = findHere(call)
      return { items: 'subType' in topic ? showSitemap(topic, call) : [] }
    },
    'POST /topics/:id/collection': (call) => addEntry(spaceToChange('Topic', call), call.body<EntryChanges>(), call),
    'PATCH /topics/:id/collection/:entryId': (call) =>
      changeEntry(spaceToChange('Topic', call), call.params.entryId, call.body<EntryChanges>(), call),
    'DELETE /topics/:id/collection/:entryId': (call) =>
      removeEntry(spaceToChange('Topic', call), call.params.entryId, call),

    'GET /categories': (call) =>
      pageOf(
        call.data.topicCategories.all().filter((category) => isOfSameAccount(category, call.me)),
        call,
        { search: ['name'] },
      ),
    'POST /categories': (call) => {
      insistOnPublisher(call)
      const { name, variations = [] } = call.body<Omit<TopicCategory, 'id'>>()
      if (!name.trim()) throw new Refusal(400, 'It needs a name.')
      return call.data.topicCategories.add({ ...newRecord(), name, variations, accountId: call.me.accountId })
    },
    'PATCH /categories/:id': (call) => {
      insistOnPublisher(call)
      const { name, variations } = call.body<TopicCategory>()
      return call.data.topicCategories.change(call.params.id, { name, variations })
    },
    'DELETE /categories/:id': (call) => {
      insistOnPublisher(call)
      const { topicCategories, feeds } = call.data
      const { id } = topicCategories.get(call.params.id)
      feeds
        .all()
        .filter(({ categoryId }) => categoryId === id)
        .forEach((topic) => feeds.change(topic.id, { categoryId: undefined }))
      topicCategories.remove(id)
    },
  },
})

/** Categories are the whole account's. */
function insistOnPublisher(call: Call): void {
  if (!mayCreate('channel', call.me.homeNetworkId, call)) throw new Refusal(403)
}

const choice: Choice<ServerTopic & { createdByUserId?: string }> = {
  search: ['name', 'description'],
  filters: {
    networkId: ({ networkId }, ids, { query, data }) =>
      !networkId ||
      (query.includesubnetworktopics === 'true' ? withLocationsAbove(networkId, data) : [networkId]).some((id) =>
        ids.includes(id),
      ),
    isPublished: ({ privacyType, publishingTargets = [] }, [wanted]) =>
      String(privacyType === 'Public' || publishingTargets.length > 0) === wanted,
    createdBy: ({ createdByUserId = '' }, ids) => ids.includes(createdByUserId),
    ...momentFilters('updatedAt', 'createdAt'),
  },
}

function showTopic(topic: Feed, call: Call): ServerTopic & { createdByUserId?: string } {
  const { id, variations, privacyType, tags, publishingTargets, networkId, iconColor } = topic
  const { thumbnailURL, customThumbnailResourceId, createdAt, updatedAt, createdByUserId, configuration } = topic
  const category = call.data.topicCategories.find(topic.categoryId)
  return {
    id,
    ...textsOf(topic, call),
    variations,
    privacyType,
    tags,
    publishingTargets,
    networkId,
    subscriptionMode: configuration?.subscriptionMode,
    configuration: settingsOf(configuration, accountChoices(call.data)),
    category: category && { id: category.id, name: category.name, variations: category.variations },
    iconColor,
    thumbnailURL,
    customThumbnailResourceId,
    banner: bannerOf(topic, call),
    createdAt,
    updatedAt,
    createdByUserId,
  }
}
