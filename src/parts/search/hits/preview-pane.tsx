import type { ReactNode } from 'react'
import { findHighlight } from '~/data/search/highlights'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { HitAction } from './hit-action'
import * as styles from './hits.css'
import { hrefOfHit, type Opening } from './open-hit'
import { ResultLink, ResultPicture, ResultPreviewHeader, ResultTypeBadge } from './preview-parts'

export interface ResultPreviewProps<Hit extends SearchHit = SearchHit> extends Opening {
  item: Hit
}

interface PaneProps extends ResultPreviewProps {
  title?: string
  caption?: string
  captionHighlight?: string
  href?: string
  tags?: ReactNode
  /** The fields. */
  children?: ReactNode
}

/** What all hits show: a picture, a name, what can be done, and the fields. */
export function PreviewPane({
  item,
  title,
  caption,
  captionHighlight,
  href = hrefOfHit(item),
  tags,
  children,
  ...opening
}: PaneProps) {
  const name = title || item.name || caption || ''
  return (
    <article className={styles.preview} aria-label={name}>
      <ResultLink item={item} href={href} {...opening} className={styles.pictureLink} isRepeated>
        <ResultPicture item={item} />
      </ResultLink>
      <ResultPreviewHeader
        item={item}
        href={href}
        {...opening}
        title={name}
        titleHighlight={findHighlight(item, 'title', name) ?? findHighlight(item, 'name', name)}
        caption={caption === name ? undefined : caption}
        captionHighlight={captionHighlight}
      />
      {tags}
      <div>
        <HitAction item={item} {...opening} />
      </div>
      <dl className={styles.fields}>
        {children}
        <ResultTypeBadge item={item} />
      </dl>
    </article>
  )
}

export function goToPerson(id: string, onClose: Opening['onClose']): void {
  void userProfileHelper.goToUserProfile(id)
  onClose?.()
}
