import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import type { FeedPost } from './post'
import type { EditedPost } from './post-edits'
import { quickPostHelper } from './quick-post-helper'

const { Page, Story } = FeedEnums.PostType
const { Edit, Remove } = FeedEnums.ContextMenuActions

/** A post in a list, or something else that people may change there. */
interface ItemWithMenu extends Partial<
  Pick<FeedPost, 'postType' | 'permission' | 'status' | 'captionContent' | 'content'>
> {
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
export async function runPostAction(action: string, post: EditedPost): Promise<boolean> {
  // Every home page lists posts, and hardly anybody changes one there.
  const { editPost, removePost } = await import('./post-edits')
  if (action === Edit) return editPost(post)
  return action === Remove && removePost(post)
}

export const isArticle = ({ postType }: Pick<ItemWithMenu, 'postType'>): boolean =>
  postType === Page || postType === Story

/** Whether the person may change a post, and there is an editor for it. */
export function canEdit({ postType, permission, captionContent }: ItemWithMenu): boolean {
  if (!permission?.includes('w')) return false
  return !postType || isArticle({ postType }) || quickPostHelper.canOpenEditor({ postType, captionContent })
}

/** Pages and stories are removed where they are read. Nobody reads a draft. */
export const canRemove = (item: ItemWithMenu) =>
  item.permission?.includes('d') === true && (!isArticle(item) || item.status === 'Draft')
