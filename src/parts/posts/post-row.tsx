import { observer } from 'mobx-react-lite'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { getPostHref } from '~/data/posts/post-links'
import { CardRow } from '~/kit/layout/card'
import { Thumbnail } from '~/kit/media/thumbnail'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { EventDay } from './post-opening'
import { standInOf } from './post-stand-ins'
import { describePostTime, titleOfPost } from './post-words'

/** A post as a row of a `Card`. An event shows its day. */
export const PostRow = observer(function PostRow({ post }: { post: FeedPost }) {
  return (
    <CardRow
      picture={<Picture post={post} />}
      title={titleOfPost(post)}
      subtitle={describePostTime(post)}
      href={getPostHref(post) ?? undefined}
    />
  )
})

function Picture({ post }: { post: FeedPost }) {
  if (post.postType === FeedEnums.PostType.Event && post.postSettings?.startAt)
    return <EventDay post={post} size={48} />
  return (
    <Thumbnail
      imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl}
      kind={standInOf(post) ?? 'document'}
      size={48}
    />
  )
}
