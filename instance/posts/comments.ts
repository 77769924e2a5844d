import { cursorPageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import type { Comment } from './post-responses'
import { socialSettingsOf, findPost } from './posts'
import { react, summariseReactions } from './reactions'

/** The newest first. */
export const commentOperations: Operations = {
  'GET /posts/:id/comments': (call) => {
    const { id } = findPost(call.params.id, call)
    const comments = call.data.comments
      .all()
      .filter(({ postId }) => postId === id)
      .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
    return cursorPageOf(
      comments.map((comment) => showComment(comment, call)),
      call,
      { search: ['body'] },
      'nextPageCursor',
    )
  },
  'POST /posts/:id/comments': (call) => {
    const post = findPost(call.params.id, call)
    if (socialSettingsOf(post, call.data).comment.currentValue.endsWith('Off')) throw new Refusal(403)
    const baseLanguage = call.login.language ?? 'en'
    const comment = { ...newRecord(), postId: post.id, personId: call.me.id, body: readBody(call), baseLanguage }
    return showComment(call.data.comments.add(comment), call)
  },
  'PUT /posts/:id/comments/:commentId': (call) => {
    const { id, personId } = findComment(call)
    // Whoever may remove it still mustn't put words into somebody's mouth.
    if (personId !== call.me.id) throw new Refusal(403)
    call.data.comments.change(id, { body: readBody(call), isEdited: true })
  },
  'DELETE /posts/:id/comments/:commentId': (call) => {
    const comment = findComment(call)
    if (!permissionOn(comment, call).includes('d')) throw new Refusal(403)
    call.data.comments.remove(comment.id)
  },

  'PUT /posts/:id/reactions': (call) => react(toReact(call), call, readReaction(call)),
  'DELETE /posts/:id/reactions': (call) => react(toReact(call), call, undefined),
  'PUT /posts/:id/comments/:commentId/reactions': (call) => react(findComment(call).id, call, readReaction(call)),
  'DELETE /posts/:id/comments/:commentId/reactions': (call) => react(findComment(call).id, call, undefined),
}

export function showComment(comment: Comment, call: Call) {
  const { id, body, personId, createdAt, updatedAt, isEdited = false, baseLanguage } = comment
  return {
    id,
    commentId: id,
    body,
    created: createdAt,
    updatedAt,
    userId: personId,
    userName: call.data.people.find(personId)?.displayName ?? '',
    permission: permissionOn(comment, call),
    reactionSummary: summariseReactions(id, call),
    isEdited,
    ...(baseLanguage && { baseLanguage }),
  }
}

/** Everybody changes their own words; the post's authors may remove any below it. */
function permissionOn({ personId, postId }: Comment, { me, data }: Call): string {
  if (personId === me.id) return 'rwd'
  return data.posts.find(postId)?.authorIds.includes(me.id) ? 'rd' : 'r'
}

export function findComment(call: Call): Comment {
  const { id } = findPost(call.params.id, call)
  const comment = call.data.comments.get(call.params.commentId)
  if (comment.postId !== id) throw new Refusal(404)
  return comment
}

function readBody({ body }: Call): string {
  const text = body<{ body?: string }>().body?.trim()
  if (!text) throw new Refusal(400, 'There is nothing in this comment.')
  return text
}

function toReact(call: Call): string {
  const post = findPost(call.params.id, call)
  if (socialSettingsOf(post, call.data).reaction.currentValue.endsWith('Off')) throw new Refusal(403)
  return post.id
}

const readReaction = ({ body }: Call) => body<{ reactionType: string }>().reactionType
