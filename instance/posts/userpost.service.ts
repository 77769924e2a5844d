import type { ServerUserPost } from '~/data/posts/user-post'
import { pageOf } from '../core/lists'
import { defineService, type Call } from '../core/service'
import type { Post } from './post'
import { changePost, createPost, removePost } from './drafts'
import { findPost, mayChange, newestPosts, showPost } from './posts'

/** What people write quickly. All else has a service of its own. */
const ownTypes: readonly Post['postType'][] = ['Text', 'Image', 'Video', 'MediaCollection']

/** The same posts as in the feed, for those who write them. */
export const service = defineService({
  operations: {
    'GET /posts': (call) => {
      const mine = newestPosts(call).filter((post) => ownTypes.includes(post.postType) && mayChange(post, call))
      return pageOf(
        mine.map((post) => showUserPost(post, call)),
        call,
        { search: ['title', 'caption'] },
      )
    },
    'GET /posts/:id': (call) => showUserPost(findPost(call.params.id, call), call),
    'POST /posts': (call) => showUserPost(call.data.posts.get(createPost(call).id), call),
    'PATCH /posts/:id': (call) => showUserPost(call.data.posts.get(changePost(call).id), call),
    'DELETE /posts/:id': removePost,
  },
})

export function showUserPost(post: Post, call: Call): ServerUserPost {
  const { feeds = [], authors = [], ...shown } = showPost(post, call)
  const { createdAt: addedAt, status: publishStatus, schedule } = post
  return {
    ...shown,
    name: post.title,
    publishStatus,
    ...(schedule && { schedule }),
    hasDraft: publishStatus === 'Draft',
    authors: authors.map(({ userId, displayName, email }) => ({ userId, displayName, userName: email })),
    feeds: feeds.map(({ id: feedId, name: feedName, type: feedType }) => ({ feedId, feedName, feedType, addedAt })),
  }
}
