import type { CollectionEntry, TopicCollection } from '~/data/feeds/topic-collection'
import { pictureOf } from '../core/pictures'
import { defineService, type Call } from '../core/service'
import type { Post } from '../posts/post'
import { maySeePost, newestPosts, showPerson } from '../posts/posts'
import { findHere } from './feed-operations'

/** Topics and their pages. */
export const service = defineService({
  operations: {
    'GET /topics/:id/collection': (call): TopicCollection => {
      const topic = findHere(call)
      const groups = ('sitemap' in topic && topic.sitemap) || []
      const pages = newestPosts(call).filter(
        (post) => post.postType === 'Page' && post.feedIds.includes(topic.id) && maySeePost(post, call),
      )
      const inGroups = new Set(groups.flatMap(({ postIds }) => postIds))
      const entries = [
        ...groups.map(({ name, postIds }) => ({
          name,
          item: { id: `${topic.id} ${name}`, topicId: topic.id, type: 'Folder' },
          children: pages.filter(({ id }) => postIds.includes(id)).map((page) => showPage(page, topic.id, call)),
        })),
        ...pages.filter(({ id }) => !inGroups.has(id)).map((page) => showPage(page, topic.id, call)),
      ]
      return { items: entries.map((entry, position) => ({ ...entry, position })) }
    },
  },
})

function showPage(page: Post, topicId: string, call: Call): CollectionEntry {
  const { id, title, status, updatedAt, authorIds } = page
  const author = showPerson(authorIds[0] ?? '', call.data)
  const picture = page.attachments[0] && call.data.contents.find(page.attachments[0].contentId)
  const thumbnailUrl = picture && pictureOf(picture, call, 'image-low')?.url
  return {
    name: title,
    children: [],
    item: {
      id: `${topicId} ${id}`,
      topicId,
      type: 'Page',
      referenceId: id,
      status,
      referenceUpdatedAt: updatedAt,
      ...(thumbnailUrl && { thumbnailUrl }),
      ...(author && { referenceAuthorName: author.displayName }),
    },
  }
}
