import type { FeedPost } from '~/data/posts/post'
import { placeholderHelper } from '~/data/posts/placeholder-helper'
import { postHelper } from '~/data/posts/post-helper'
import { Pressable } from '~/kit/buttons/pressable'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import { Thumbnail } from '~/kit/media/thumbnail'
import { snugCard } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo, text } from '~/kit/styles/text.css'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { timeago } from '~/platform/time/format'
import * as styles from './content-card.css'
import { feedOfPost, titleOfPost } from './post-words'
import { standInOf } from './post-stand-ins'

/** A post, which may show a content of the library. */
export interface ContentPost extends GridRecord {
  id: string
  post: FeedPost
  /** Where the post and its channel are shown. */
  thumbnailSref: StateReference
  channelSref: StateReference | null
}

/** A post with the channel that carries it. What leads nowhere yet is plain text. */
export function ContentCard({ item: { post, thumbnailSref, channelSref } }: { item: ContentPost }) {
  const { channelName, updatedAt } = post
  return (
    <article className={`${snugCard} ${styles.card}`}>
      <Thumbnail
        imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl ?? placeholderHelper.getBannerPlaceholder(post.id)}
        kind={standInOf(post)}
        className={styles.picture}
      />
      <div className={styles.words}>
        <LinkOrText to={channelSref} className={styles.channel}>
          {channelName ?? feedOfPost(post)?.name}
        </LinkOrText>
        <h2 className={`${text.heading5} ${cutOffAfterTwo}`}>
          <LinkOrText to={thumbnailSref} className={styles.title}>
            {titleOfPost(post)}
          </LinkOrText>
        </h2>
        <p className={styles.time}>{timeago(updatedAt)}</p>
      </div>
    </article>
  )
}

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
