import { modalService } from '~/platform/dialogs'
import type { FeedPost } from './post'
import './post-viewer'

/** Opens a post over the page that people are on, for whoever knows only its id: see `openPost`. */
export const openPostById = (postId: string, postType: FeedPost['postType']): Promise<unknown> =>
  modalService.ask({ component: 'postViewerModal', size: 'lg', resolve: { postId, postType } })
