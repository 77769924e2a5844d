import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import type { FeedContext } from '~/data/posts/post-links'
import { PostLink } from './post-link'
import * as styles from './card-title-block.css'

interface Props {
  post: FeedPost
  feedContext?: FeedContext
  title?: string
  excerpt?: string
  headingTag?: 'h2' | 'h3'
  children?: ReactNode
}

/** What a card is called, as a link to the post, and how the post begins. */
export const CardTitleBlock = ({ post, feedContext, title, excerpt, headingTag: Heading = 'h2', children }: Props) => (
  <div className={styles.block}>
    {title && (
      <Heading className={styles.title} dir="auto">
        <PostLink post={post} feedContext={feedContext}>
          {title}
        </PostLink>
      </Heading>
    )}
    {excerpt && (
      <p className={styles.excerpt} dir="auto">
        {excerpt}
      </p>
    )}
    {children}
  </div>
)
