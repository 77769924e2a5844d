import type { FeedPost } from '~/data/posts/post'
import { getPostShareLink } from '~/data/posts/post-links'
import { copyLink } from '~/platform/browser/copy-link'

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
  await copyLink(url)
}
