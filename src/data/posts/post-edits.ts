import { articleEditors } from '~/data/pages/article-editors'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { anyPostClient } from './any-post-client'
import type { FeedPost } from './post'
import { postUIService } from './post-ui-service'
import { quickPostHelper } from './quick-post-helper'

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts
const { Page, Story } = FeedEnums.PostType

export type EditedPost = Pick<FeedPost, 'id' | 'postType' | 'permission' | 'content'>

/** Answers whether it has changed. Articles have a page of their own for that. */
export async function editPost(post: EditedPost): Promise<boolean> {
  if (post.postType === Page || post.postType === Story) {
    if (post.postType === Page) articleEditors.openPageEditor(post.id)
    else articleEditors.openStoryEditor(post.id)
    return false
  }
  if (isOnlyContent(post)) {
    // It brings all that the library can do.
    const { clmLibraryService } = await import('~/data/library/clm-library-service')
    await clmLibraryService.openContentEditor({ content: { id: post.content?.id ?? '' } })
    postUIService.fireEvent({ type: PostUpdate, state: 'success', items: [post] })
    return true
  }
  // It rejects when they change their mind. Lists hear of the change from the composer.
  return quickPostHelper.openEditPostModal(post.id, post.postType).then(
    () => true,
    () => false,
  )
}

/** The post leaves every list at once, and comes back if the server keeps it. */
export async function removePost(post: EditedPost): Promise<boolean> {
  const isSure = await modalService.confirm({
    title: t('EMPLOYEEAPP.CHANNELS.LABELS.DELETE_POST', 'Remove this post?'),
    content: t('EMPLOYEEAPP.CHANNELS.LABELS.DELETE_POST_CONFIRM', 'Nobody will see it anymore.'),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  })
  if (!isSure) return false
  postUIService.fireEvent({ type: PostDelete, state: 'start', items: [post] })
  try {
    await anyPostClient.removePost(post)
    postUIService.fireEvent({ type: PostDelete, state: 'success', items: [post] })
    return true
  } catch {
    postUIService.fireEvent({ type: PostDelete, state: 'error', items: [post] })
    notificationHelper.showError(
      t('EMPLOYEEAPP.CHANNELS.ERRORS.DELETE_POST', 'The post is still there. Please try again.'),
    )
    return false
  }
}

/** Older servers list what a channel plays among its posts, also what nobody has posted. */
const isOnlyContent = ({ postType, content }: EditedPost) =>
  !postType && content !== undefined && !content.metadata?.some(({ key }) => key === 'PostType')
