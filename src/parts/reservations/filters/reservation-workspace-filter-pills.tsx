import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { TextButton } from '~/kit/buttons/text-button'
import { Chip } from '~/kit/fields/chip'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { type FilterField, type FilterPill, listPills, shorten } from './filter-pills'

interface Props {
  filters: WorkspaceFilters
  defaultFilters?: WorkspaceFilters
  /** Gets each field that a pill stands for: reset just that one. */
  onFilterRemoved: (pill: FilterPill<FilterField>) => void
  onClearFilters: () => void
}

/** The filters of a search for places that are set, each to be taken away. */
export const ReservationWorkspaceFilterPills = observer(function ReservationWorkspaceFilterPills({
  filters,
  defaultFilters,
  onFilterRemoved,
  onClearFilters,
}: Props) {
  const ownDefaults = useMemo(() => reservationFiltersHelper.getDefaultWorkspaceFilters(), [])
  const pills = listPills(filters, defaultFilters ?? ownDefaults)
  const remove = (pill: FilterPill) => [pill.id].flat().forEach((id) => onFilterRemoved({ ...pill, id }))
  const chosenZone = filters.zone && filters.zone !== 'all' ? [filters.zone] : []
  const zoneIds = filters.zones.length > 0 ? filters.zones : chosenZone
  if (pills.length === 0 && zoneIds.length === 0) return null
  return (
    <div className={wrappingRow} role="group" aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}>
      {pills.map((pill) => (
        <Pill key={String(pill.id)} pill={pill} onRemove={remove} />
      ))}
      {zoneIds.length > 0 && (
        <ZonePill
          key={zoneIds.join()}
          ids={zoneIds}
          id={filters.zones.length > 0 ? 'zones' : 'zone'}
          hasFloor={filters.floor !== null}
          onRemove={remove}
        />
      )}
      <TextButton onClick={onClearFilters}>{t('COMMON.ACTIONS.CLEAR_ALL', 'Clear all')}</TextButton>
    </div>
  )
})

interface ZoneProps {
  ids: string[]
  id: 'zone' | 'zones'
  hasFloor: boolean
  onRemove: (pill: FilterPill) => void
}

/** Filters know zones by their ids. Without their names there is no pill. */
function ZonePill({ ids, id, hasFloor, onRemove }: ZoneProps) {
  const { result } = useLoaded(() =>
    resourceClient.getResources({ start: 0, limit: ids.length, filters: [{ key: 'ids', value: ids }] }),
  )
  if (!result || result.items.length === 0) return null
  const names = result.items.map(({ name, floorName }) => (floorName && !hasFloor ? `${name} (${floorName})` : name))
  return <Pill pill={{ id, icon: 'icon-map-sections', ...shorten(names) }} onRemove={onRemove} />
}

const Pill = ({ pill, onRemove }: { pill: FilterPill; onRemove: (pill: FilterPill) => void }) => (
  <Chip
    iconProps={{ path: pill.icon }}
    title={pill.tooltip}
    onDelete={() => onRemove(pill)}
    deleteButtonA11yLabel={t('COMMON.ACTIONS.REMOVE_X', 'Remove: {{name}}', { name: pill.tooltip ?? pill.label })}
  >
    {pill.label}
  </Chip>
)
