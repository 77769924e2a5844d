import { PinnedPostCard } from '~/parts/posts/card/pinned-post-card'
import { usePinnedPostsQuery } from '~/parts/posts/cache/feed-queries'

/** What those who run the feed want everybody to see first. */
export function PinnedPosts({ feedId }: { feedId: string }) {
  const { data } = usePinnedPostsQuery({ feedId })
  return data?.items.map((post) => <PinnedPostCard key={post.id} post={post} feedContext={{ feedId }} />)
}
