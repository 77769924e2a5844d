import { pagesHelper } from '~/data/pages/pages-helper'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isMobileDevice } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { anyPostClient } from './any-post-client'
import type { FeedPost } from './post'
import { postUIService } from './post-ui-service'
import { quickPostHelper } from './quick-post-helper'

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts
const { Page, Story } = FeedEnums.PostType
const { Edit, Remove } = FeedEnums.ContextMenuActions

type Post = Pick<FeedPost, 'id' | 'postType' | 'permission' | 'content'>

/** A post in a list, or something else that people may change there. */
interface ItemWithMenu extends Partial<Pick<FeedPost, 'postType' | 'permission' | 'captionContent' | 'content'>> {
  contextMenu?: Record<string, { id: string; name: string; icon: string }>
  onContextMenuClick?: MenuHandler
}

type MenuHandler = (...chosen: never[]) => void

/**
 * Puts on the item what the person may do with it: "w" in its permission lets them change it, "d" delete it. Who may
 * change it gets a new menu. Lists that take all their menus' clicks need no handler.
 */
export function addItemContextMenu(item: ItemWithMenu, onClick?: MenuHandler): void {
  if (canEdit(item)) {
    const edit = { id: Edit, name: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon icon-edit' }
    Object.assign(item, { onContextMenuClick: onClick, contextMenu: { [Edit]: edit } })
  }
  if (canRemove(item)) {
    const remove = { id: Remove, name: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: 'icon icon-circle-minus' }
    Object.assign(item, { onContextMenuClick: onClick, contextMenu: { ...item.contextMenu, [Remove]: remove } })
  }
}

/** Does what somebody chose in a post's menu, and answers whether it is done. Lists hear of it from `postUIService`. */
export async function runPostAction(action: string, post: Post): Promise<boolean> {
  if (action === Edit) return edit(post)
  return action === Remove && remove(post)
}

/** Older servers list what a channel plays among its posts, also what nobody has posted. */
const isOnlyContent = ({ postType, content }: ItemWithMenu) =>
  !postType && content !== undefined && !content.metadata?.some(({ key }) => key === 'PostType')

const isArticle = ({ postType }: ItemWithMenu) => postType === Page || postType === Story

/** Whether the person may change a post, and there is an editor for it. */
export function canEdit({ postType, permission, captionContent }: ItemWithMenu): boolean {
  if (!permission?.includes('w')) return false
  if (!postType) return true
  if (!isArticle({ postType })) return quickPostHelper.canOpenEditor({ postType, captionContent })
  // Their editor needs room.
  if (isMobileDevice()) return false
  return postType === Page ? pagesHelper.canOpenPageEditor() : pagesHelper.canOpenStoryEditor()
}

/** Pages and stories are removed where they are read. */
export const canRemove = (item: ItemWithMenu) => item.permission?.includes('d') === true && !isArticle(item)

async function edit(post: Post): Promise<boolean> {
  if (isArticle(post)) {
    // Their editor is a page of its own.
    if (post.postType === Page) pagesHelper.openCreateOrEditPage(post)
    else pagesHelper.openCreateOrStoryPage(post)
    return false
  }
  if (isOnlyContent(post)) {
    // Every home page lists posts, and would wait for all that the library can do.
    const { clmLibraryService } = await import('~/data/library/clm-library-service')
    await clmLibraryService.openContentEditor({ content: { id: post.content?.id ?? '' } })
    postUIService.fireEvent({ type: PostUpdate, state: 'success', item: post })
    return true
  }
  // It rejects when they change their mind.
  const isDone = await quickPostHelper.openEditPostModal(post.id, post.postType).then(
    () => true,
    () => false,
  )
  if (isDone) postUIService.fireEvent({ type: PostUpdate, state: 'success', item: post })
  return isDone
}

/** The post leaves every list at once, and comes back if the server keeps it. */
async function remove(post: Post): Promise<boolean> {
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
  if (!isSure) return false
  postUIService.fireEvent({ type: PostDelete, state: 'start', item: post })
  try {
    await anyPostClient.removePost(post)
    postUIService.fireEvent({ type: PostDelete, state: 'success', item: post })
    return true
  } catch {
    postUIService.fireEvent({ type: PostDelete, state: 'error', item: post })
    notificationHelper.showError(
      t('EMPLOYEEAPP.CHANNELS.ERRORS.DELETE_POST', 'The post is still there. Please try again.'),
    )
    return false
  }
}
