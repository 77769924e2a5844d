import { useState } from 'react'
import { type EventStatus, getAnswerStatus } from '~/data/posts/event-answers'
import type { FeedPost } from '~/data/posts/post'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { EventAttendeesModal } from '../people/event-attendees-list'
import * as styles from './event-rsvp-row.css'
import { RsvpButtons } from './rsvp-buttons'

/**
 * The person's answer to an event while one is wanted, and who comes. That grows with the answer, so it stands below: the
 * buttons stay under the finger.
 */
export function EventRsvpRow({ post, isQuiet }: { post: FeedPost; isQuiet?: boolean }) {
  const [isListOpen, setIsListOpen] = useState(false)
  const status = getAnswerStatus(post)
  const { attendees, attendeeCount, canAnswer, isFull, isPendingApproval } = status
  return (
    <div className={styles.row}>
      {canAnswer && !isPendingApproval && (
        <RsvpButtons
          postId={post.id}
          currentStatus={post.additionalInfo?.currentUserAttendeeStatus}
          isFull={isFull}
          isQuiet={isQuiet}
        />
      )}
      {attendeeCount > 0 ? (
        <button type="button" className={styles.people} onClick={() => setIsListOpen(true)}>
          <AvatarStack
            items={attendees.map(({ userId: id, displayName: text }) => ({ id, text, url: getUserProfileImage(id) }))}
            size={28}
            maxAvatars={3}
            total={Math.min(attendeeCount, 3)}
          />
          {describeAttendees(status)}
        </button>
      ) : (
        status.capacity !== undefined && <p className={styles.people}>{describeAttendees(status)}</p>
      )}
      <EventAttendeesModal postId={post.id} showModal={isListOpen} onClose={() => setIsListOpen(false)} />
    </div>
  )
}

/** "12 of 20 places taken", or "You, Jonas Lindqvist and 21 others". */
function describeAttendees({ attendees, attendeeCount, capacity }: EventStatus): string {
  if (capacity !== undefined) {
    return t(
      'EMPLOYEEAPP.EVENTS.LABELS.PLACES_TAKEN',
      '{{taken}} of {{places | one: # place | other: # places}} taken',
      {
        taken: attendeeCount,
        places: capacity,
      },
    )
  }
  const me = permissionHelper.getCurrentUserId()
  const names = attendees.map(({ userId, displayName }) =>
    userId === me ? t('COMMON.LABELS.YOU', 'You') : displayName,
  )
  const [first = '', second = ''] = names
  const others = attendeeCount - 2
  if (attendeeCount <= 1) return first
  if (others <= 0) return t('EMPLOYEEAPP.EVENTS.LABELS.TWO_COME', '{{first}} and {{second}}', { first, second })
  return t(
    'EMPLOYEEAPP.EVENTS.LABELS.MANY_COME',
    '{{first}}, {{second}} and {{others | one: # other | other: # others}}',
    { first, second, others },
  )
}
