import type { ArticlePost } from '~/data/pages/article-posts'
import type { PostVariations } from '~/data/pages/page'

const keyOf = ({ postId, postType }: ArticlePost) => `${postType}-${postId}-postSyncDisabled`

/** By the server's clock: that of a phone may be slow. */
const findNewest = ({ items }: PostVariations): number =>
  Math.max(0, ...items.map(({ syncedAt }) => Date.parse(syncedAt ?? '') || 0))

/** "Not now" holds until any language has been brought up to date. */
export const postSync = {
  disablePostSync(post: ArticlePost, variations: PostVariations): void {
    try {
      localStorage.setItem(keyOf(post), String(findNewest(variations)))
    } catch {
      // Then they are asked again.
    }
  },
  checkPostSyncDisabled(post: ArticlePost, variations: PostVariations | undefined): boolean {
    const stored = localStorage.getItem(keyOf(post))
    return stored !== null && variations !== undefined && findNewest(variations) <= Number(stored)
  },
}
