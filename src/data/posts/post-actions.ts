import { pagesHelper } from '~/data/pages/pages-helper'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isMobileDevice } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { FeedPost } from './post'
import { postClient } from './post-client'
import { postUIService } from './post-ui-service'
import { quickPostHelper } from './quick-post-helper'

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts
const { Page, Story } = FeedEnums.PostType
const { Edit, Remove } = FeedEnums.ContextMenuActions

type Post = Pick<FeedPost, 'id' | 'postType' | 'permission'>

/** What people may do with a post wherever it is listed. Lists hear of it from `postUIService`. */
export const postActions = {
  /** The entries of its menu; none for whoever may only read it. */
  getMenu(post: Post): Record<string, { name: string; icon: string }> {
    return {
      ...(canEdit(post) && { [Edit]: { name: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon icon-edit' } }),
      ...(canRemove(post) && {
        [Remove]: { name: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: 'icon icon-circle-minus' },
      }),
    }
  },

  /** Does what somebody chose in that menu. */
  async run(action: string, post: Post): Promise<void> {
    if (action === Edit) await edit(post)
    if (action === Remove) await remove(post)
  },
}

const isArticle = ({ postType }: Post) => postType === Page || postType === Story

function canEdit(post: Post): boolean {
  if (!post.permission?.includes('w')) return false
  if (!isArticle(post)) return quickPostHelper.canOpenEditor(post.postType)
  // Their editor needs room.
  if (isMobileDevice()) return false
  return post.postType === Page ? pagesHelper.canOpenPageEditor() : pagesHelper.canOpenStoryEditor()
}

const canRemove = (post: Post) => post.permission?.includes('d') === true && !isArticle(post)

async function edit(post: Post): Promise<void> {
  if (post.postType === Page) return void pagesHelper.openCreateOrEditPage(post)
  if (post.postType === Story) return void pagesHelper.openCreateOrStoryPage(post)
  // It rejects when they change their mind.
  const isDone = await quickPostHelper.openEditPostModal(post.id, post.postType).then(
    () => true,
    () => false,
  )
  if (isDone) postUIService.fireEvent({ type: PostUpdate, state: 'success', item: post })
}

/** The post leaves every list at once, and comes back if the server keeps it. */
async function remove(post: Post): Promise<void> {
  const isSure = await modalService.ask({
    component: 'confirmationModal',
    size: 'sm',
    resolve: {
      title: t('EMPLOYEEAPP.CHANNELS.LABELS.DELETE_POST', 'Remove this post?'),
      content: t('EMPLOYEEAPP.CHANNELS.LABELS.DELETE_POST_CONFIRM', 'Nobody will see it any more.'),
      confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
      isDestructive: true,
    },
  })
  if (!isSure) return
  postUIService.fireEvent({ type: PostDelete, state: 'start', item: post })
  try {
    await postClient.deletePost(post.id)
    postUIService.fireEvent({ type: PostDelete, state: 'success', item: post })
  } catch {
    postUIService.fireEvent({ type: PostDelete, state: 'error', item: post })
    notificationHelper.showError(
      t('EMPLOYEEAPP.CHANNELS.ERRORS.DELETE_POST', 'The post is still there. Please try again.'),
    )
  }
}
