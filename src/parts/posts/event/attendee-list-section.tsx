import { useState } from 'react'
import type { EventStatus } from '~/data/posts/event-answers'
import { TextButton } from '~/kit/buttons/text-button'
import { UserList } from '~/parts/users/user-list-dialog'
import { t } from '~/platform/texts/texts'
import { EventAttendeesModal } from '../people/event-attendees-list'
import * as styles from './event-detail.css'

interface Props {
  postId: string
  status: EventStatus
  /** How many stand there before somebody wants to see all. */
  limit?: number
}

/** Who comes to an event. */
export function AttendeeListSection({ postId, status: { attendees, attendeeCount }, limit = 8 }: Props) {
  const [isListOpen, setIsListOpen] = useState(false)
  return (
    <section className={styles.section}>
      <h2 className={styles.sectionTitle}>{t('EMPLOYEEAPP.EVENTS.LABELS.ATTENDEES', 'Who’s coming')}</h2>
      {attendeeCount === 0 ? (
        <p className={styles.soft}>{t('EMPLOYEEAPP.EVENTS.LABELS.NO_ATTENDEES', 'Nobody has said yes yet.')}</p>
      ) : (
        <UserList
          users={attendees.slice(0, limit).map(({ userId, displayName }) => ({ id: userId, name: displayName }))}
        />
      )}
      {attendeeCount > Math.min(limit, attendees.length) && (
        <TextButton onClick={() => setIsListOpen(true)}>
          {t('COMMON.ACTIONS.VIEW_ALL_NUMBER', 'View all {{number}}', { number: attendeeCount })}
        </TextButton>
      )}
      <EventAttendeesModal postId={postId} showModal={isListOpen} onClose={() => setIsListOpen(false)} />
    </section>
  )
}
