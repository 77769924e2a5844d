import { observer } from 'mobx-react-lite'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { CardRow } from '~/kit/layout/card'
import { DateBadge } from '~/kit/media/badges'
import { Thumbnail } from '~/kit/media/thumbnail'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { routerService } from '~/platform/router/router'
import { datetime } from '~/platform/time/format'
import * as styles from './post-row.css'
import { standInOf } from './post-stand-ins'
import { describePostTime, titleOfPost } from './post-words'

/** A post as a row of a `Card`. An event shows its day. */
export const PostRow = observer(function PostRow({ post }: { post: FeedPost }) {
  const { state, params } = postHelper.getViewPostState(post)
  return (
    <CardRow
      picture={<Picture post={post} />}
      title={<bdi className={styles.title}>{titleOfPost(post)}</bdi>}
      subtitle={describePostTime(post)}
      href={routerService.getHref(state, params) ?? undefined}
    />
  )
})

function Picture({ post }: { post: FeedPost }) {
  const startAt = post.postType === FeedEnums.PostType.Event && post.postSettings?.startAt
  if (startAt) return <DateBadge month={datetime(startAt, 'MMM')} day={datetime(startAt, 'D')} size={48} />
  return (
    <Thumbnail
      imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl}
      kind={standInOf(post) ?? 'document'}
      size={48}
    />
  )
}
