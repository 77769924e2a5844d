import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { MultiSelect, Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  buildingId: string
  filters: WorkspaceFilters
  onChange: (changes: Partial<WorkspaceFilters>) => void
}

/** A floor of the building, and zones on it. */
export function FloorFilters({ buildingId, filters, onChange }: Props) {
  const { floor, floorSource } = filters
  const { result } = useLoaded(() => readPlaces('floor', 'networkid', buildingId))
  // The chosen one has its name before the others are here.
  const floors = result?.items ?? (floorSource ? [floorSource] : [])
  if (floors.length === 0) return null
  const chooseFloor = (id: string) => {
    const chosen = floors.find((one) => one.id === id)
    onChange({
      floor: chosen?.id ?? null,
      floorSource: chosen ? { id: chosen.id, name: chosen.name } : null,
      zone: null,
      zones: [],
    })
  }
  return (
    <>
      <Select
        label={t('COMMON.LABELS.FLOOR', 'Floor')}
        options={[
          { value: 'all', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_FLOORS', 'All floors') },
          ...floors.map(({ id, name }) => ({ value: id, label: name })),
        ]}
        value={floor ?? 'all'}
        onChange={chooseFloor}
      />
      {floor && <ZoneFilter key={floor} floor={floor} filters={filters} onChange={onChange} />}
    </>
  )
}

function ZoneFilter({ floor, filters, onChange }: Omit<Props, 'buildingId'> & { floor: string }) {
  const { result } = useLoaded(() => readPlaces(RAZEnums.NetworkType.Zone, 'floorid', floor))
  if (!result || result.items.length === 0) return null
  const { zone, zones } = filters
  return (
    <MultiSelect
      label={t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.ZONES', 'Zones')}
      placeholder={t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_ZONES', 'All zones')}
      options={result.items.map(({ id, name }) => ({ value: id, label: name }))}
      value={zones.length > 0 || !zone ? zones : [zone]}
      onChange={(chosen) => onChange({ zone: null, zones: chosen })}
    />
  )
}

const readPlaces = (types: string, key: string, value: string) =>
  resourceClient.getResources({
    limit: 200,
    sortBy: 'name',
    filters: [
      { key, value },
      { key: 'types', value: types },
    ],
  })
