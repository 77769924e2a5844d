import { Pin } from 'lucide-react'
import type { MouseEvent } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import type { FeedContext } from '~/data/posts/post-links'
import { openPost } from '~/data/posts/post-viewer'
import { Icon } from '~/kit/icons/icon'
import { isOnRow } from '~/kit/layout/on-control'
import { Thumbnail } from '~/kit/media/thumbnail'
import { usePicture } from '~/kit/media/use-picture'
import { countComments } from '~/parts/comments/count-comments'
import { feedTint } from '~/parts/feeds/feed-tint'
import { t } from '~/platform/texts/texts'
import { PostMenu } from '../menu/post-menu'
import { standInOf } from '../post-stand-ins'
import { feedOfPost, titleOfPost } from '../post-words'
import { PostImpressionTracker } from '../usage/post-impression-tracker'
import * as styles from './pinned-post-card.css'
import { PostLink } from './post-link'

interface Props {
  post: FeedPost
  feedContext: FeedContext
}

/** A post that stays at the top of its feed, in few words. */
export function PinnedPostCard({ post, feedContext }: Props) {
  const picture = usePicture(postHelper.getPostCoverImage(post)?.thumbnailUrl)
  const open = (event: MouseEvent) => {
    if (isOnRow(event)) void openPost(post, feedContext)
  }
  return (
    <PostImpressionTracker postId={post.id}>
      <article className={styles.card} style={{ '--tint': feedTint(feedOfPost(post)) }} onClick={open}>
        {picture.url ? (
          <img
            className={styles.picture}
            src={picture.url}
            onError={picture.onError}
            loading={picture.loading}
            alt=""
          />
        ) : (
          <Thumbnail kind={standInOf(post) ?? 'document'} size={72} />
        )}
        <div className={styles.words}>
          <p className={styles.marker}>
            <Icon path={Pin} size={16} />
            {t('EMPLOYEEAPP.POSTS.PIN.PINNED', 'Pinned')}
          </p>
          <h2 className={styles.title} dir="auto">
            <PostLink post={post} feedContext={feedContext}>
              {titleOfPost(post)}
            </PostLink>
          </h2>
          <p className={styles.facts}>{describe(post)}</p>
        </div>
        <PostMenu post={post} feedContext={feedContext} />
      </article>
    </PostImpressionTracker>
  )
}

/** "Ingrid Solberg · 28 comments" */
function describe({ authors, commentSummary, postType }: FeedPost): string {
  const count = commentSummary?.totalCount ?? 0
  return [authors[0]?.displayName, count > 0 && countComments(count, postType === 'Question')]
    .filter(Boolean)
    .join(' · ')
}
