import { Check } from 'lucide-react'
import type { AttendeeStatus } from '~/data/posts/post'
import { Button } from '~/kit/buttons/button'
import { useUpdateAttendeeStatus } from '~/parts/posts/cache/post-actions'
import { t } from '~/platform/texts/texts'
import * as styles from './rsvp-buttons.css'

interface Props {
  postId: string
  currentStatus: AttendeeStatus | undefined
  /** Leaves only the button for those who come. */
  hidesDecline?: boolean
  /** All places are taken. */
  isFull?: boolean
  /** One of many events, none of which is what the page is for. */
  isQuiet?: boolean
  onStatusChange?(status: AttendeeStatus): void
}

/** Says whether somebody comes to an event. A second tap takes the answer back. */
export function RsvpButtons({
  postId,
  currentStatus = 'Undefined',
  hidesDecline = false,
  isFull = false,
  isQuiet = false,
  onStatusChange,
}: Props) {
  const { mutate } = useUpdateAttendeeStatus({
    options: { onSuccess: (_, { attendeeStatus }) => onStatusChange?.(attendeeStatus) },
  })
  const answer = (status: AttendeeStatus) =>
    mutate({ postId, attendeeStatus: currentStatus === status ? 'Undefined' : status })

  const isComing = currentStatus === 'Accepted'
  const hasDeclined = currentStatus === 'Declined'
  const attend = isFull ? t('EMPLOYEEAPP.EVENTS.LABELS.FULL', 'Full') : t('EMPLOYEEAPP.EVENTS.LABELS.ATTEND', 'Attend')
  return (
    <div className={styles.buttons} role="group" aria-label={t('EMPLOYEEAPP.EVENTS.LABELS.YOUR_ANSWER', 'Your answer')}>
      {(hidesDecline || !hasDeclined) && (
        <Button
          category={isQuiet || (hidesDecline && isComing) ? 'secondary' : 'primary'}
          icon={isComing ? Check : undefined}
          disabled={isFull && !isComing}
          className={styles.button}
          onClick={() => answer('Accepted')}
        >
          {isComing ? t('EMPLOYEEAPP.EVENTS.LABELS.ATTENDING', 'Attending') : attend}
        </Button>
      )}
      {!hidesDecline && !isComing && (
        <Button category={isQuiet ? 'blind' : 'secondary'} className={styles.button} onClick={() => answer('Declined')}>
          {hasDeclined ? t('COMMON.ACTIONS.NOT_GOING', 'Not going') : t('EMPLOYEEAPP.EVENTS.LABELS.DECLINE', 'Decline')}
        </Button>
      )}
    </div>
  )
}
