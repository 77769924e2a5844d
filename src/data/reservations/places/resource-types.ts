import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { bookingSwitches } from '../settings/booking-switches'
import type { ReservationConfiguration } from '../settings/reservation-configuration'

const { Room, Space, Poi, Building } = ReservationEnums.ResourceType
const building = Building.toLowerCase()

/** The kinds of places at which people work, for a "types" filter. */
export const getResourceTypeFilters = (): string =>
  [Room, Space, ...(isPoiResourceReservable() ? [Poi] : [])].join(',').toLowerCase()

/** The same with zones, where they can be booked. */
export const getReservableResourceTypeFilters = (): string =>
  bookingSwitches.isReservableNeighborhoodEnabled()
    ? `${getResourceTypeFilters()},${RAZEnums.NetworkType.Zone}`
    : getResourceTypeFilters()

/** For a search that may find buildings: they are looked for where nothing else can be booked, or nobody knows what can. */
export function getBuildingResourceTypeFilters(configuration?: Partial<ReservationConfiguration> | null): string {
  const kinds = configuration?.resourceReservationConfiguration
  if (!kinds) return `${getResourceTypeFilters()},${building}`
  return kinds.isBuildingReservationEnabled && !kinds.isWorkspaceReservationEnabled
    ? building
    : getResourceTypeFilters()
}
