import { Star } from 'lucide-react'
import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { type FeedContext, getFeedState } from '~/data/posts/post-links'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Icon } from '~/kit/icons/icon'
import { Thumbnail } from '~/kit/media/thumbnail'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { AuthorFaces, AuthorNames } from '../post-authors'
import { standInOf } from '../post-stand-ins'
import { ageOfPost, feedOfPost } from '../post-words'
import * as styles from './post-byline.css'
import { PostLink } from './post-link'

interface Props {
  post: FeedPost
  feedContext?: FeedContext
  /** The post has no title that leads to it. */
  isLink?: boolean
  /** Its menu. */
  children?: ReactNode
}

/** Who wrote a post, when, and where it stands if that isn't the page around it. */
export function PostByline({ post, feedContext, isLink = false, children }: Props) {
  const { authors, isPromoted = false } = post
  const feed = feedOfPost(post)
  const page = feed && getFeedState(feed, feedContext)
  const feedName = feed && (
    <MaybeLink href={page && routerService.getHrefOf(page)}>
      <bdi>{feed.name}</bdi>
    </MaybeLink>
  )
  const age = ageOfPost(post)
  const isAuthor = authors.some(({ userId }) => userId === permissionHelper.getCurrentUserId())
  return (
    <header className={styles.line}>
      {authors.length > 0 ? (
        <AuthorFaces authors={authors} />
      ) : (
        <Thumbnail kind={standInOf(post) ?? 'document'} size={40} />
      )}
      <div className={styles.words}>
        {/* Not a paragraph: somebody's small card opens in it. */}
        <div>
          {authors.length === 0 && feedName}
          <AuthorNames authors={authors} />
        </div>
        <p className={styles.facts}>
          {isLink ? (
            <PostLink post={post} feedContext={feedContext}>
              {age}
            </PostLink>
          ) : (
            <span>{age}</span>
          )}
          {authors.length > 0 && !feedContext?.feedId && feedName}
          {isPromoted && (
            <MaybeLink href={routerService.getHref('browse.featured')} className={styles.featured}>
              <Icon path={Star} size={14} />
              {t('EMPLOYEEAPP.POSTS.LABELS.FEATURED', 'Featured')}
            </MaybeLink>
          )}
          {post.additionalInfo?.isExpiringSoon && isAuthor && (
            <span className={styles.expiring}>{t('EMPLOYEEAPP.POSTS.LABELS.EXPIRING_SOON', 'Ends soon')}</span>
          )}
        </p>
      </div>
      {children}
    </header>
  )
}
