import type { FeedPost } from '~/data/posts/post'
import { usePostQuery } from '~/parts/posts/cache/post-queries'

interface Opened {
  postId: string
  /** What the list has of it. It shows at once, and comes up to date behind that. */
  post?: FeedPost
}

export function useOpenedPost({ postId, post: listed }: Opened) {
  const { data: post, error, refetch } = usePostQuery(postId, listed && { initialData: listed })
  return { post, error, refetch }
}
