import { isFilterOn, visitorChoices, type VisitorFilters } from '~/data/visitors/visitor-choices'
import { FiltersButton } from '~/parts/records/filters-button'
import { modalService } from '~/platform/dialogs'

interface Props {
  filters: VisitorFilters
  options?: {
    /** Offers the host too, to those who see the visitors of others. */
    hasHosts?: boolean
  }
  /** Gets the new filters, and how many of them are on. */
  onChange: (filters: Required<VisitorFilters>, filterCount: number) => void
}

/** Opens the filters of a list of visits, and says how many are set. */
export function VisitorFiltersBtn({ filters, options = {}, onChange }: Props) {
  const filterCount = countFilters(filters)

  async function choose(): Promise<void> {
    const chosen = await modalService.ask({
      component: 'visitorFiltersModal',
      size: 'reservation-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      backdrop: true,
      resolve: { model: { ...options, filters, defaultFilters: visitorChoices.getDefaultVisitorFilters() } },
    })
    if (chosen) onChange(chosen, countFilters(chosen))
  }
  return <FiltersButton filterCount={filterCount} onClick={() => void choose()} />
}

const countFilters = ({ visitorType, purpose, checkinStatus, hostId }: VisitorFilters) =>
  [visitorType, purpose, checkinStatus, hostId].filter(isFilterOn).length
