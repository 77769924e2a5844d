import type { MouseEvent, ReactNode } from 'react'
import { postUsage } from '~/data/posts/post-usage'
import { linksHelper } from '~/platform/router/links-helper'
import * as styles from './post-link-click-tracker.css'

interface Props {
  postId: string
  children: ReactNode
}

/** Around the text of a post: counts which of its links people follow, and keeps them from leaving the feed by one. */
export function PostLinkClickTracker({ postId, children }: Props) {
  const follow = ({ target }: MouseEvent) => {
    const link = target instanceof Element ? target.closest<HTMLAnchorElement>('a[href]') : null
    if (!link) return
    if (leadsAway(link)) link.target = '_blank'
    postUsage.recordLinkClick(postId, link.href)
  }
  return (
    <div className={styles.unseen} onClickCapture={follow}>
      {children}
    </div>
  )
}

/** Pages of the app open in it, also on a phone, where another window has no login. */
const leadsAway = ({ href, target }: HTMLAnchorElement): boolean =>
  /^https?:/i.test(href) &&
  (!target || target === '_self') &&
  !linksHelper.isEmployeeAppUrl(href) &&
  !linksHelper.isAdminUrl(href)
