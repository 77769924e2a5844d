import type { PostDraft } from '~/data/posts/post'
import type { Praise } from '~/data/posts/praise-service'
import { Refusal } from '../core/refusal'
import { defineService, type Call, withBody } from '../core/service'
import type { Post } from './post'
import { changePost, createPost, removePost } from './drafts'
import { findPost, showPerson } from './posts'
import { showUserPost } from './userpost.service'

/** Posts that praise somebody. The feed has them too. */
export const service = defineService({
  operations: {
    'GET /praises/:id': (call) => showPraise(findPraise(call), call),
    'POST /praises': (call) => {
      const { id } = createPost(withBody(call, { ...call.body<PostDraft>(), postType: 'Praise' }))
      return keepPraise(call.data.posts.get(id), call)
    },
    'PATCH /praises/:id': (call) => {
      findPraise(call)
      changePost(call)
      return keepPraise(findPraise(call), call)
    },
    'DELETE /praises/:id': (call) => {
      findPraise(call)
      removePost(call)
    },
  },
})

function findPraise(call: Call<'/:id'>): Post {
  const post = findPost(call.params.id, call)
  if (post.postType !== 'Praise') throw new Refusal(404)
  return post
}

function keepPraise({ id, praise }: Post, call: Call): Praise {
  const { praiseType = praise?.praiseType ?? 'ThankYou', praisedPeople } = call.body<PostDraft>()
  const personIds = praisedPeople?.map(({ userId }) => userId) ?? praise?.personIds ?? []
  return showPraise(call.data.posts.change(id, { praise: { praiseType, personIds } }), call)
}

function showPraise(post: Post, call: Call): Praise {
  const { praiseType, personIds = [] } = post.praise ?? {}
  return {
    ...showUserPost(post, call),
    ...(praiseType && { praiseType }),
    praisedPeople: personIds.flatMap((id) => showPerson(id, call.data) ?? []),
  }
}
