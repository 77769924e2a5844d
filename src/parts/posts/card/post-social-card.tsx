import type { MouseEvent } from 'react'
import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import { openPost } from '~/data/posts/post-viewer'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { isOnRow } from '~/kit/layout/on-control'
import { text } from '~/kit/styles/text.css'
import { feedTint } from '~/parts/feeds/feed-tint'
import { PostSocialBar } from '~/parts/reactions/post-social-bar'
import { t } from '~/platform/texts/texts'
import { PostMenu } from '../menu/post-menu'
import { feedOfPost } from '../post-words'
import { PostImpressionTracker } from '../usage/post-impression-tracker'
import { CardContent, hasTitle } from './card-content'
import { PostByline } from './post-byline'
import * as bylineStyles from './post-byline.css'
import * as styles from './post-social-card.css'

export interface PostSocialCardProps {
  post: FeedPost
  /** The feed that it is shown in, and its place there. */
  feedContext?: FeedContext
  /** People can react and comment. */
  isSocialBarEnabled?: boolean
}

/**
 * A post in a feed, where people read, vote, answer and react. A tap beside all that opens the post. It draws the record
 * that it is given, which changes at once with what people do.
 */
export function PostSocialCard({ post, feedContext, isSocialBarEnabled = true }: PostSocialCardProps) {
  const open = (event: MouseEvent) => {
    if (isOnRow(event)) void openPost(post, feedContext)
  }
  return (
    <PostImpressionTracker postId={post.id}>
      <article className={styles.card} style={{ '--tint': feedTint(feedOfPost(post)) }} onClick={open}>
        <PostByline post={post} feedContext={feedContext} isLink={!hasTitle(post)}>
          <PostMenu post={post} feedContext={feedContext} className={bylineStyles.menu} />
        </PostByline>
        <CardContent post={post} feedContext={feedContext} />
        {isSocialBarEnabled && (
          <div className={styles.bar}>
            <PostSocialBar
              post={post}
              onComment={() => void openPost(post, feedContext, { scrollTo: 'commentField' })}
              onCounterClick={() => void openPost(post, feedContext, { scrollTo: 'comments' })}
            />
          </div>
        )}
      </article>
    </PostImpressionTracker>
  )
}

export const PostSocialCardSkeleton = () => (
  <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.card}>
    <div className={bylineStyles.line}>
      <Skeleton circle width={40} height={40} />
      <div className={bylineStyles.words}>
        <SkeletonText width="40%" />
        <SkeletonText width="20%" />
      </div>
    </div>
    <SkeletonText width="70%" className={text.heading5} />
    <Skeleton height={200} borderRadius={20} />
  </div>
)
