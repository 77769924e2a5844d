import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { GeneratedCover } from '~/kit/media/generated-cover'
import { usePicture } from '~/kit/media/use-picture'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { feedTint } from '~/parts/feeds/feed-tint'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { feedOfPost } from '../post-words'
import * as styles from './event-cover.css'

interface Props {
  post: FeedPost
  /** Lies on it, such as a way back. */
  children?: ReactNode
}

/** An event's picture or film. Without one it has a pattern, always the same. */
export function EventCover({ post, children }: Props) {
  const picture = usePicture(postHelper.getPostCoverImage(post, RAZEnums.ImageProfile.High)?.thumbnailUrl)
  const isMoving = useMediaQuery('(prefers-reduced-motion: no-preference)')
  const film = post.cover?.contentType === 'Video' ? post.cover.contentId : undefined
  return (
    <div className={styles.cover}>
      {film ? (
        <video
          className={styles.fill}
          src={getContentUrl(film)}
          poster={picture.url}
          muted
          loop
          autoPlay={isMoving}
          playsInline
        />
      ) : picture.url ? (
        <img className={styles.fill} src={picture.url} onError={picture.onError} alt="" draggable={false} />
      ) : (
        <GeneratedCover className={styles.fill} randomSeed={post.id} themeColor={feedTint(feedOfPost(post))} />
      )}
      {children}
    </div>
  )
}
