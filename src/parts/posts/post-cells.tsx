import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { Thumbnail } from '~/kit/media/thumbnail'
import * as styles from './post-cells.css'
import { standInOf } from './post-stand-ins'

/** With which its row opens, in the console's lists. */
export const PostPicture = ({ post }: { post: FeedPost | undefined }) => (
  <Thumbnail
    imageSrc={post && postHelper.getPostCoverImage(post)?.thumbnailUrl}
    kind={(post && standInOf(post)) ?? 'document'}
    size={48}
  />
)

/** Its name, and below it what it is. */
export const PostName = ({ name, detail }: { name: string; detail?: ReactNode }) => (
  <span className={styles.words}>
    <span className={styles.name} dir="auto">
      {name}
    </span>
    {detail && <span className={styles.detail}>{detail}</span>}
  </span>
)
