import { authorizationService } from '~/platform/session/authorization-service'
import type { EventAttendee, FeedPost } from './post'
import { isOver } from './upcoming-events'

/** How an invitation stands for the person, and who comes. */
export interface EventStatus {
  isPastEvent: boolean
  /** Nobody has said yet that the room can be had. */
  isPendingApproval: boolean
  /** Whether the person can say if they come. Who has said yes can still take it back when all places are taken. */
  canAnswer: boolean
  isFull: boolean
  /** The person's own answer counts from the tap on, before the server has it. */
  attendees: EventAttendee[]
  /** `attendees` may be only the first of them. */
  attendeeCount: number
  capacity?: number
}

type Event = Pick<FeedPost, 'postSettings' | 'additionalInfo'>

export function getAnswerStatus(event: Event): EventStatus {
  const { isRsvpEnabled = false, reservation, capacity } = event.postSettings ?? {}
  const { canRsvp = false } = event.additionalInfo ?? {}
  const { attendees, attendeeCount } = countOwnAnswer(event)
  const isPastEvent = isOver(event)
  const isPendingApproval = reservation?.status === 'PendingApproval'
  return {
    isPastEvent,
    isPendingApproval,
    canAnswer: isRsvpEnabled && canRsvp && !isPastEvent,
    isFull: capacity !== undefined && attendeeCount >= capacity,
    attendees,
    attendeeCount,
    ...(capacity !== undefined && { capacity }),
  }
}

function countOwnAnswer({ additionalInfo }: Event): Pick<EventStatus, 'attendees' | 'attendeeCount'> {
  const { acceptedAttendees, currentUserAttendeeStatus } = additionalInfo ?? {}
  const listed = acceptedAttendees?.items ?? []
  const size = acceptedAttendees?.size ?? listed.length
  const me = authorizationService.getCurrentUser()
  const others = listed.filter(({ userId }) => userId !== me?.id)
  const wasListed = others.length < listed.length
  if (!me || currentUserAttendeeStatus !== 'Accepted') {
    return { attendees: others, attendeeCount: size - Number(wasListed) }
  }
  // Where only the first are listed, the person may be among the rest.
  const isCounted = wasListed || size > listed.length
  return {
    attendees: [{ userId: me.id, displayName: me.name }, ...others],
    attendeeCount: size + Number(!isCounted),
  }
}
