import type { PromotingSchedule } from '~/data/posts/post'
import { runPostAction } from '~/data/posts/post-actions'
import { getViewPostState } from '~/data/posts/post-links'
import {
  useBookmarkPostMutation,
  useFeaturePostMutation,
  useUnbookmarkPostMutation,
  useUnpinPostMutation,
} from '~/parts/posts/cache/post-actions'
import { useClosePollMutation } from '~/parts/posts/cache/polls'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { PostMenuProps } from './post-menu'
import type { PostAction } from './post-menu-entries'

const { Edit, Remove } = FeedEnums.ContextMenuActions

/** Does what somebody chose in the menu of a post. All lists that have the post hear of it. */
export function usePostActions({ post, feedContext, onDelete, onViewSitemap }: PostMenuProps) {
  const { id: postId, postType } = post
  const feedId = feedContext?.feedId ?? ''
  const { mutate: feature } = useFeaturePostMutation()
  const { mutate: unpin } = useUnpinPostMutation()
  const { mutate: bookmark } = useBookmarkPostMutation({ options: { onSuccess: () => sayBookmarked(true) } })
  const { mutate: unbookmark } = useUnbookmarkPostMutation({ options: { onSuccess: () => sayBookmarked(false) } })
  const { mutate: closePoll } = useClosePollMutation({ options: { onSuccess: sayClosed } })

  async function chooseEndAndFeature() {
    const schedule = await modalService.ask({ component: 'postsFeatureModal', size: 'sm', resolve: { items: [post] } })
    if (schedule) feature({ postId, postType, isFeatured: true, endAt: endOf(schedule) })
  }
  async function askAndClosePoll() {
    const isSure = await modalService.confirm(askToClose())
    if (isSure) closePoll(postId)
  }
  async function remove() {
    if (await runPostAction(Remove, post)) onDelete?.()
  }

  const actions: Record<PostAction, () => unknown> = {
    fullPage: () => leaveFor(getViewPostState(post, feedContext)),
    insights: () => leaveFor({ state: 'browse.insights', params: { postid: postId } }),
    edit: () => runPostAction(Edit, post),
    closePoll: askAndClosePoll,
    feature: chooseEndAndFeature,
    unfeature: () => feature({ postId, postType, isFeatured: false }),
    pin: () => modalService.ask({ component: 'pinPostModal', size: 'sm', resolve: { postId, feedId } }),
    unpin: () => unpin({ postId, feedId }),
    bookmark: () => bookmark({ postId }),
    unbookmark: () => unbookmark({ postId }),
    sitemap: () => onViewSitemap?.(),
    delete: remove,
    report: () => modalService.ask({ component: 'reportPostModal', size: 'sm', resolve: { postId, feedId } }),
  }
  return (action: PostAction): void => void actions[action]()
}

/** The menu may stand in a dialog, over a list. */
async function leaveFor(page: StateReference): Promise<void> {
  await modalService.dismissAll()
  await routerService.goTo(page)
}

/** Wall clock on this device, as the dialog wrote it. */
const endOf = ({ schedule }: PromotingSchedule): Date | null => (schedule?.endAt ? new Date(schedule.endAt) : null)

const askToClose = () => ({
  title: t('EMPLOYEEAPP.POLLS.CLOSE_POLL_MODAL.TITLE', 'Close this poll?'),
  content: t('EMPLOYEEAPP.POLLS.CLOSE_POLL_MODAL.DESCRIPTION', 'Nobody can vote anymore. The results stay.'),
  confirmLabel: t('EMPLOYEEAPP.POLLS.CLOSE_POLL_MODAL.CONFIRM_BUTTON', 'Close the poll'),
  isDestructive: true,
})

const sayClosed = () =>
  void notificationHelper.showSuccess(t('EMPLOYEEAPP.POLLS.CLOSE_POLL_MODAL.SUCCESS', 'The poll is closed.'))

/** With the way to all bookmarks, where they have a page. */
function sayBookmarked(isBookmarked: boolean): void {
  if (!isBookmarked) {
    notificationHelper.showSuccess(t('EMPLOYEEAPP.POSTS.BOOKMARK.UNBOOKMARK_TOAST', 'The bookmark is gone.'))
    return
  }
  const text = t('EMPLOYEEAPP.POSTS.BOOKMARK.BOOKMARK_TOAST', 'Bookmarked.')
  const id = permissionHelper.getCurrentUserId()
  const href = id && routerService.getHref('browse.userprofile', { id, path: 'bookmarks' })
  const link = t('EMPLOYEEAPP.POSTS.BOOKMARK.VIEW_BOOKMARKS', 'See your bookmarks')
  notificationHelper.showSuccess(href ? `${text} <a href="${escapeHtml(href)}">${link}</a>` : text)
}
