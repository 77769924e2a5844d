import type { FeedPost } from '~/data/posts/post'
import { serviceSegments } from '~/platform/requests/service-segments'
import { collection } from '../core/collection'
import { defineService } from '../core/service'
import type { Post } from '../organisation/posts'
import { keepEvent } from './analytics'

const posts = collection('posts', {
  show: (post: Post): FeedPost => post,
  search: ['title', 'caption'],
  filters: { authorIds: ({ authors = [] }, ids) => authors.some(({ userId }) => ids.includes(userId)) },
})

export const service = defineService(serviceSegments.contentFeed, {
  collections: { '/posts': posts },
  operations: {
    'GET /configurations': ({ data }) => data.contentFeedConfiguration,
    'POST /analytics/events': (call) => call.body<{ eventName: string }[]>().forEach((event) => keepEvent(call, event)),
  },
})
