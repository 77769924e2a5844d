import { Heart, MessageCircle, Star } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { FeedPost, PostFeed } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { getFeedState, getPostHref, type FeedContext } from '~/data/posts/post-links'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { TintLabel } from '~/kit/media/badges'
import { cardLink } from '~/kit/styles/surfaces.css'
import { cutOffAfterThree, cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { feedTint } from '~/parts/feeds/feed-tint'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './post-card.css'
import { hasOpening, PostOpening } from './post-opening'
import { describePostTime, feedOfPost, titleOfPost } from './post-words'

interface Props {
  post: FeedPost
  /** Where somebody finds it. The post's screen leafs through the same list. */
  context?: FeedContext
  /** "tile" has its picture above the words, "row" beside them: on a phone, and in a narrow column. */
  layout?: 'tile' | 'row'
  /** Stands below it, for what people do with it right there. */
  children?: ReactNode
}

/** A post in a list. It leads to the post as soon as there is a screen for it. */
export const PostCard = observer(function PostCard({ post, context, layout = 'tile', children }: Props) {
  const feed = feedOfPost(post)
  const isRow = layout === 'row'
  const isPlain = !isRow && !hasOpening(post)
  return (
    <article className={isRow ? styles.row : styles.tile} style={{ '--tint': feedTint(feed) }}>
      <PostOpening post={post} isInRow={isRow} />
      <div className={isRow ? styles.wordsBeside : styles.words}>
        {feed && <FeedName feed={feed} context={context} />}
        <h3 className={`${text.heading5} ${cutOffAfterThree}`} dir="auto">
          <MaybeLink href={getPostHref(post, context)} className={cardLink}>
            {titleOfPost(post)}
          </MaybeLink>
        </h3>
        {isPlain && post.title && post.caption && (
          <p className={`${styles.caption} ${cutOffAfterTwo}`} dir="auto">
            {post.caption}
          </p>
        )}
        {isPlain && <Author post={post} />}
        <Facts post={post} />
      </div>
      {children && <div className={styles.below}>{children}</div>}
    </article>
  )
})

/** Has the height of a card with a picture. */
export const PostCardSkeleton = ({ layout = 'tile' }: Pick<Props, 'layout'>) => (
  <div className={layout === 'row' ? styles.row : styles.tile}>
    <Skeleton height={layout === 'row' ? 116 : 176} borderRadius={20} />
    <div className={layout === 'row' ? styles.wordsBeside : styles.words}>
      <SkeletonText width="40%" />
      <SkeletonText width="90%" className={text.heading5} />
      <SkeletonText width="60%" className={text.heading5} />
      <SkeletonText width="30%" />
    </div>
  </div>
)

/** Where the post stands. */
function FeedName({ feed, context }: { feed: PostFeed } & Pick<Props, 'context'>) {
  const page = getFeedState(feed, context)
  const href = page && routerService.getHrefOf(page)
  return (
    <MaybeLink href={href} className={styles.feedLink}>
      <TintLabel tint={feedTint(feed)}>{feed.name}</TintLabel>
    </MaybeLink>
  )
}

function Author({ post }: { post: FeedPost }) {
  const author = postHelper.getPostAuthor(post)
  if (!author) return null
  return (
    <p className={styles.author}>
      <Avatar url={author.thumbnail} text={author.name} size={28} isDecorative />
      <bdi>{author.name}</bdi>
    </p>
  )
}

/** When, and what people made of it. */
function Facts({ post }: { post: FeedPost }) {
  const likes = (post.reactionSummary?.counters ?? []).reduce((sum, { count }) => sum + count, 0)
  const comments = post.commentSummary?.totalCount ?? 0
  return (
    <p className={styles.facts}>
      {post.isPromoted && (
        <Icon path={Star} size={16} aria-label={t('EMPLOYEEAPP.POSTS.LABELS.FEATURED', 'Featured')} />
      )}
      <span className={styles.time}>{describePostTime(post)}</span>
      <Count icon={Heart} count={likes} label={t('EMPLOYEEAPP.POSTS.LABELS.REACTIONS', 'Reactions')} />
      <Count icon={MessageCircle} count={comments} label={t('EMPLOYEEAPP.POSTS.LABELS.COMMENTS', 'Comments')} />
    </p>
  )
}

const Count = ({ icon, count, label }: { icon: IconShape; count: number; label: string }) =>
  count > 0 && (
    <span className={styles.count}>
      <Icon path={icon} size={16} aria-label={label} />
      {count}
    </span>
  )
