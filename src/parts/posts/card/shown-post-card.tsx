import { useShownPost } from '~/parts/posts/cache/post-queries'
import { PostSocialCard, type PostSocialCardProps } from './post-social-card'

/** A card by itself, or in a list outside the cache: it follows what has happened to the post since it was read. */
export default function ShownPostCard({ post, ...card }: PostSocialCardProps) {
  return <PostSocialCard {...card} post={useShownPost(post)} />
}
