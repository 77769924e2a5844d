import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isPoiResourceReservable } from '~/platform/session/platform-version'

const { Room, Space, Poi } = ReservationEnums.ResourceType

/** How searches for places are narrowed. */
export const reservationFiltersHelper = {
  /** The kinds of places at which people work, for a "types" filter. */
  getResourceTypeFilters: (): string =>
    [Room, Space, ...(isPoiResourceReservable() ? [Poi] : [])].join(',').toLowerCase(),
}
