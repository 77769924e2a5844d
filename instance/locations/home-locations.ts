import type { HomeAssignment } from '~/data/locations/home-assignment'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import type { Person } from '../core/person'
import type { Location } from './location'
import { administers } from './location-tree'

/** Whether somebody may choose to work there: as its administrators have settled, or those of the location above it. They themselves may. */
export function isHomeOpenTo(person: Person, location: Location, data: Data): boolean {
  if (administers(person, location.id, data)) return true
  const { restrictHomeNetworkAssignment: assignment } = (location.configuration ?? {}) as Partial<HomeAssignment>
  if (assignment?.value?.configuration !== 'Explicit') {
    const above = data.locations.find(location.parentId)
    return !above || isHomeOpenTo(person, above, data)
  }
  const own = [person.id, ...groupIdsOf(person, data)]
  return (assignment.value.targets ?? []).some(({ targetId }) => own.includes(targetId))
}
