import type { RuleValue } from '~/data/reservations/rules/reservation-rule'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { minute } from '../core/clocks'
import type { Data } from '../core/data'
import { findResource } from '../places/resource'
import { type Booking, bookingsAt, bookingsOf, spanOfBooking } from './booking'
import { type Checkpoint, checkpointsOf, isApproval } from './checkpoint'
import { rulesInForce } from '../places/rules'

const { CheckpointStatus, EventStatus, OrganizerCompliance, StatusReason, ZombieAction } = ReservationEnums

/** Check-in opens so long before, and whoever hasn't come so long after has lost the place. */
const grace = 15 * minute

interface Standing {
  /** See `EventStatus`. */
  status: string
  reason?: string
}

/** How a booking stands now: nothing has to happen for it to begin, to end or to be given up. */
export function standingOf(booking: Booking, data: Data): Standing {
  const { startAt, endAt, cancelledAt, checkedInAt, unavailableReason } = booking
  const [start, end, now] = [Date.parse(startAt), Date.parse(endAt), Date.now()]
  if (cancelledAt) return { status: EventStatus.Cancelled }
  if (isAbandoned(booking, data)) return { status: EventStatus.Cancelled, reason: 'SystemAction' }
  if (end <= now) return { status: EventStatus.Completed }
  if (unavailableReason || isBookedTwice(booking, data)) return { status: EventStatus.Conflict }
  const open = checkpointsOf(booking, data).filter((one) => one.status !== CheckpointStatus.Pass)
  if (open.some(isApproval)) return { status: EventStatus.NotConfirmed, reason: StatusReason.PendingApproval }
  if (open.some((one) => isRequired(one, booking))) return { status: EventStatus.NotConfirmed }
  const { action, checkinAction } = ruleAboutMissing(booking, data)?.value ?? {}
  const isThere = checkedInAt ?? (action === ZombieAction.AutoCheckin && start + grace <= now)
  if (isThere) {
    // Some meetings begin as soon as somebody is there.
    return { status: start <= now || checkinAction === 'StartMeeting' ? EventStatus.Active : EventStatus.Pending }
  }
  return { status: start - grace <= now ? EventStatus.Checkin : EventStatus.Pending }
}

/** A calendar elsewhere asks nobody here, and may give a place to two. Each of them is in the other’s way. */
const isBookedTwice = (booking: Booking, data: Data): boolean =>
  booking.calendarEventId !== undefined &&
  booking.resourceIds
    .flatMap((id) => bookingsAt(id, spanOfBooking(booking), data))
    .some(({ id, cancelledAt, unavailableReason }) => id !== booking.id && !cancelledAt && !unavailableReason)

export const isCancelled = (booking: Booking, data: Data): boolean =>
  standingOf(booking, data).status === EventStatus.Cancelled

const isRequired = ({ rule, personId }: Checkpoint, { organizerId }: Booking) =>
  personId === organizerId
    ? rule.organizerCompliance !== OrganizerCompliance.Optional
    : rule.attendeeCompliance === 'Required'

/** Where a rule gives such places to others, nobody has come in time; or the series was missed too often before. */
function isAbandoned(booking: Booking, data: Data): boolean {
  const rule = booking.isAllDay ? undefined : ruleAboutMissing(booking, data)
  if (!rule || !isCancelledBy(rule.value, booking)) return false
  if (isMissed(booking)) return true
  const { skipEventAutoCount = 2 } = rule.value ?? {}
  const series = booking.recurrence ? bookingsOf(booking.reservationId, data) : []
  const earlier = series.slice(0, series.indexOf(booking))
  return !booking.checkedInAt && skipEventAutoCount > 0 && earlier.filter(isMissed).length >= skipEventAutoCount
}

const isCancelledBy = ({ action = ZombieAction.AutoCancel }: RuleValue = {}, { conference }: Booking) =>
  action === ZombieAction.AutoCancel || (action === ZombieAction.AutoCancelIfNoVirtualConference && !conference)

/** People also book what has begun already, and then have as long to come. */
function isMissed({ startAt, createdAt, checkedInAt, cancelledAt }: Booking): boolean {
  return !checkedInAt && !cancelledAt && Math.max(Date.parse(startAt), Date.parse(createdAt)) + grace <= Date.now()
}

function ruleAboutMissing({ resourceIds, organizerId, startAt }: Booking, data: Data) {
  const organizer = data.people.find(organizerId)
  return resourceIds
    .flatMap((id) => findResource(id, data) ?? [])
    .flatMap((resource) => rulesInForce(resource, organizer, data, Date.parse(startAt)))
    .find(({ type }) => type === 'ZombieEventRule')
}
