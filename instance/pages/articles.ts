import type { StoredPage } from '~/data/pages/page'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { changePost, removePost } from '../posts/drafts'
import type { Post } from '../posts/post'
import { findPost, mayChange, showPost } from '../posts/posts'
import { showPublished } from './published'

/** Pages and stories are posts of the feed too. Each type answers at an address of its own. */
export const articleOperations = (postType: 'Page' | 'Story', path: string): Operations => {
  const find = (call: Call) => {
    const post = findPost(call.params.id, call)
    if (post.postType !== postType) throw new Refusal(404)
    return post
  }
  return {
    [`GET ${path}/:id`]: (call) => {
      const post = find(call)
      if (!mayChange(post, call)) throw new Refusal(403)
      return show(post, call)
    },
    [`GET ${path}/:id/published`]: (call) => {
      const post = find(call)
      if (post.status !== 'Published') throw new Refusal(404)
      return showPublished(post, call)
    },
    [`PATCH ${path}/:id`]: (call) => {
      const { id } = find(call)
      changePost({ ...call, params: { id } })
      return show(call.data.posts.get(id), call)
    },
    [`DELETE ${path}/:id`]: (call) => removePost({ ...call, params: { id: find(call).id } }),
  }
}

function show(post: Post, call: Call): StoredPage {
  const { feeds = [], authors, title, caption, tags, cover, updatedAt, promotingSchedule } = showPost(post, call)
  const { variations } = showPublished(post, call)
  return {
    id: post.id,
    name: post.title,
    title,
    caption,
    tags,
    authors,
    coverImage: cover,
    status: post.status,
    publishStatus: post.status === 'Published' ? 'Published' : 'NotPublished',
    topics: feeds.flatMap(({ id, name, subType }) =>
      id && subType === 'Topic' ? { topicId: id, topicName: name ?? '' } : [],
    ),
    feeds: feeds.flatMap(({ id, name = '', subType = '' }) =>
      id ? { feedId: id, feedName: name, feedType: subType } : [],
    ),
    promotingSchedule,
    variations,
    updatedAt,
  }
}
