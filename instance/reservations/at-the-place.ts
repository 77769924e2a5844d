import type { AtPlace, CheckinRequest } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { findResource, type Resource } from '../places/resource'
import { rulesInForce } from '../places/rules'
import type { Booking } from './booking'
import { isCodeMissing } from './constraints'
import { findBooking } from './events'
import { standingOf } from './life'
import { mayDo, refuseOthers } from './rights'
import { showEvent } from './shown-events'

const { ConstraintRule, EventStatus } = ReservationEnums

/** People come, and go earlier than they thought. */
export const operationsAtThePlace: Operations = {
  'POST /events/:id/checkin': (call) => {
    const booking = findOwn(call)
    const { resourceIds = booking.resourceIds, resourceLinkId } = call.body<CheckinRequest | undefined>() ?? {}
    const awaited = booking.checkedInAt ? (booking.awaitedResourceIds ?? []) : booking.resourceIds
    const { status } = standingOf(booking, call.data)
    // Where somebody has checked in at one place, the others stay open.
    const isOpen = status === EventStatus.Checkin || (booking.checkedInAt !== undefined && endsLater(status))
    if (!isOpen || !awaited.some((id) => resourceIds.includes(id))) {
      throw new Refusal(400, 'Nobody can check in to it now.')
    }
    refuseWithoutCode('CheckIn', { ...booking, resourceIds }, resourceLinkId, call)
    const changed = call.data.bookings.change(booking.id, {
      checkedInAt: booking.checkedInAt ?? new Date().toISOString(),
      awaitedResourceIds: awaited.filter((id) => !resourceIds.includes(id)),
    })
    return showEvent(changed, call)
  },

  /** The rest of its time is free again. */
  'POST /events/:id/end': (call) => {
    const booking = findOwn(call)
    const { resourceLinkId } = call.body<AtPlace | undefined>() ?? {}
    const now = new Date().toISOString()
    const isUnderWay = Date.parse(booking.startAt) <= Date.now() && Date.now() < Date.parse(booking.endAt)
    if (!isUnderWay || booking.cancelledAt) throw new Refusal(400, 'It isn’t under way.')
    refuseWithoutCode('End', booking, resourceLinkId, call)
    call.data.bookings.change(booking.id, { endAt: now })
  },
}

const endsLater = (status: string) => status === EventStatus.Pending || status === EventStatus.Active

/** Of the person, whether they have made it or come to it, or of somebody for whom they act. */
function findOwn(call: Call): Booking {
  const booking = findBooking(call)
  if (!booking.attendees.some(({ userId }) => userId === call.me.id)) refuseOthers('Edit', booking, call)
  refuseWhileSynchronising(booking)
  return booking
}

export function refuseWhileSynchronising({ isSynchronising }: Booking): void {
  if (isSynchronising) throw new Refusal(409, 'A calendar elsewhere doesn’t know about it yet.')
}

/** Some things can only be done by those who have scanned the code at the place. Whoever looks after it has the key. */
export function refuseWithoutCode(
  action: string,
  booking: Pick<Booking, 'organizerId' | 'resourceIds'>,
  linkId: string | undefined,
  call: Call,
): void {
  const { data, me } = call
  const isLocked = (place: Resource) =>
    rulesInForce(place, me, data).some(
      ({ type, value }) =>
        type === ConstraintRule.InPersonQRCodeActions && isCodeMissing(value, action, place, linkId, data),
    )
  const locked = booking.resourceIds.flatMap((id) => findResource(id, data) ?? []).find(isLocked)
  const isKeeper = mayDo('Edit', { resourceIds: booking.resourceIds }, call)
  if (locked && !isKeeper) throw new Refusal(403, `Scan the code at ${locked.name} first.`)
}
