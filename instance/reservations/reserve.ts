/*
 * Makes a new booking from a request: reads it, checks it, builds a plan and hands that to book.
 * Nothing is booked until the rights and the account's settings have been checked.
 */
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { book } from './book'
import type { Booking } from './booking'
import { readAttendees } from './people'
import { readDetails, readPlaces, readSensitivity, readWhen, refuseWhatIsOff } from './request'
import { mayDo, refuseOthers } from './rights'

/** Books what somebody asks for, and answers the first of its times. */
export function reserve(request: ReservationRequest, call: Call): Booking {
  const { data, me } = call
  const organizer = data.people.get(request.organizer?.id ?? me.id)
  // Has to come before the check of rights, which would accept an empty list of places for
  // anybody.
  const places = readPlaces(request.resources, call)
  const resourceIds = places.map(({ id }) => id)
  refuseOthers('Create', { organizerId: organizer.id, resourceIds }, call)
  refuseWhatIsOff(request, places, data)
  const whoBooks = [{ userId: organizer.id, status: 'Accepted' }]
  // The booker is whoever calls, even when somebody else is the organizer. The action is settled
  // without naming an organizer, so that booking for oneself doesn't count as looking after the
  // place.
  const plan = {
    places,
    organizer,
    bookerId: me.id,
    attendees: readAttendees(request, whoBooks, data),
    when: readWhen(request),
    recurrence: request.recurrence,
    linkId: request.resourceLinkId,
    // Whoever looks after a place needs no code.
    action: mayDo('Create', { resourceIds }, call) ? undefined : ('Create' as const),
  }
  // Details hold a sensitivity only if one was sent; a new booking needs one in any case.
  const details = { ...readDetails(request, places, call), sensitivity: readSensitivity(request, places, call) }
  const [first] = book(plan, details, data, request.selectedOnDemandReservationRuleIds)
  if (!first) throw new Refusal(400, 'It has no time.')
  return first
}
