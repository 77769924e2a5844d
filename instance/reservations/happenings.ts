/*
 * Turns bookings into happenings for analytics, one for each pair of reservation and place, with
 * the place described and the organizer named.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { derive } from '../core/derive'
import { describePlace } from '../places/place-fields'

/** Each place that somebody has booked, once for all times of a series. */
export const happenings: ReadHappenings = derive(['bookings', 'places', 'floors', 'locations', 'mapZones'], (data) => {
  // A place booked many times is described once.
  const places = new Map<string, ReturnType<typeof describePlace>>()
  const describe = (id: string) => {
    const known = places.get(id) ?? describePlace(id, data)
    places.set(id, known)
    return known
  }
  const booked = data.bookings
    .ever()
    .flatMap((booking) => booking.resourceIds.map((id) => ({ booking, id, key: `${booking.reservationId} ${id}` })))
  // A Map keeps the last value set for a key, so the list is turned round to let the first booking
  // win: times 1, 2 and 3 of a series go in as 3, 2, 1, and 1 stays.
  return [...new Map(booked.toReversed().map((one) => [one.key, one])).values()].map(({ booking, id, key }) => {
    const place = describe(id)
    return happening({
      id: key,
      name: AnalyticsEnum.ReservationEvent.ReservationCreate,
      timestamp: booking.createdAt,
      personId: booking.organizerId,
      accountId: booking.accountId,
      locationId: place.buildingId,
      fields: { ...place, organizerId: booking.organizerId },
    })
  })
})
