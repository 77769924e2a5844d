import { contentFeed, withCursor } from '~/data/feeds/feed-addresses'
import { address, type Address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readCursorPage, type CursorPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ReactionSummary } from './post'

export interface PostComment {
  commentId: string
  /** Stored rich text as JSON, or plain text: see `readRichText`. */
  body: string
  created: string
  userId: string
  userName: string
  /** The signed-in person's rights: "r", "rd" or "rwd". */
  permission: string
  reactionSummary: ReactionSummary
  isEdited: boolean
  /** The key of the language that it was written in. */
  baseLanguage?: string
}

/** What people say about a post. */
export const commentClient = {
  /** The newest first. */
  getContentComments: (postId: string, criteria?: Criteria): Task<CursorPage<PostComment>> =>
    readCursorPage(withCursor(address`${contentFeed()}/posts/${postId}/comments`, criteria), mapComment),

  createComment: (postId: string, body: string): Task<PostComment> =>
    sendHttpRequest<PostComment>({
      url: address`${contentFeed()}/posts/${postId}/comments`,
      method: 'POST',
      data: { body },
    }).map(mapComment),

  updateComment: (postId: string, commentId: string, body: string): Task<void> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/${postId}/comments/${commentId}`,
      method: 'PUT',
      data: { body },
    }).map(() => {}),

  removeComment: (postId: string, commentId: string): Task<void> =>
    sendHttpRequest({
      url: address`${contentFeed()}/posts/${postId}/comments/${commentId}`,
      method: 'DELETE',
    }).map(() => {}),

  /** Where `reactionsService` sets what the person feels about a comment. */
  getCommentReactionsEndpoint: (postId: string, commentId: string): Address =>
    address`${contentFeed()}/posts/${postId}/comments/${commentId}/reactions`,
}

/** Servers leave out what they have nothing to say about. */
export const mapComment = (sent: Partial<PostComment> & Pick<PostComment, 'commentId'>): PostComment => ({
  body: '',
  created: '',
  userId: '',
  userName: '',
  permission: 'r',
  reactionSummary: { currentUserReaction: '', counters: [] },
  isEdited: false,
  ...sent,
})
