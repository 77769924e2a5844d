import { ListFilter } from 'lucide-react'
import { isFilterOn, visitorChoices, type VisitorFilters } from '~/data/visitors/visitor-choices'
import { Button } from '~/kit/buttons/button'
import { CountBadge } from '~/kit/media/badges'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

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
  return (
    <Button category="blind" size="small" icon={ListFilter} onClick={() => void choose()}>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      {filterCount > 0 && <CountBadge status="neutral">{filterCount}</CountBadge>}
    </Button>
  )
}

const countFilters = ({ visitorType, purpose, checkinStatus, hostId }: VisitorFilters) =>
  [visitorType, purpose, checkinStatus, hostId].filter(isFilterOn).length
