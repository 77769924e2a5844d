import { getAnswerStatus } from '~/data/posts/event-answers'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { filesOf, mediasOf } from '~/data/posts/post-media'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { text } from '~/kit/styles/text.css'
import { feedTint } from '~/parts/feeds/feed-tint'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { MediaAttachmentList } from '../media/media-attachment-list'
import { MediaGrid } from '../media/media-grid'
import { PostMenu, type PostMenuProps } from '../menu/post-menu'
import { EventDay } from '../post-opening'
import { PostTags } from '../post-tags'
import { PostText } from '../post-text'
import { useTranslatedPost } from '../translation/use-translated-post'
import { feedOfPost } from '../post-words'
import { AttendeeListSection } from './attendee-list-section'
import { EventCover } from './event-cover'
import { useEventDateText } from './event-dates'
import * as styles from './event-detail.css'
import { EventLogistics } from './event-logistics'
import { EventRsvpRow } from './event-rsvp-row'

type Props = Pick<PostMenuProps, 'post' | 'feedContext' | 'place' | 'onDelete'>

/** An event in full: when and where it is, what it is about and who comes. What people say about it stands below. */
export function EventDetail({ post, ...menu }: Props) {
  const dates = useEventDateText(post.postSettings ?? {})
  const { shownPost, toggle } = useTranslatedPost(post)
  const status = getAnswerStatus(post)
  return (
    <article className={styles.detail} style={{ '--tint': feedTint(feedOfPost(post)) }}>
      <EventCover post={post} />
      <header className={styles.header}>
        <EventDay post={post} size={72} />
        <div className={styles.words}>
          <h1 className={styles.title} dir="auto">
            {shownPost.title}
          </h1>
          <p>
            {dates.displayDate}
            <br />
            {dates.displayTime}
            {dates.isDifferentTimeZone && ` (${dates.displayTimezone})`}
          </p>
          {dates.isDifferentTimeZone && dates.displayLocalTime !== dates.displayTime && (
            <p className={styles.soft}>
              {listFacts([dates.displayLocalDate, `${dates.displayLocalTime} ${dates.displayLocalTimeZone}`])}
            </p>
          )}
        </div>
        <PostMenu post={post} {...menu} />
      </header>
      <EventRsvpRow post={post} />
      <EventLogistics post={post} />
      <PostText post={shownPost} />
      {toggle}
      <Files post={post} />
      {(post.postSettings?.isRsvpEnabled || status.attendeeCount > 0) && (
        <AttendeeListSection postId={post.id} status={status} />
      )}
      <PostTags tags={post.tags} type="event" />
    </article>
  )
}

function Files({ post }: { post: FeedPost }) {
  const cover = postHelper.getPostCoverImage(post)
  return (
    <>
      <MediaGrid postId={post.id} medias={mediasOf(post).filter(({ id }) => id !== cover?.id)} />
      <MediaAttachmentList postId={post.id} attachments={filesOf(post)} />
    </>
  )
}

export const EventDetailSkeleton = () => (
  <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.detail}>
    <Skeleton height={220} borderRadius={28} />
    <div className={styles.header}>
      <Skeleton width={72} height={77} borderRadius={12} />
      <div className={styles.words}>
        <SkeletonText width="70%" className={text.heading2} />
        <SkeletonText width="50%" />
        <SkeletonText width="30%" />
      </div>
    </div>
    <SkeletonText />
    <SkeletonText width="80%" />
  </div>
)
