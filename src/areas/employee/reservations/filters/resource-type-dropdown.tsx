import { useState } from 'react'
import { MultiSelect, Select } from '~/kit/fields/select'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

interface Shared {
  disabled?: boolean
  'aria-label'?: string
}

interface SingleProps extends Shared {
  options?: { placeholder?: string; multiselect?: false }
  model: string | null
  /** Null for all types. */
  onChange: (type: string | null) => void
}

interface MultipleProps extends Shared {
  /** With more than `maxDisplay` the field says only how many there are. */
  options: { placeholder?: string; multiselect: true; maxDisplay?: number }
  model: readonly string[]
  onChange: (types: string[]) => void
}

/** The kinds of places for which a concierge looks. */
export function ReservationResourceTypeDropdown(props: SingleProps | MultipleProps) {
  const [types] = useState(listTypes)
  const { disabled, 'aria-label': label } = props
  const placeholder =
    props.options?.placeholder ?? t('EMPLOYEEAPP.RESERVATIONS.LABELS.SELECT_RESOURCE_TYPES', 'Select resource types')
  if (isMultiple(props)) {
    const { model, options, onChange } = props
    return (
      <MultiSelect
        aria-label={label ?? placeholder}
        options={types}
        value={model}
        maxDisplay={options.maxDisplay ?? 3}
        {...{ placeholder, disabled, onChange }}
      />
    )
  }
  const { model, onChange } = props
  return (
    <Select
      aria-label={label ?? placeholder}
      options={[{ value: 'all', label: placeholder }, ...types]}
      value={model ?? 'all'}
      disabled={disabled}
      onChange={(type) => onChange(type === 'all' ? null : type)}
    />
  )
}

const isMultiple = (props: SingleProps | MultipleProps): props is MultipleProps => props.options?.multiselect === true

const listTypes = () => [
  { value: 'Network', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.NETWORKS', 'Networks') },
  { value: 'Building', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.BUILDINGS', 'Buildings') },
  { value: 'Floor', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.FLOORS', 'Floors') },
  { value: 'Zone', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.ZONES', 'Zones') },
  { value: 'Room', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.ROOMS', 'Rooms') },
  { value: 'Space', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.SPACES', 'Spaces') },
  ...(isPoiResourceReservable()
    ? [{ value: 'POI', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCE_TYPES.POINTS_OF_INTEREST', 'Points of Interest') }]
    : []),
]
