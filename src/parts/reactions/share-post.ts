import type { FeedPost } from '~/data/posts/post'
import { getPostShareLink } from '~/data/posts/post-links'
import { copyToClipboard } from '~/platform/browser/clipboard'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Opens the device's own sheet for sharing. Where there is none, the link is copied. */
export async function sharePost(post: FeedPost): Promise<void> {
  const url = getPostShareLink(post)
  if (!url) return
  try {
    if (typeof navigator.share === 'function') return await navigator.share({ url, title: post.title })
  } catch (failure) {
    // They have looked at the sheet and closed it.
    if (failure instanceof DOMException && failure.name === 'AbortError') return
  }
  try {
    await copyToClipboard(url)
    notificationHelper.showSuccess(t('COMMON.SOCIAL.LINK_COPIED', 'The link is copied.'))
  } catch {
    notificationHelper.showError(t('COMMON.LABELS.NOT_COPIED', 'Your browser doesn’t allow copying.'))
  }
}
