import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { placeholderHelper } from '~/data/posts/placeholder-helper'
import { Badge } from '~/kit/feedback/badge'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { usePicture } from '~/kit/media/use-picture'
import { PostOpener } from '~/parts/posts/post-preview'
import { titleOfPost } from '~/parts/posts/post-words'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './featured-content-card.css'
import type { FeaturedItem } from './featured-items'

interface Props {
  item: FeaturedItem
  /** Shows a broadcast, with the others beside it. */
  onOpenBroadcast(): void
}

/** It opens its post or broadcast as soon as there is a screen for that. */
export function FeaturedContentCard({ item, onOpenBroadcast }: Props) {
  const picture = usePicture(item.thumbnailUrl)
  const otherTitle = 'post' in item ? titleOfPost(item.post) : broadcastsHelper.getTitle(item.broadcast)
  const title = <span className={styles.title}>{item.title || otherTitle}</span>
  return (
    <article className={styles.card}>
      <div className={styles.opening}>
        <img
          className={styles.picture}
          src={picture.url ?? placeholderHelper.getBannerPlaceholder(item.id)}
          onError={picture.onError}
          alt=""
          draggable={false}
        />
        {!picture.url && (
          <span className={styles.sign}>
            <Icon path={item.icon} size={24} />
          </span>
        )}
        {'broadcast' in item && item.isCritical && (
          <Badge tone="bad" className={styles.badge}>
            {t('EMPLOYEEAPP.BROADCASTS.LABELS.CRITICAL', 'Important')}
          </Badge>
        )}
      </div>
      <h3 className={styles.heading} dir="auto">
        {'post' in item ? (
          <PostOpener post={item.post} className={styles.opener}>
            {title}
          </PostOpener>
        ) : (
          <Pressable onClick={onOpenBroadcast} className={styles.opener}>
            {title}
          </Pressable>
        )}
      </h3>
      <p className={styles.facts}>
        {'authorName' in item && item.authorName && <bdi className={styles.author}>{item.authorName}</bdi>}
        {timeago(item.promotedAt, { useAbbreviation: true, includeAgo: false })}
      </p>
    </article>
  )
}
