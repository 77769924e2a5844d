import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'
import type { ReservablePlace } from './place-search'

const { Zone } = ReservationEnums.ResourceType

/** What somebody looks for. Lifts and zones fit most filters: nobody books the one, and only some want the other. */
export const findWanted = (places: Iterable<ReservablePlace>, { type: wantedType }: WorkspaceFilters): string[] =>
  [...places].flatMap(({ id, type, isReservable }) =>
    isReservable !== false && (type !== Zone || wantedType === Zone) ? id : [],
  )

/** Whether two filters leave out the same places. Who sits there doesn't count. */
export const isSameSearch = (one: WorkspaceFilters | undefined, other: WorkspaceFilters | undefined): boolean =>
  isDeepEqual(narrowingOf(one), narrowingOf(other))

const narrowingOf = (filters: WorkspaceFilters | undefined) => ({
  ...reservationFiltersHelper.getImportantFilters(filters),
  showAttendees: null,
})
