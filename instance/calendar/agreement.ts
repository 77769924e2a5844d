import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { LocationEntry } from '~/areas/calendar-plugin/meeting/host-messages'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { minute } from '../core/clocks'
import type { Data } from '../core/data'
import { isBrought } from '../places/place'
import type { Booking } from '../reservations/booking'
import { titleOf } from '../reservations/shown-events'
import type { Meeting } from './meeting'

/** What a meeting in the calendar and its booking here have in common. */
export interface Agreement {
  title: string
  startAt: string
  endAt: string
  isAllDay: boolean
  isSeries: boolean
  /** Those of ours that the calendar can name. */
  placeIds: string[]
  /** Whoever else comes, in small letters. */
  emails: string[]
  /** Also without a place: then nothing is booked. */
  isCancelled: boolean
}

export function agreementOf(side: Meeting | Booking, calendars: Calendars, data: Data): Agreement {
  const { startAt, endAt, isAllDay = false, cancelledAt } = side
  const own = 'places' in side ? ofMeeting(side, calendars, data) : ofBooking(side, calendars, data)
  return {
    startAt,
    endAt,
    isAllDay,
    ...own,
    isCancelled: Boolean(cancelledAt) || own.placeIds.length === 0,
  }
}

/** The same text for the same agreement. */
export const write = ({ title, startAt, endAt, isAllDay, isSeries, placeIds, emails, isCancelled }: Agreement) =>
  isCancelled ? '' : JSON.stringify([title, startAt, endAt, isAllDay, isSeries, placeIds.toSorted(), emails.toSorted()])

const ofMeeting = (meeting: Meeting, calendars: Calendars, data: Data) => ({
  title: meeting.title,
  isSeries: Boolean(meeting.recurrence),
  placeIds: placesOf(meeting, calendars, data),
  emails: unique(meeting.people.map(({ email }) => email.toLowerCase())).filter(
    (email) => email !== meeting.organizerEmail?.toLowerCase(),
  ),
})

function ofBooking(booking: Booking, { byPlace }: Calendars, data: Data) {
  const { endAt, isAllDay, organizerId, resourceIds, sensitivity, attendees, recurrence, calendarEventId } = booking
  const isPrivate = sensitivity === 'Private'
  const organizer = data.people.find(organizerId)?.email.toLowerCase()
  const emails = unique(attendees.map((one) => emailIn(one, data)))
  return {
    title: isPrivate ? 'Private' : titleOf(booking, data),
    // Those that were booked here are single meetings there.
    isSeries: Boolean(recurrence && calendarEventId),
    // Whole days end with their last moment here, and with the midnight after it there.
    ...(isAllDay && { endAt: new Date(Math.ceil(Date.parse(endAt) / minute) * minute).toISOString() }),
    placeIds: resourceIds.filter((id) => byPlace.has(id) || isBuilding(id, data)),
    emails: isPrivate ? [] : emails.filter((email) => email && email !== organizer),
  }
}

const unique = (texts: string[]) => [...new Set(texts)]

/** In small letters. Of people who have an account, bookings may know only the id. */
export const emailIn = ({ email, userId }: ServerAttendee, data: Data): string =>
  (email ?? data.people.find(userId)?.email ?? '').toLowerCase()

/** The calendars of places here, by addresses in small letters. */
export interface Calendars {
  /** Those that are followed, and until when. */
  byAddress: Map<string, { placeId: string; until: number }>
  byPlace: Map<string, string>
  /** The addresses of those that nobody follows any more. */
  silent: Set<string>
}

export function calendarsIn(data: Data): Calendars {
  const until = new Map(
    data.calendarProviders
      .all()
      .filter(({ status, isEventSynced }) => status !== 'Inactive' && isEventSynced)
      .map(({ id, eventSyncDurationInMinutes: length }) => [id, Date.now() + (length || 43_200) * minute]),
  )
  const calendars: Calendars = { byAddress: new Map(), byPlace: new Map(), silent: new Set() }
  for (const place of data.places.all()) {
    const { provider, providerCalendar, providerResource } = place
    const address = (
      isBrought(place) ? providerResource?.resourceEmailAddress : providerCalendar?.calendarId
    )?.toLowerCase()
    const end = until.get(provider?.id ?? '')
    if (!address) continue
    if (end && !providerResource?.status && !providerCalendar?.status) {
      calendars.byAddress.set(address, { placeId: place.id, until: end })
      calendars.byPlace.set(place.id, address)
    } else calendars.silent.add(address)
  }
  return calendars
}

/** The places here that a meeting names. */
export const placesOf = ({ places }: Pick<Meeting, 'places'>, calendars: Calendars, data: Data): string[] =>
  unique(places.flatMap((place) => findPlace(place, calendars, data) ?? []))

export const isOurs = (place: LocationEntry, calendars: Calendars, data: Data): boolean =>
  findPlace(place, calendars, data) !== undefined

const findPlace = ({ type, value }: LocationEntry, { byAddress }: Calendars, data: Data): string | undefined => {
  if (type === 'email') return byAddress.get(value.toLowerCase())?.placeId
  return type === 'resourceId' && isBuilding(value, data) ? value : undefined
}

/** They have no calendar of their own, so their ids go into meetings. */
const isBuilding = (id: string, data: Data) => data.locations.find(id)?.type === RAZEnums.NetworkType.Building
