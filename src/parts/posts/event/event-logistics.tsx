import { CalendarPlus, CircleAlert, DoorOpen, MapPin, Video } from 'lucide-react'
import { downloadService } from '~/data/downloads/download-service'
import { getAnswerStatus } from '~/data/posts/event-answers'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { Icon } from '~/kit/icons/icon'
import { openMentionedPlace } from '~/parts/mentions/open-place'
import { useReservationResources } from '~/parts/posts/cache/post-queries'
import { linksHelper } from '~/platform/router/links-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './event-detail.css'

/** Where people go or dial in, and how the event gets into their calendar. */
export function EventLogistics({ post }: { post: FeedPost }) {
  const { reservation, conference, icsContentUrl } = post.postSettings ?? {}
  const { data } = useReservationResources({
    resourceIds: reservation?.resourceIds,
    isEnabled: Boolean(reservation?.eventId),
  })
  const rooms = data?.items ?? []
  // A booked room is a location too, but leads somewhere.
  const locations = post.postSettings?.locations?.filter(({ name }) => !rooms.some((room) => room.name === name))
  const where = postHelper.getEventPostLocations({ locations })
  const call = conference?.url && linksHelper.getLinkTarget(conference.url)
  return (
    <ul className={styles.facts}>
      {where && (
        <li className={styles.fact}>
          <Icon path={MapPin} />
          {where}
        </li>
      )}
      {rooms.map(({ id, name, type }) => (
        <li key={id}>
          <button type="button" className={styles.link} onClick={() => openMentionedPlace(id, type)}>
            <Icon path={DoorOpen} />
            {name}
          </button>
        </li>
      ))}
      {getAnswerStatus(post).isPendingApproval && (
        <li className={styles.fact}>
          <Icon path={CircleAlert} />
          {t('EMPLOYEEAPP.EVENTS.LABELS.LOCATION_PENDING', 'Location pending approval')}
        </li>
      )}
      {call && (
        <li>
          <a {...call} className={styles.link}>
            <Icon path={Video} />
            {t('EMPLOYEEAPP.EVENTS.ACTIONS.JOIN_CALL', 'Join by video')}
          </a>
        </li>
      )}
      {icsContentUrl && (
        <li>
          <button type="button" className={styles.link} onClick={() => void addToCalendar(icsContentUrl)}>
            <Icon path={CalendarPlus} />
            {t('EMPLOYEEAPP.EVENTS.ACTIONS.ADD_TO_CALENDAR', 'Add to your calendar')}
          </button>
        </li>
      )}
    </ul>
  )
}

async function addToCalendar(url: string): Promise<void> {
  try {
    await downloadService.downloadIcsFile(url, 'invite.ics')
  } catch {
    notificationHelper.showError(
      t('EMPLOYEEAPP.EVENTS.ERRORS.CALENDAR', 'The event didn’t reach your calendar. Please try again.'),
    )
  }
}
