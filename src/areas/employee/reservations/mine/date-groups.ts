import type { ReservationEvent } from '~/data/reservations/reservation'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'

/** Puts "Today", "Next week" and the like between the bookings of one list, which come page by page. */
export function createDateGroups<Event extends ReservationEvent>() {
  let listed: Event[] = []

  /** `start` is where the page begins in the list. */
  return (events: readonly Event[], start = 0): (Event | ListHeading)[] => {
    const before = start === 0 ? [] : listed
    const known = new Set(before.map(({ id }) => id))
    const added = events.filter(({ id }) => !known.has(id) && known.add(id))
    listed = [...before, ...added]
    return added.flatMap((event, index) => {
      const label = labelOf(event)
      const last = added[index - 1] ?? before.at(-1)
      return last && labelOf(last) === label
        ? [event]
        : [{ id: `from ${event.id}`, name: label, isHeader: true }, event]
    })
  }
}

const labelOf = ({ startAt, endAt }: ReservationEvent) => browseReservationUIService.getDateLabel(startAt, endAt)
