import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { Resource } from '~/data/reservations/places/resource'
import { getResourceTypeFilters } from '~/data/reservations/places/resource-types'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { emptyGuid } from '~/platform/guids'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { exportPlaces } from '../workbooks/export-places'

/** What the list is about, as the address says it. Without any of these, all places at the current location. */
export interface ShownPlaces {
  /** A location, or "manual" for the places that no provider brings. */
  location?: string
  floor?: string
  zone?: string
  provider?: string
}

/** Entries of the sidebar that are no locations. */
export const allPlacesId = 'all'
export const keptHereId = 'manual'

const { Floor, Zone } = RAZEnums.NetworkType

/** As the sidebar marks it. */
export function findChosen({ location, floor, zone, provider }: ShownPlaces): ChosenNetwork & { id: string } {
  if (zone) return { id: zone, type: Zone }
  if (floor) return { id: floor, type: Floor }
  return { id: provider ?? location ?? allPlacesId }
}

/** What people have chosen in the sidebar. */
export function readShownPlaces(
  { id, _dtoType }: ChosenNetwork,
  providers: readonly Pick<ReservationProvider, 'id'>[] = [],
): ShownPlaces {
  if (!id || id === allPlacesId) return {}
  if (_dtoType === DTOType.Map.Zone) return { zone: id }
  if (_dtoType === DTOType.Map.Floor) return { floor: id }
  return providers.some((provider) => provider.id === id) ? { provider: id } : { location: id }
}

/** What somebody looked for in one place says nothing about the next. */
export const showPlaces = ({ location, floor, zone, provider }: ShownPlaces, way?: 'replace') =>
  void routerService.changeParameters(
    {
      location: location ?? null,
      floor: floor ?? null,
      zone: zone ?? null,
      provider: provider ?? null,
      search: null,
      types: null,
      subtypes: null,
      assignedToFloor: null,
    },
    way,
  )

/** Those of them that somebody looks after. */
export const readShown = (criteria: ListCriteria, shown: ShownPlaces): Task<ListPage<Resource>> =>
  resourceClient.getResources(toPlaceCriteria(criteria, shown), true)

/** Saves them as a workbook, as far as the filters leave them. */
export const exportShown = (title: string, shown: ShownPlaces, query: ListQuery = {}): Promise<void> =>
  exportPlaces({ title, read: (criteria) => readShown({ ...criteria, ...query, getAllQuery: true }, shown) })

/** In the words of the server, with what people have chosen above the list. */
function toPlaceCriteria({ getAllQuery, filters = [], ...criteria }: ListCriteria, shown: ShownPlaces): Criteria {
  const chosen = filters.map(({ key, value }) =>
    key === 'assignedToFloor' ? ['floorid', value === key ? `!${emptyGuid()}` : emptyGuid()] : [key, value],
  )
  return criteriaHelper.withFilters(criteria, {
    types: getResourceTypeFilters(),
    ...findWhere(shown),
    includesourceobject: getAllQuery ? undefined : true,
    ...Object.fromEntries(chosen),
  })
}

function findWhere({ location, floor, zone, provider }: ShownPlaces): Filters {
  if (zone) return { zoneid: zone }
  if (floor) return { floorid: floor }
  const isKeptHere = location === keptHereId
  return {
    includesubnetworks: true,
    networkid: (!isKeptHere && location) || String(sessionService.getUserSession().currentNetworkId),
    ...(isKeptHere && { isexternal: false }),
    ...(provider && { providerids: provider }),
  }
}
