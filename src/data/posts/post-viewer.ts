import { isDialogRegistered, modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import type { FeedPost } from './post'
import { type FeedContext, getViewPostState } from './post-links'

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

/** Whether posts open over the list. Otherwise they are pages of their own. */
export const hasPostViewer = (): boolean => isDialogRegistered('postViewerModal')

/** Opens a post over the page that people are on, or goes to its own. */
export async function openPost(post: FeedPost, feedContext?: FeedContext, place: PostPlace = {}): Promise<void> {
  const { id: postId, postType } = post
  if (hasPostViewer()) {
    await modalService.ask({
      component: 'postViewerModal',
      size: 'lg',
      resolve: { postId, postType, post, feedContext, ...place },
    })
    return
  }
  const comment = place.scrollTo && { comments: 'list', commentField: 'open', reactions: undefined }[place.scrollTo]
  const page = getViewPostState(post, { ...feedContext, comment })
  if (routerService.getHrefOf(page)) await routerService.goTo(page)
}

/** What the address of a post's page says about it. */
export function readPostPlace(parameters: { comment?: unknown; postscrolltarget?: unknown }): PostPlace['scrollTo'] {
  if (parameters.comment === 'open') return 'commentField'
  if (parameters.comment === 'list') return 'comments'
  return parameters.postscrolltarget === 'reactions' ? 'reactions' : undefined
}
