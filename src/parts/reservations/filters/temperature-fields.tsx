import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { NumberField } from '~/kit/fields/number-field'
import { pair } from '~/kit/pickers/range-fields.css'
import { t } from '~/platform/texts/texts'

interface Props {
  /** "C" or "F" */
  unit: string
  filters: WorkspaceFilters
  onChange: (changes: Partial<WorkspaceFilters>) => void
}

/** Between which temperatures a place is now. People type their own unit; filters hold degrees Celsius. */
export function TemperatureFields({ unit, filters, onChange }: Props) {
  const isFahrenheit = unit === 'F'
  const show = (celsius: number | null) => (celsius && isFahrenheit ? Math.round((celsius * 9) / 5 + 32) : celsius)
  const read = (degrees: number | null) => (degrees !== null && isFahrenheit ? ((degrees - 32) * 5) / 9 : degrees)
  const label = t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.LABELS.CURRENT_TEMPERATURE', 'Temperature now')
  const unitName = isFahrenheit
    ? t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.FAHRENHEIT', '°F')
    : t('EMPLOYEEAPP.PLACES.SENSOR_INFORMATIONS.UNITS.CELSIUS', '°C')
  return (
    <div className={pair} role="group" aria-label={`${label} (${unitName})`}>
      <NumberField
        label={`${label} (${unitName})`}
        placeholder={t('COMMON.LABELS.AT_LEAST', 'At least')}
        value={show(filters.minTemperature)}
        onChange={(degrees) => onChange({ minTemperature: read(degrees) })}
      />
      <NumberField
        label={t('COMMON.LABELS.AT_MOST', 'At most')}
        placeholder={t('COMMON.LABELS.AT_MOST', 'At most')}
        value={show(filters.maxTemperature)}
        onChange={(degrees) => onChange({ maxTemperature: read(degrees) })}
      />
    </div>
  )
}
