/*
 * Draws the post that a report is about: whole for a dialog, or as a picture and a name for lists.
 * The drawn forms first turn the sent post into a feed post with `postMapper.mapPost`, while the
 * name and the type label come from the post as it was sent. A report can outlive its post, so a
 * missing one gets an empty state, whose title also stands in for the name.
 */
import { getPostName, getPostTypeLabel } from '~/data/posts/managing/managed-post'
import type { PostReport } from '~/data/post-reports/post-report'
import type { FeedPost } from '~/data/posts/post'
import { postMapper } from '~/data/posts/post-mapper'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { feedTint } from '~/parts/feeds/feed-tint'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { t } from '~/platform/texts/texts'
import { CardContent, hasTitle } from '../card/card-content'
import { PostByline } from '../card/post-byline'
import { PostName, PostPicture } from '../post-cells'
import { feedOfPost } from '../post-words'
import * as styles from './reports.css'

type ReportOfPost = Pick<PostReport, 'post'>

/** As its readers see it. */
export function ReportedPost({ post: sent }: ReportOfPost) {
  if (!sent) {
    return (
      <EmptyState
        title={goneTitle()}
        text={t('POSTS.REPORTS.GONE_TEXT', 'Somebody has deleted it. You can still close the report.')}
      />
    )
  }
  return <PlacedScreen Screen={ShownPost} properties={{ post: postMapper.mapPost(sent) }} />
}

/**
 * The byline is a link only where the post has no title.
 */
const ShownPost = ({ post }: { post: FeedPost }) => (
  <article className={styles.post} style={{ '--tint': feedTint(feedOfPost(post)) }}>
    <PostByline post={post} isLink={!hasTitle(post)} />
    <CardContent post={post} />
  </article>
)

/**
 * A function, so that the text is looked up at each drawing and not once at import.
 */
const goneTitle = () => t('POSTS.REPORTS.GONE', 'This post is gone')

export const nameOfReported = ({ post }: ReportOfPost): string => (post ? getPostName(post) : goneTitle())

/** Its picture and its name, in lists. */
export const ReportedPicture = ({ post }: ReportOfPost) => <PostPicture post={post && postMapper.mapPost(post)} />

export const ReportedName = ({ post }: ReportOfPost) => (
  <PostName name={nameOfReported({ post })} detail={post && getPostTypeLabel(post)} />
)
