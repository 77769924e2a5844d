import type { Mention, MentionableResource } from '~/data/mentions/mention-api-service'
import { fold } from '../core/fold'
import { listOf } from '../core/lists'
import { isOfSameAccount } from '../core/accounts'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import type { Mention as StoredMention } from './stored-mention'
import { feedsFor, findFeed, kindOf } from '../feeds/feeds'
import { findResource } from '../places/resource'
import type { Post } from '../posts/post'
import { maySeePost, newestPosts } from '../posts/posts'
import type { Stored } from '../core/table'
import { showMentioned } from './shown-resource'

/** Words in posts that lead to somebody or something. */
export const service = defineService({
  operations: {
    'GET /mentions/:id': (call): Mention => {
      const { id } = call.params
      const mention = call.data.mentions.find(id) ?? asMention(id, call)
      if (!mention) throw new Refusal(404)
      return { id, resource: showMentioned(mention, call) }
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

/** What people choose from the list goes into the text by the id that it has there. */
function asMention(id: string, call: Call): Pick<StoredMention, 'type' | 'resourceId'> | undefined {
  const { people, posts } = call.data
  if (people.find(id)) return { type: 'user', resourceId: id }
  const post = posts.find(id)
  if (post) return { type: wordFor(post), resourceId: id }
  if (findFeed(id, call.data)) return { type: 'feed', resourceId: id }
  return findResource(id, call.data) && { type: 'resource', resourceId: id }
}

const wordFor = ({ postType }: Post) => (postType === 'Page' ? 'page' : postType === 'Story' ? 'story' : 'event')

function mentionable(call: Call): MentionableResource[] {
  const { data } = call
  const people = data.people.all().filter((one) => one.status === 'active' && isOfSameAccount(one, call.me))
  const posts = newestPosts(call).filter((post) => post.status === 'Published' && maySeePost(post, call))
  return [
    ...people.map((person) => ({ ...show('user', person, call), name: person.displayName, subtitle: person.jobTitle })),
    ...feedsFor(call).map((feed) => ({ ...show('feed', feed, call), name: feed.name, subtitle: kindOf(feed) })),
    ...posts
      .filter(({ postType }) => ['Page', 'Story', 'Event'].includes(postType))
      .map((post) => ({ ...show(wordFor(post), post, call), name: post.title, subtitle: post.caption })),
    ...[...data.locations.all(), ...data.places.all()]
      .filter((place) => isOfSameAccount(place, call.me))
      .map((place) => ({ ...show('resource', place, call), name: place.name, subtitle: place.type })),
  ]
}

function show(type: string, record: Stored, call: Call) {
  const thumbnail = pictureOf(record, call)?.url
  return { id: record.id, type, ...(thumbnail && { thumbnail }) }
}
