/*
 * Turns the body of a reservation request into the parts a booking is made of, and refuses what
 * can't be booked with a 400 or 403. The places are read first, because the refusals, the details
 * and the sensitivity take them as input. Settings come from the first place and its account, even
 * when several places are booked at once.
 */
import { randomUUID } from 'node:crypto'
import type { ReservationRequest } from '~/data/reservations/bookings/reservation-request'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import { pick } from '../core/table'
import { getResource, sensitivityOf } from '../places/resource'
import type { Plan } from './book'
import type { Booking } from './booking'
import { reservationConfigurationOf } from './reservation-configuration'
import type { When } from './when'

const { Building } = ReservationEnums.ResourceType

export function readPlaces(sent: ReservationRequest['resources'], { data }: Call): Plan['places'] {
  // A missing list counts as an empty one. The order sent is kept, which matters because the first
  // place decides the settings.
  const [first, ...others] = (sent ?? []).map(({ id }) => getResource(id, data))
  if (!first) throw new Refusal(400, 'Which place?')
  // Taking the list apart and putting it together again proves to the type checker that it isn't
  // empty.
  return [first, ...others]
}

export function readWhen({ startAt, endAt, isAllDay, isOfficeHour, startTimeZone }: ReservationRequest): When {
  if (!startAt || !(endAt || isAllDay || isOfficeHour)) throw new Refusal(400, 'From when to when?')
  // An end equal to the start passes here.
  if (endAt && Date.parse(endAt) < Date.parse(startAt)) throw new Refusal(400, 'It ends before it begins.')
  // Office hours drop an end that was sent, while a whole day keeps it.
  return {
    startAt,
    endAt: isOfficeHour ? undefined : endAt,
    isAllDay,
    isOfficeHours: isOfficeHour,
    timeZone: startTimeZone,
  }
}

/** Some accounts don't let people book everything. */
export function refuseWhatIsOff(
  { recurrence, visitors = [], attendees = [] }: ReservationRequest,
  [place]: Plan['places'],
  data: Data,
): void {
  const configuration = reservationConfigurationOf(place, data)
  const kinds = configuration.resourceReservationConfiguration ?? {}
  const isOn = place.type === Building ? kinds.isBuildingReservationEnabled : kinds.isWorkspaceReservationEnabled
  // A flag that nobody has set counts as off, so recurrence needs an account that turns it on. One
  // attendee may come with visitors; from two on, mixing has to be enabled too.
  const isOff =
    !isOn ||
    (recurrence && !configuration.isRecurrenceEventEnabled) ||
    (visitors.length > 0 && !kinds.isVisitorReservationEnabled) ||
    (visitors.length > 0 && attendees.length > 1 && !configuration.isMixVisitorAttendeeEnabled)
  if (isOff) throw new Refusal(403, 'Nobody can book this here.')
}

/** What a booking says besides where, when and who, as far as it was sent. */
export const readDetails = (request: ReservationRequest, places: Plan['places'], call: Call): Partial<Booking> => ({
  ...pick<Pick<ReservationRequest, 'availabilityType' | 'purpose'>>(request, ['availabilityType', 'purpose']),
  ...('title' in request && { title: request.title?.trim() || undefined }),
  ...('sensitivity' in request && { sensitivity: readSensitivity(request, places, call) }),
  ...('conference' in request && {
    conference: request.conference ? openMeeting(request.conference.providerType) : undefined,
  }),
})

/** Some places, and some accounts, don't let people choose. */
export function readSensitivity(
  { sensitivity }: Pick<ReservationRequest, 'sensitivity'>,
  [place]: Plan['places'],
  { data }: Call,
): Booking['sensitivity'] {
  const usual = sensitivityOf(place, data) ?? reservationConfigurationOf(place, data).defaultSensitivity ?? 'Public'
  // With a usual value of AlwaysPrivate, a sent Public is ignored and the result is Private.
  // Without that prefix, the usual value only fills in for a missing choice.
  const chosen = usual.startsWith('Always') ? usual : (sensitivity ?? usual)
  return chosen.endsWith('Private') ? 'Private' : 'Public'
}

/**
 * The url has a new random part on each call, so opening a meeting again gives another address.
 */
export const openMeeting = (providerType: string) => ({
  providerType,
  url: `https://meetings.example/${providerType.toLowerCase()}/${randomUUID()}`,
})
