import { isOfSameAccount } from '../core/accounts'
import { withAllAbove } from '../core/ancestors'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { hasRight } from '../core/rights'
import type { Location } from './location'

/** The ids of a location and of all above it, up to the top one. */
export const withLocationsAbove = (locationId: string | undefined, data: Data): string[] =>
  withAllAbove(locationId, data.locations)

/** Whether somebody administers this location, or one above it. */
export const administers = (person: Person, locationId: string, data: Data): boolean =>
  [locationId, ...withLocationsAbove(locationId, data)].some((id) => hasRight(person, `networks.${id}.#`))

/** Whether somebody administers their whole organisation. */
export const administersEverything = (person: Person, data: Data): boolean =>
  hasRight(person, '#') ||
  data.locations
    .all()
    .some(
      (location) => !location.parentId && isOfSameAccount(location, person) && administers(person, location.id, data),
    )

/** What belongs to locations, such as home pages and apps, is changed by whoever administers them, or all their channels. */
export const mayChangeFor = (person: Person, locationIds: readonly string[], data: Data): boolean =>
  locationIds.every((locationId) =>
    [locationId, ...withLocationsAbove(locationId, data)].some(
      (id) => hasRight(person, `networks.${id}.#`) || hasRight(person, `network.${id}.channels.#`),
    ),
  )

/** Whether there is any such place. */
export const hasSomethingToChange = ({ rights }: Pick<Person, 'rights'>): boolean =>
  rights.some((right) => right === '#' || /^(networks\.|(network\.[^.]+\.)?channels\.#)/.test(right))

/** Whoever administers some locations works with those and all below them. Everybody else can look at all. */
export const reachesLocation = (person: Person, locationId: string, data: Data): boolean =>
  !person.rights.some((right) => right.startsWith('networks.')) || administers(person, locationId, data)

export const reachedLocations = (person: Person, data: Data): Location[] =>
  data.locations
    .all()
    .filter((location) => isOfSameAccount(location, person) && reachesLocation(person, location.id, data))
