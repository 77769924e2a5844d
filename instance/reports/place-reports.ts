/*
 * Defines the reports on reservations, visits and displays. Each read function narrows the records
 * to what the author may see and what the criteria ask for, then writes one line per booking,
 * guest or display. Bookings and visits are compared with the period as spans, while displays have
 * no period and show their present state. Location names, floors and people are looked up while
 * reading, so lines hold text and no ids.
 */
import { overlap } from '../core/clocks'
import { isOfSameAccount } from '../core/accounts'
import { administers } from '../locations/location-tree'
import { findResource } from '../places/resource'
import { spanOfBooking } from '../reservations/booking'
import { isInCare } from '../reservations/events'
import { isCancelled, standingOf } from '../reservations/life'
import { maySeeBooking, titleOf } from '../reservations/shown-events'
import { guestStatusOf } from '../visitors/shown-visits'
import { progressOf } from '../visitors/visit'
import { visibleVisits } from '../visitors/visit-operations'
import { locationEntry, periodEntry, type ReportType } from './report-type'

/** One line for each time that the list of reservations shows. */
export const bookingReport: ReportType = {
  key: 'reservation-events',
  serviceName: 'Reservations',
  criteriaSchema: [
    periodEntry,
    locationEntry,
    {
      name: 'organizer',
      displayName: 'Booked by',
      placeholder: 'Anybody',
      type: 'Dropdown',
      options: { source: 'User' },
    },
    { name: 'withoutCancelled', displayName: 'Leave out cancelled ones', type: 'Toggle' },
  ],
  columns: ['Title', 'Place', 'Floor', 'Location', 'Starts', 'Ends', 'Organizer', 'People', 'Status'],
  // Rights and period come first, then the criteria. The location is checked last, inside flatMap,
  // because it is known only once the booked resources have been looked up; an empty list there
  // drops the booking.
  read: ({ criteria, period, isAt, write }, author) =>
    author.data.bookings
      .all()
      .filter((one) => isOfSameAccount(one, author.me) && isInCare(one, author))
      .filter((one) => overlap(spanOfBooking(one), period))
      .filter(({ organizerId }) => !criteria.organizer || criteria.organizer === organizerId)
      .filter((one) => !criteria.withoutCancelled || !isCancelled(one, author.data))
      .flatMap((one) => {
        // Ids that lead to no resource are skipped rather than leaving gaps.
        const places = one.resourceIds.flatMap((id) => findResource(id, author.data) ?? [])
        // The first place stands for the whole booking: floor, location and the location filter
        // follow it, while the Place column names them all.
        const [place] = places
        // A resource without a location of its own counts as the location itself, so its id is
        // used.
        const locationId = place?.locationId ?? place?.id
        if (!isAt(locationId)) return []
        // A booking whose details are closed to the author still gets its line, with place, times
        // and number of people. Only title and organizer stay empty, so the booking is still
        // counted.
        const isOpen = maySeeBooking(one, author)
        return {
          Title: isOpen ? titleOf(one, author.data) : undefined,
          Place: places.map(({ name }) => name).join(', '),
          Floor: author.data.floors.find(place?.floorId)?.name,
          Location: author.data.locations.find(locationId)?.name,
          Starts: write(one.startAt),
          Ends: write(one.endAt),
          Organizer: isOpen ? author.data.people.find(one.organizerId)?.displayName : undefined,
          People: one.attendees.length,
          Status: standingOf(one, author.data).status,
        }
      }),
}

/** One line for each visitor. */
export const visitReport: ReportType = {
  key: 'visitor-events',
  serviceName: 'Visitors',
  criteriaSchema: [
    periodEntry,
    locationEntry,
    {
      name: 'visitor',
      displayName: 'Visitor',
      placeholder: 'Anybody',
      type: 'Dropdown',
      options: { source: 'Visitor' },
    },
    { name: 'onlyThoseWhoCame', displayName: 'Only those who came', type: 'Toggle' },
  ],
  columns: ['Visitor', 'E-mail', 'Host', 'Location', 'Expected', 'Came', 'Left', 'Purpose', 'Status'],
  // The period and the location are checked per visit, the visitor and the arrival per guest.
  read: ({ criteria, period, isAt, write }, author) => {
    const { data } = author
    // Turns one id, a list of ids or nothing into a flat list: "a" becomes ["a"], ["a", "b"] stays
    // as it is, and a missing value becomes [], which leaves nobody out.
    const wanted = [criteria.visitor ?? []].flat()
    return visibleVisits(author)
      .filter((one) => overlap({ from: Date.parse(one.startAt), to: Date.parse(one.endAt) }, period))
      .flatMap((one) => {
        const place = findResource(one.resourceId, data)
        // When no resource with a location is found, the visit's own resource id is taken as the
        // location.
        const locationId = place?.locationId ?? one.resourceId
        if (!isAt(locationId)) return []
        // A visit with three guests gives three lines that share host, place and expected time; a
        // visit without guests gives none.
        return one.guests.flatMap((guest) => {
          const visitor = data.visitors.find(guest.visitorId)
          // Coming and leaving are recorded for each guest, so guests of the same visit can differ
          // here.
          const { checkedInAt, checkedOutAt } = progressOf(guest.id, data)
          // Other guests of the same visit are left out too when one visitor is asked for.
          if (wanted.length > 0 && !wanted.includes(guest.visitorId)) return []
          if (criteria.onlyThoseWhoCame && !checkedInAt) return []
          return {
            Visitor: visitor && `${visitor.firstName} ${visitor.lastName}`.trim(),
            'E-mail': visitor?.email,
            Host: data.people.find(one.hostId)?.displayName,
            Location: data.locations.find(locationId)?.name,
            Expected: write(one.startAt),
            Came: write(checkedInAt),
            Left: write(checkedOutAt),
            Purpose: one.purpose,
            Status: guestStatusOf(guest, one, data),
          }
        })
      })
  },
}

/**
 * It has no period, since a display holds only its latest status and the moment that belongs to
 * it.
 */
export const displayReport: ReportType = {
  key: 'devices',
  serviceName: 'Devices',
  criteriaSchema: [
    locationEntry,
    {
      name: 'status',
      displayName: 'Status',
      placeholder: 'Any',
      type: 'Dropdown',
      options: { items: ['Online', 'Offline'].map((value) => ({ value, label: value })) },
    },
    { name: 'name', displayName: 'Part of the name', type: 'Text' },
  ],
  columns: ['Display', 'Location', 'Group', 'Type', 'Status', 'Since'],
  // The name is matched anywhere and without regard to case, so "hall" finds "Town Hall 2".
  // Without a name the search text is '', which every name contains.
  read: ({ criteria, isAt, write }, { me, data }) =>
    data.devices
      .all()
      .filter((one) => isOfSameAccount(one, me) && administers(me, one.networkId, data) && isAt(one.networkId))
      .filter(({ status }) => !criteria.status || criteria.status === status)
      .filter(({ name }) => name.toLowerCase().includes(String(criteria.name ?? '').toLowerCase()))
      .map((one) => ({
        Display: one.name,
        Location: data.locations.find(one.networkId)?.name,
        Group: data.deviceGroups.find(one.groupId)?.name,
        Type: one.type,
        Status: one.status,
        Since: write(one.statusTimestamp),
      })),
}
