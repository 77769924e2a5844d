import type { Mention, MentionableResource } from '~/data/mentions/mention-api-service'
import { fold } from '../core/fold'
import { listOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import type { Mention as StoredMention } from './stored-mention'
import { feedsFor, kindOf } from '../feeds/feeds'
import { maySeePost, newestPosts } from '../posts/posts'
import type { Stored } from '../core/table'
import { showMentioned } from './shown-resource'

/** Words in posts that lead to somebody or something. */
export const service = defineService({
  operations: {
    'GET /mentions/:id': (call): Mention => {
      const mention = call.data.mentions.get(call.params.id)
      return { id: mention.id, resource: showMentioned(mention, call) }
    },
    'POST /mentions': (call): Mention => {
      const { type, resourceId } = call.body<Pick<StoredMention, 'type' | 'resourceId'>>()
      const mention = call.data.mentions.add({ ...newRecord(), type, resourceId })
      return { id: mention.id, resource: showMentioned(mention, call) }
    },
    'GET /resources': (call) => {
      const types = listOf(call.query.types?.toLowerCase())
      const words = fold(call.query.keyword ?? '').split(/\s+/)
      const items = mentionable(call).filter(
        ({ type, name }) =>
          (types.length === 0 || types.includes(type)) && words.every((word) => fold(name).includes(word)),
      )
      return { items: items.slice(0, 20) }
    },
  },
})

function mentionable(call: Call): MentionableResource[] {
  const { data } = call
  const people = data.people.all().filter(({ status }) => status === 'active')
  const posts = newestPosts(call).filter((post) => post.status === 'Published' && maySeePost(post, call))
  return [
    ...people.map((person) => ({ ...show('user', person, call), name: person.displayName, subtitle: person.jobTitle })),
    ...feedsFor(call).map((feed) => ({ ...show('feed', feed, call), name: feed.name, subtitle: kindOf(feed) })),
    ...posts
      .filter(({ postType }) => ['Page', 'Story', 'Event'].includes(postType))
      .map((post) => ({ ...show(post.postType.toLowerCase(), post, call), name: post.title, subtitle: post.caption })),
  ]
}

function show(type: string, record: Stored, call: Call) {
  const thumbnail = pictureOf(record, call)?.url
  return { id: record.id, type, ...(thumbnail && { thumbnail }) }
}
