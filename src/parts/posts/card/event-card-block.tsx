import { CircleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { getAnswerStatus } from '~/data/posts/event-answers'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import { useEventDateText } from '../event/event-dates'
import { EventRsvpRow } from '../event/event-rsvp-row'
import { EventDay } from '../post-opening'
import * as styles from './event-card-block.css'

interface Props {
  post: FeedPost
  /** The title, as a heading. */
  children: ReactNode
}

/** When and where an event is, who comes, and the person's answer. */
export function EventCardBlock({ post, children }: Props) {
  const { isPastEvent, isPendingApproval } = getAnswerStatus(post)
  const settings = post.postSettings ?? {}
  const { displayLocalDate: day, displayLocalTime: time } = useEventDateText(settings)
  const when = settings.isAllDay
    ? `${day} · ${time}`
    : day && t('EMPLOYEEAPP.RESERVATIONS.LABELS.DAY_AND_TIME', '{{day}}, {{time}}', { day, time })
  const where = postHelper.getEventPostLocations(settings)
  return (
    <div className={styles.block}>
      <div className={`${styles.ticket} ${isPastEvent ? styles.past : ''}`}>
        <EventDay post={post} size={64} className={styles.day} />
        <div className={styles.words}>
          {children}
          <p className={styles.facts}>{when}</p>
          {where && <p className={styles.facts}>{where}</p>}
          {isPendingApproval && (
            <p className={styles.pending}>
              <Icon path={CircleAlert} size={16} />
              {t('EMPLOYEEAPP.EVENTS.LABELS.LOCATION_PENDING', 'Location pending approval')}
            </p>
          )}
        </div>
      </div>
      <EventRsvpRow post={post} />
    </div>
  )
}
