import { largestPage } from '~/platform/requests/criteria'
import { serviceUtils } from '~/platform/requests/service-utils'
import type { Task } from '~/platform/requests/task'
import { byName, compareTexts } from '~/platform/texts/order'
import { getMyHomeBuilding } from '../availability/home-building'
import { conciergeClient } from '../people/concierge-client'
import type { Resource } from '../places/resource'
import { getReservableResourceTypeFilters, getResourceTypeFilters } from '../places/resource-types'
import type { CalendarChoice } from './calendar-filters'

/** What can be booked in the locations of the signed-in concierge, by building, floor and name. */
export const readConciergePlaces = ({
  locationId,
  resourceType,
}: Pick<CalendarChoice, 'locationId' | 'resourceType'>): Task<Resource[]> =>
  readPlaces(
    locationId === 'all' ? undefined : locationId,
    resourceType === 'all' ? getReservableResourceTypeFilters() : resourceType,
  )

/** The building where somebody works, with what they look after there. Nothing for people without a place of work. */
export async function readHomePlaces(): Promise<{ name: string; places: Resource[] } | null> {
  const home = await getMyHomeBuilding()
  if (!home) return null
  const { id, name } = home.location
  const places = await readPlaces(id, getResourceTypeFilters())
  return { name, places: places.filter(({ networkId }) => networkId === id) }
}

const readPlaces = (locationid: string | undefined, types: string): Task<Resource[]> =>
  serviceUtils
    .getAllItemsPagedParallel(conciergeClient.getMyConciergeResources, {
      limit: largestPage,
      filters: [
        { key: 'locationid', value: locationid },
        { key: 'types', value: types },
        { key: 'includesourceobject', value: true },
      ],
    })
    .map(({ items }) => items.filter(({ isReservable }) => isReservable).toSorted(byPlace))

const byPlace = (one: Resource, other: Resource) =>
  compareTexts(one.networkName, other.networkName) || compareTexts(one.floorName, other.floorName) || byName(one, other)
