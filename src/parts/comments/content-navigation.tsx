import { ArrowLeft, ArrowRight } from 'lucide-react'
import type { MouseEvent } from 'react'
import { placeholderHelper } from '~/data/posts/placeholder-helper'
import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './content-navigation.css'

/** What comes before or after a post in the list that it was opened from. */
export interface NeighbourContent {
  id: string
  name: string
  /** Opens it at its top, also where this post was opened at its comments. */
  href: string
  thumbnailUrl?: string | undefined
  /** Goes there in place of the link. */
  open?(): void
}

interface Props {
  previousContent?: NeighbourContent | undefined
  nextContent?: NeighbourContent | undefined
}

export const ContentNavigation = ({ previousContent, nextContent }: Props) =>
  (previousContent || nextContent) && (
    <nav className={styles.neighbours} aria-label={t('COMMON.SOCIAL.MORE_POSTS', 'More posts')}>
      {previousContent && <Neighbour content={previousContent} />}
      {nextContent && <Neighbour content={nextContent} isNext />}
    </nav>
  )

function Neighbour({ content: { id, name, href, thumbnailUrl, open }, isNext = false }: NeighbourProps) {
  const picture = usePicture(thumbnailUrl)
  const openHere = (event: MouseEvent) => {
    // Somebody may want it in a tab of its own.
    if (!open || event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) return
    event.preventDefault()
    open()
  }
  return (
    <a href={href} className={isNext ? styles.next : styles.previous} onClick={openHere}>
      <img
        className={styles.picture}
        src={picture.url ?? placeholderHelper.getBannerPlaceholder(id)}
        onError={picture.onError}
        loading={picture.loading}
        alt=""
      />
      <span className={styles.words}>
        <span className={styles.direction}>
          {!isNext && <Icon path={ArrowLeft} size={16} />}
          {isNext ? t('COMMON.ACTIONS.NEXT', 'Next') : t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
          {isNext && <Icon path={ArrowRight} size={16} />}
        </span>
        <span className={cutOffAfterTwo} dir="auto">
          {name}
        </span>
      </span>
    </a>
  )
}

interface NeighbourProps {
  content: NeighbourContent
  isNext?: boolean
}
