import type { CalendarDate } from '@internationalized/date'
import { CalendarDays } from 'lucide-react'
import type { ReactNode } from 'react'
import { visitorChoices, type VisitorFilters } from '~/data/visitors/visitor-choices'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { instantsOf } from '~/kit/pickers/day-instants'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { BuildingButton } from '~/parts/reservations/buildings/building-button'
import { VisitorFiltersBtn } from '~/parts/visitors/visitor-filters-btn'
import { t } from '~/platform/texts/texts'
import { daterangeGroup, shortDate } from '~/platform/time/format'
import { toQuery, type VisitFilters } from './use-visit-filters'

interface Props {
  filters: VisitFilters
  /** Whether visits of others are among them. */
  hasHosts: boolean
  /** That people can choose. */
  lastDay?: CalendarDate
  onChange: (changes: Partial<VisitFilters>) => void
  /** Further buttons, before the others. */
  children?: ReactNode
}

/** Says which visits the list shows, and lets people choose others. */
export function VisitsBar({ filters, hasHosts, lastDay, onChange, children }: Props) {
  const { keywords, locationId, visitorType, purpose, checkinStatus, hostId } = filters
  const chosen: VisitorFilters = { visitorType, purpose, checkinStatus, hostId }
  return (
    <ListBar
      value={{ keywords, filters: toQuery({ ...filters, locationId: undefined }).filters }}
      onChange={(query) =>
        onChange({
          keywords: query.keywords ?? '',
          ...(query.filters?.length === 0 && visitorChoices.getDefaultVisitorFilters()),
        })
      }
      searchPlaceholder={t('EMPLOYEEAPP.VISITORS.LABELS.SEARCH_VISITORS', 'Name or address')}
    >
      {children}
      <DaysFilter filters={filters} lastDay={lastDay} onChange={onChange} />
      <BuildingButton
        isFilter
        model={locationId ? { id: locationId } : null}
        onChange={(building) => onChange({ locationId: building?.id })}
      />
      <VisitorFiltersBtn filters={chosen} options={{ hasHosts }} onChange={onChange} />
    </ListBar>
  )
}

function DaysFilter({ filters: { startDate, endDate }, lastDay, onChange }: Omit<Props, 'hasHosts' | 'children'>) {
  const days = instantsOf({ start: startDate, end: endDate })
  const name =
    days.startDate && days.endDate
      ? daterangeGroup(days.startDate, days.endDate, {}, false, true)
      : t('EMPLOYEEAPP.VISITORS.LABELS.FROM_DAY', 'From {{day}}', { day: shortDate(days.startDate) })
  const pickDays = () => (
    <DateRangeField
      value={{ start: startDate, end: endDate }}
      max={lastDay}
      onChange={({ start, end }) => start && onChange({ startDate: start, endDate: end })}
    />
  )
  return (
    <PanelFilter
      icon={CalendarDays}
      name={name}
      title={t('EMPLOYEEAPP.VISITORS.LABELS.WHICH_DAYS', 'Which days?')}
      picker={pickDays}
    />
  )
}
