import { ChevronLeft, ChevronRight, Megaphone } from 'lucide-react'
import { useState } from 'react'
import type { ActiveBroadcast } from '~/data/broadcasts/broadcast'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { feedClient } from '~/data/feeds/feed-client'
import { IconButton } from '~/kit/buttons/icon-button'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { FeedRow, FeedRowSkeleton } from '~/parts/feeds/feed-card'
import { AuthoredText } from '~/parts/texts/authored-text'
import { useAccentColor } from '~/parts/users/use-accent-color'
import type { DialogProps } from '~/platform/dialogs'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './broadcast-notification-modal.css'
import { createMediaShelf, type MediaShelf, NoticeMedia } from './notice-media'

/** What the organisation has to say now, one notice at a time. */
export default function BroadcastNotificationModal({ resolve }: DialogProps<'broadcastNotificationModal'>) {
  const { broadcasts, selectedId } = resolve.model
  const [currentIndex, setCurrentIndex] = useState(() =>
    Math.max(
      broadcasts.findIndex(({ id }) => id === selectedId),
      0,
    ),
  )
  // What has loaded once is there when somebody leafs back.
  const [shelf] = useState(createMediaShelf)
  const accentColor = useAccentColor()
  const broadcast = broadcasts[currentIndex]
  if (!broadcast) return null

  const { priority, activatedAt } = broadcast
  const totalItems = broadcasts.length
  // After the last comes the first.
  const step = (by: number) => setCurrentIndex((currentIndex + by + totalItems) % totalItems)
  return (
    <div className={styles.notice} style={{ '--tint': accentColor }}>
      <ModalHeader
        picture={
          <span className={styles.sign}>
            <Icon path={Megaphone} size={24} />
          </span>
        }
        subtitle={
          <span className={styles.facts}>
            {priority === BroadcastEnums.Priority.Critical && (
              <Badge tone="bad">{t('EMPLOYEEAPP.BROADCASTS.LABELS.CRITICAL', 'Important')}</Badge>
            )}
            <bdi>{timeago(activatedAt)}</bdi>
          </span>
        }
      >
        <bdi>{broadcastsHelper.getTitle(broadcast)}</bdi>
      </ModalHeader>
      <ModalBody className={styles.body}>
        <Content key={broadcast.id} broadcast={broadcast} shelf={shelf} />
      </ModalBody>
      {totalItems > 1 && (
        <ModalFooter alignment="space-between">
          <IconButton
            category="iconNeutral"
            icon={ChevronLeft}
            iconA11yMessage={t('EMPLOYEEAPP.BROADCASTS.ACTIONS.PREVIOUS', 'Previous notice')}
            onClick={() => step(-1)}
          />
          <p className={styles.count} dir="auto" aria-live="polite">
            {t('EMPLOYEEAPP.BROADCASTS.LABELS.COUNT', '{{number}} of {{total}}', {
              number: currentIndex + 1,
              total: totalItems,
            })}
          </p>
          <IconButton
            category="iconNeutral"
            icon={ChevronRight}
            iconA11yMessage={t('EMPLOYEEAPP.BROADCASTS.ACTIONS.NEXT', 'Next notice')}
            onClick={() => step(1)}
          />
        </ModalFooter>
      )}
    </div>
  )
}

/** The words are there at once; pictures and films come when they have loaded. */
function Content({ broadcast, shelf }: { broadcast: ActiveBroadcast; shelf: MediaShelf }) {
  const { contentType, message, media = [], channelId } = broadcast.content ?? {}
  const { Media, Channel } = BroadcastEnums.ContentType
  return (
    <>
      {message && <AuthoredText html={message} />}
      {contentType === Media &&
        media.map((one, index) => (
          <NoticeMedia
            key={`${one.contentId} ${index}`}
            media={one}
            title={broadcastsHelper.getTitle(broadcast)}
            shelf={shelf}
          />
        ))}
      {contentType === Channel && channelId && <ChannelLink id={channelId} />}
    </>
  )
}

/** A channel that can't be read is left out: people may have no way to it. */
function ChannelLink({ id }: { id: string }) {
  const { result: feed, hasFailed } = useLoaded(() => feedClient.getFeed(id))
  if (hasFailed) return null
  return <div className={styles.channel}>{feed ? <FeedRow feed={feed} /> : <FeedRowSkeleton />}</div>
}
