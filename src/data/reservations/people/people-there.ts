import dayjs from 'dayjs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { DateInput } from '~/platform/time/time-zone-helper'
import type { ReservationEvent } from '../bookings/reservation'

/** Somebody who has booked a place, or comes to what is booked there. */
export interface PersonThere {
  /** Missing for people without an account. */
  id?: string
  name: string
  email?: string
  /** Address of their picture. */
  thumbnail?: string
  /** See `AttendanceType`: some take part from elsewhere. */
  attendanceType: string
  event: ReservationEvent
}

const withoutPlace: readonly string[] = [ReservationEnums.EventStatus.Cancelled, ReservationEnums.EventStatus.Conflict]

/** Whether somebody has the place for their booking. Whoever is in conflict hasn't got it. */
export const holdsPlace = ({ status = '' }: Pick<ReservationEvent, 'status'>): boolean => !withoutPlace.includes(status)

/**
 * Who is at a place between a time and so many minutes later; without a time, at its first booking. On a day without any
 * it's those who come next.
 */
export function getCurrentEventAttendees(
  place: { events?: readonly ReservationEvent[] } | null | undefined,
  dateTime?: DateInput | null,
  duration = 0,
  isAllDay = false,
): PersonThere[] {
  const events = (place?.events ?? []).filter(holdsPlace)
  const event = dateTime ? findEvent(events, dayjs(dateTime).valueOf(), duration, isAllDay) : events[0]
  return event ? getAttendeesFromEvent(event) : []
}

function findEvent(events: ReservationEvent[], from: number, duration: number, isAllDay: boolean) {
  const to = from + Math.max(duration || 0, 0) * 60_000
  const startOf = ({ startAt }: ReservationEvent) => Date.parse(startAt)
  // Whoever leaves at ten isn't there at ten, and whoever comes when the time is over isn't either.
  const isThere = (event: ReservationEvent) =>
    Date.parse(event.endAt) > from && (startOf(event) < to || startOf(event) === from)
  const current = events.find(isThere)
  if (current || !isAllDay) return current
  return events.filter((event) => startOf(event) >= to).toSorted((one, other) => startOf(one) - startOf(other))[0]
}

/** Those who come, as far as anybody knows. */
const getAttendeesFromEvent = (event: ReservationEvent): PersonThere[] =>
  event.attendees
    .filter(({ status }) => status !== 'Declined')
    .map(({ id, name, email, attendanceType, user }) => ({
      ...(id && { id }),
      name,
      email,
      thumbnail: ('avatar' in user && user.avatar) || undefined,
      attendanceType,
      event,
    }))
