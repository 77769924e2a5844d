import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { placeholderHelper } from '~/data/posts/placeholder-helper'
import { postHelper } from '~/data/posts/post-helper'
import { Pressable } from '~/kit/buttons/pressable'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import { PictureFrame } from '~/kit/media/picture-frame'
import type { StandIn } from '~/kit/media/thumbnail'
import { cardPicture, cardWords, pictureCard } from '~/kit/styles/picture-card.css'
import { cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { duration, timeago } from '~/platform/time/format'
import * as styles from './content-card.css'
import { feedOfPost, titleOfPost } from './post-words'
import { standInOf } from './post-stand-ins'

/** A post, which may show a content of the library. */
export interface ContentPost extends GridRecord {
  /** What screen readers call it. */
  name: string
  id: string
  post: FeedPost
  /** Where the post and its channel are shown. */
  thumbnailSref: StateReference
  channelSref: StateReference | null
}

/** A post with the channel that carries it. What leads nowhere yet is plain text. */
export function ContentPostCard({ item: { post, thumbnailSref, channelSref } }: { item: ContentPost }) {
  const { channelName } = post
  return (
    <ContentTile
      imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl ?? placeholderHelper.getBannerPlaceholder(post.id)}
      kind={standInOf(post)}
      overline={
        <LinkOrText to={channelSref} className={styles.channel}>
          {channelName ?? feedOfPost(post)?.name}
        </LinkOrText>
      }
      title={titleOfPost(post)}
      to={thumbnailSref}
      note={describeOrigin(post)}
    />
  )
}

/** "Maya Okafor · 2 h · 1:30" */
function describeOrigin({ authors, updatedBy, updatedAt, content }: FeedPost): ReactNode {
  const author = authors[0]?.displayName ?? updatedBy
  const length = (content?.nativeDuration ?? 0) / 1000
  return (
    <>
      {author && (
        <>
          <bdi>{author}</bdi>
          {' · '}
        </>
      )}
      {[timeago(updatedAt), length >= 1 && duration(length)].filter(Boolean).join(' · ')}
    </>
  )
}

interface TileProps {
  imageSrc?: string | null
  kind?: StandIn
  /** Above the title: where it comes from, or what it is. */
  overline?: ReactNode
  title: string
  to: StateReference | null
  note?: ReactNode
}

/** The same card for a content that no post brings along. */
export const ContentTile = ({ imageSrc, kind = 'image', overline, title, to, note }: TileProps) => (
  <article className={pictureCard}>
    <PictureFrame imageSrc={imageSrc} kind={kind} className={cardPicture} />
    <div className={cardWords}>
      {overline}
      <h2 className={`${text.heading5} ${cutOffAfterTwo}`} dir="auto">
        <LinkOrText to={to} className={styles.title}>
          {title}
        </LinkOrText>
      </h2>
      {note && <p className={styles.time}>{note}</p>}
    </div>
  </article>
)

interface LinkProps {
  to: StateReference | null
  className: string
  children?: string
}

function LinkOrText({ to, className, children }: LinkProps) {
  if (!children) return null
  const href = to && routerService.getHrefOf(to)
  return href ? (
    <Pressable href={href} className={className}>
      <bdi>{children}</bdi>
    </Pressable>
  ) : (
    <bdi className={className}>{children}</bdi>
  )
}
