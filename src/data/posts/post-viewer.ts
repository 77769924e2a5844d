import { modalService } from '~/platform/dialogs'
import type { FeedPost } from './post'
import { type FeedContext } from './post-links'

/** What somebody wants to see of a post first. */
export interface PostPlace {
  /** A comment, or an answer to a question. */
  commentId?: string
  scrollTo?: 'comments' | 'commentField' | 'reactions'
}

interface ViewedPost extends PostPlace {
  postId: string
  postType: FeedPost['postType']
  /** What the list has of it, so that the viewer opens with that. */
  post?: FeedPost
  feedContext?: FeedContext
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** A post over the list in which somebody found it. */
    postViewerModal: { resolve: ViewedPost; result: { isDeleted: boolean } }
  }
}

/** Opens a post over the page that people are on. */
export async function openPost(post: FeedPost, feedContext?: FeedContext, place: PostPlace = {}): Promise<void> {
  const { id: postId, postType } = post
  await modalService.ask({
    component: 'postViewerModal',
    size: 'lg',
    resolve: { postId, postType, post, feedContext, ...place },
  })
}

/** What the address of a post's page says about it. */
export function readPostPlace(parameters: { comment?: unknown; postscrolltarget?: unknown }): PostPlace['scrollTo'] {
  if (parameters.comment === 'open') return 'commentField'
  if (parameters.comment === 'list') return 'comments'
  return parameters.postscrolltarget === 'reactions' ? 'reactions' : undefined
}
