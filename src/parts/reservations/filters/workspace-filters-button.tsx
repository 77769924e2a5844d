import { ListFilter } from 'lucide-react'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { IconButton } from '~/kit/buttons/icon-button'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { FilterOptions } from '../dialogs'

interface Props {
  filters: WorkspaceFilters
  defaultFilters: WorkspaceFilters
  options?: FilterOptions
  size?: 'large' | 'small'
  /** Gets the new filters, and how many of them aren't as usual. */
  onChange: (filters: WorkspaceFilters, filterCount: number) => void
}

/** Opens the filters of a search for places, and says how many are set. */
export function WorkspaceFiltersButton({ filters, defaultFilters, options, size, onChange }: Props) {
  const { getFilterCount, getImportantFilters } = reservationFiltersHelper
  async function choose(): Promise<void> {
    const answer = await modalService.ask({
      component: 'reservationWorkspaceFiltersModal',
      size: 'reservation-filters',
      resolve: { model: { filters, defaultFilters, options } },
    })
    if (answer) onChange(answer.filters, answer.filterCount)
  }
  return (
    <IconButton
      category="raised"
      size={size}
      icon={ListFilter}
      iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      counter={getFilterCount(getImportantFilters(filters), getImportantFilters(defaultFilters))}
      aria-haspopup="dialog"
      onClick={() => void choose()}
    />
  )
}
