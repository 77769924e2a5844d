import { type ComponentProps, type RefObject, useRef } from 'react'
import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import type { PostPlace } from '~/data/posts/post-viewer'
import type { CommentSectionHandle } from '~/parts/comments/comment-section'
import { ContentFooter } from '~/parts/comments/content-footer'
import { EventDetail, EventDetailSkeleton } from '~/parts/posts/event/event-detail'
import type { PostMenuPlace } from '~/parts/posts/menu/post-menu-entries'
import { PostSocialCardSkeleton } from '~/parts/posts/card/post-social-card'
import { useReading } from '~/parts/posts/usage/use-reading'
import { RecordFailure } from '~/parts/screens/record-failure'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { ArticleInFull, ArticleSkeleton } from './article/article-in-full'
import { PostDetail } from './post-detail'
import * as styles from './post-in-full.css'
import { useOpenedPost } from './use-opened-post'

export interface PostInFullProps extends PostPlace {
  postId: string
  postType?: FeedPost['postType']
  post?: FeedPost
  feedContext?: FeedContext
  /** On a page of its own, a wide window has the comments beside the post. */
  place?: Exclude<PostMenuPlace['place'], 'card'>
  /** What stands beside it in the list that it was opened from. */
  neighbours?: Pick<ComponentProps<typeof ContentFooter>, 'previousContent' | 'nextContent'>
  onDelete?(): void
}

/** A post of any type, and below it what people say about it. */
export function PostInFull({ place = 'viewer', ...opened }: PostInFullProps) {
  const { postType, feedContext, neighbours, scrollTo, commentId, onDelete } = opened
  const comments = useRef<CommentSectionHandle>(null)
  const { post, error, refetch } = useOpenedPost(opened)
  const text = useReading(post?.id)
  if (!post) {
    if (!error) return <PostSkeleton postType={postType} />
    return <RecordFailure isPage={place === 'page'} failure={error} onTryAgain={() => void refetch()} />
  }
  return (
    <div className={styles.place[place]}>
      <div ref={text} className={styles.post[place]}>
        {isGone(error) && (
          <p role="alert" className={styles.gone}>
            {t('EMPLOYEEAPP.POSTS.LABELS.GONE', 'Somebody has removed this post. This is how it was.')}
          </p>
        )}
        <PostByType post={post} feedContext={feedContext ?? findOnlyFeed(post)} {...{ place, onDelete, comments }} />
      </div>
      <div className={styles.talk[place]}>
        <ContentFooter {...neighbours} ref={comments} post={post} scrollTo={scrollTo} commentId={commentId} />
      </div>
    </div>
  )
}

/** Whoever follows a link comes from no feed. Where there is only one, the post is pinned and reported there. */
function findOnlyFeed({ feeds }: FeedPost): FeedContext | undefined {
  const [feed, ...others] = feeds.filter(({ type }) => type !== FeedEnums.FeedType.ChannelGroup)
  return feed && others.length === 0 ? { feedId: feed.id } : undefined
}

const { Event, Page, Story } = FeedEnums.PostType

export interface PostProps extends Pick<PostInFullProps, 'feedContext' | 'place' | 'onDelete'> {
  post: FeedPost
}

function PostByType({ comments, ...properties }: PostProps & { comments: RefObject<CommentSectionHandle | null> }) {
  switch (properties.post.postType) {
    case Event:
      return <EventDetail {...properties} />
    case Page:
    case Story:
      return <ArticleInFull {...properties} />
    default:
      return <PostDetail {...properties} onGoToAnswer={(id) => comments.current?.show(id)} />
  }
}

function PostSkeleton({ postType }: Pick<PostInFullProps, 'postType'>) {
  if (postType === Event) return <EventDetailSkeleton />
  return postType === Page || postType === Story ? <ArticleSkeleton /> : <PostSocialCardSkeleton />
}
