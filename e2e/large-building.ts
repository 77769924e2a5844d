import type { Organisation } from '~instance/core/data'
import { onDay } from '~instance/core/times'
import { concierge } from '~instance/concierges/concierge'
import { sections } from '~instance/navigation/section-menu'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { top } from '~/testing/people'

const spinningMill = location({ name: 'Spinning mill', parentId: top.id })

const solveig = person({
  firstName: 'Solveig',
  lastName: 'Berg',
  homeNetworkId: spinningMill.id,
  offer: { as: 'Concierge', does: 'Looks after 400 rooms.' },
})

const rooms = Array.from({ length: 400 }, (_, index) =>
  place({ name: `Room ${String(index + 1).padStart(3, '0')}`, locationId: spinningMill.id }),
)

const hours = Array.from({ length: 12 }, (_, index) => String(index + 7).padStart(2, '0'))

/** Four hundred rooms, each booked twelve times today, and somebody who looks after all of them. */
export const largeBuilding: Organisation = {
  sectionMenu: { settings: [...sections, { key: ConsoleEnums.SectionMenu.Concierge, name: 'Concierge' }] },
  locations: [spinningMill],
  people: [solveig],
  concierges: [concierge({ personId: solveig.id, locationId: spinningMill.id })],
  places: rooms,
  bookings: rooms.flatMap(({ id, name }) =>
    hours.map((hour) =>
      booking({
        title: `${name} at ${hour}`,
        resourceIds: [id],
        attendeeIds: [solveig.id],
        startAt: onDay(0, `${hour}:00`),
        endAt: onDay(0, `${hour}:45`),
      }),
    ),
  ),
}
