import { poiStyleHelper } from '~/data/maps/poi-style-helper'
import type { MapTheme } from '~/data/maps/map-theme'
import { builtInMapTheme, mapThemes } from '~/data/maps/map-themes'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { isPlaceClosed } from '~/data/reservations/places/closed-places'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

const { Available, Checkin, Inactive, PendingApproval, Unavailable } = ReservationEnums.ResourceStatus
const taken: readonly (string | undefined)[] = [Unavailable, PendingApproval, Checkin]

/** The organisation's colours for places; those that hold without any until they are here. */
export const useMapTheme = (): MapTheme => useLoaded(() => mapThemes.getTheme()).result ?? builtInMapTheme

/** The same on cards as on plans. */
export function getStatusColor(place: ReservableResource, theme: MapTheme): string | undefined {
  const { isReservable = false, reservableStatus } = place
  const status = taken.includes(reservableStatus) ? reservableStatus : Available
  return (
    poiStyleHelper.getReservableStatusColor(place, isReservable && !isPlaceClosed(place) ? status : Inactive, theme) ??
    undefined
  )
}
