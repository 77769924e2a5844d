import { Award, Play } from 'lucide-react'
import type { FeedPost, PostAttachment } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { userService } from '~/data/users/user-service'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { DateBadge } from '~/kit/media/badges'
import { usePicture } from '~/kit/media/use-picture'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { datetime } from '~/platform/time/format'
import * as styles from './post-opening.css'
import { standInOf } from './post-stand-ins'

interface Props {
  post: FeedPost
  /** Fills the start of a row, where something has to stand also for a post without a picture. */
  isInRow: boolean
}

const { PostType } = FeedEnums

/** With what a card begins: the post's pictures, the people it thanks, the day of an event. */
export function PostOpening({ post, isInRow }: Props) {
  const cover = usePicture(postHelper.getPostCoverImage(post)?.thumbnailUrl)
  const frame = isInRow ? styles.inRow : styles.inTile
  const album = isInRow ? [] : postHelper.getInlineAttachments(post.attachments).filter(isPicture)

  if (album.length > 1) return <Album pictures={album} changedAt={post.updatedAt} />
  if (cover.url) {
    return (
      <div className={frame}>
        <img
          className={styles.picture}
          src={cover.url}
          onError={cover.onError}
          loading={cover.loading}
          alt=""
          draggable={false}
        />
        {post.postType === PostType.Event && <EventDay post={post} size={isInRow ? 44 : 56} className={styles.day} />}
        {post.postType === PostType.Video && (
          <span className={styles.play}>
            <Icon path={Play} size={isInRow ? 18 : 24} />
          </span>
        )}
      </div>
    )
  }
  if (post.postType === PostType.Praise) {
    return <Praised post={post} isInRow={isInRow} className={`${frame} ${styles.ground}`} />
  }
  if (post.postType === PostType.Event) {
    return (
      <div className={`${frame} ${styles.ground}`}>
        <EventDay post={post} size={isInRow ? 56 : 72} />
      </div>
    )
  }
  return isInRow ? <StandInPicture post={post} /> : null
}

/** Whether a card has something above its words. */
export const hasOpening = (post: FeedPost): boolean =>
  post.postType === PostType.Praise || post.postType === PostType.Event || postHelper.getPostCoverImage(post) !== null

/** The first of several pictures is the largest, and the last one tells how many more there are. */
function Album({ pictures, changedAt }: { pictures: PostAttachment[]; changedAt: string | undefined }) {
  const shown = pictures.slice(0, 3)
  const more = pictures.length - shown.length
  return (
    <div className={styles.album}>
      {shown.map(({ contentId }) => (
        <img
          key={contentId}
          className={styles.picture}
          src={imagePreview(contentId, RAZEnums.ImageProfile.Medium, changedAt)}
          loading="lazy"
          alt=""
          draggable={false}
        />
      ))}
      {more > 0 && <span className={styles.more}>+{more}</span>}
    </div>
  )
}

function Praised({ post, isInRow, className }: Props & { className: string }) {
  const people = (post.additionalInfo?.praisedPeople ?? []).slice(0, isInRow ? 1 : 3)
  return (
    <div className={className}>
      <span className={styles.praised}>
        {people.map(({ userId, displayName }) => (
          <Avatar
            key={userId}
            url={userService.getUserAvatar(userId)}
            text={displayName}
            size={isInRow || people.length > 2 ? 56 : 80}
            isDecorative
            className={styles.praisedFace}
          />
        ))}
        <span className={styles.award}>
          <Icon path={Award} size={18} />
        </span>
      </span>
    </div>
  )
}

export function EventDay({ post, size, className }: { post: FeedPost; size?: number; className?: string }) {
  const startAt = post.postSettings?.startAt
  if (!startAt) return null
  return <DateBadge month={datetime(startAt, 'MMM')} day={datetime(startAt, 'D')} size={size} className={className} />
}

/** The author's face, or the sign of what isn't written by somebody in particular. */
function StandInPicture({ post }: { post: FeedPost }) {
  const kind = standInOf(post)
  const author = postHelper.getPostAuthor(post)
  return (
    <div className={`${styles.inRow} ${styles.ground}`}>
      {kind || !author ? (
        <img className={styles.sign} src={`images/stand-ins/${kind ?? 'document'}.svg`} alt="" draggable={false} />
      ) : (
        <Avatar url={author.thumbnail} text={author.name} size={56} isDecorative />
      )}
    </div>
  )
}

const isPicture = ({ contentType }: PostAttachment): boolean => /image/i.test(contentType ?? '')
