import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { EventFilters } from '~/data/reservations/availability/workspace-filters'
import { FiltersButton } from '~/parts/records/filters-button'
import { modalService } from '~/platform/dialogs'

interface Props {
  filters: Partial<EventFilters>
  defaultFilters?: EventFilters
  /** Gets the new filters, and how many of them aren't as usual. */
  onChange: (filters: Partial<EventFilters>, filterCount: number) => void
}

/** Opens the filters of a list of bookings, and says how many are set. */
export function ReservationEventFiltersBtn({ filters, defaultFilters, onChange }: Props) {
  const defaults = defaultFilters ?? reservationFiltersHelper.getDefaultEventFilters()
  const filterCount = reservationFiltersHelper.getFilterCount(filters, defaults)

  async function choose(): Promise<void> {
    const chosen = await modalService.ask({
      component: 'reservationEventFiltersModal',
      size: 'reservation-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      backdrop: true,
      resolve: { model: { filters, defaultFilters: defaults } },
    })
    if (!chosen) return
    const next = { ...filters, ...chosen }
    onChange(next, reservationFiltersHelper.getFilterCount(next, defaults))
  }
  return <FiltersButton filterCount={filterCount} onClick={() => void choose()} />
}
