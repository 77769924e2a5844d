import type { PlacePermission } from '~/data/reservations/places/resource'
import type { Data } from '../core/data'
import { groupIdsOf } from '../core/membership'
import { findResource, holdersOf, type Resource } from './resource'
import type { Asking } from './rules'

/** People may be named for finding and booking a place, or for looking after it. */
export type Permission = 'accessControl' | 'management'

/** Who is named for a place: by itself and by what it lies in, up to the first that has people of its own only. */
export function namedFor(permission: Permission, resource: Resource | undefined, data: Data) {
  const places = resource ? [resource, ...holdersOf(resource, data)] : []
  const last = places.findIndex((place) => place[`${permission}PermissionSetting`] === 'Explicit')
  const people = places
    .slice(0, last < 0 ? undefined : last + 1)
    .flatMap((place) => place[`${permission}Permissions`] ?? [])
  return { people, isExplicit: last >= 0 }
}

/** What comes from above. */
export const inheritedPeople = (permission: Permission, { holderId }: Resource, data: Data): PlacePermission[] =>
  namedFor(permission, findResource(holderId, data), data).people

/** Whether somebody finds a place and can book it. Where nobody is named, everybody does, and so do guests who know its passcode. */
export function isPlaceOpenTo(person: Asking, resource: Resource, data: Data): boolean {
  const { people } = namedFor('accessControl', resource, data)
  return !person || people.length === 0 || isAmongPeople(people, person, data)
}

export function isAmongPeople(people: readonly PlacePermission[], person: NonNullable<Asking>, data: Data): boolean {
  const ids = [person.id, ...groupIdsOf(person, data)]
  return people.some(({ targetId }) => ids.includes(targetId))
}
