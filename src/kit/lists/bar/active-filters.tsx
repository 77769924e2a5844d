import { TextButton } from '~/kit/buttons/text-button'
import { Chip } from '~/kit/fields/chip'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { useTranslations } from '~/kit/translations'

/** What a screen narrows its list by, under the name of each filter. Empty ones are off. */
export type ActiveFilters = Record<string, ActiveFilter | null | undefined>

export interface ActiveFilter {
  /** What people read about it. */
  _filterLabel?: string
  [field: string]: unknown
}

export interface FilterChip {
  type: string
  label: string
  filter: ActiveFilter
}

interface Props {
  filters: ActiveFilters
  onRemoveFilter: (chip: FilterChip) => void
  onClearAll: () => void
}

/** The filters in force, each to be taken away: <ConsoleActiveFilters filters={filters} … /> */
export function ConsoleActiveFilters({ filters, onRemoveFilter, onClearAll }: Props) {
  const { translate } = useTranslations()
  const chips = listChips(filters)
  if (chips.length === 0) return null
  return (
    <div className={wrappingRow} role="group" aria-label={translate('Filters')}>
      {chips.map((chip) => (
        <Chip
          key={chip.type}
          onDelete={() => onRemoveFilter(chip)}
          deleteButtonA11yLabel={translate('Remove {{name}}', { name: chip.label })}
        >
          {chip.label}
        </Chip>
      ))}
      <TextButton onClick={onClearAll}>{translate('Clear all')}</TextButton>
    </div>
  )
}

const listChips = (filters: ActiveFilters): FilterChip[] =>
  Object.entries(filters).flatMap(([type, filter]) =>
    filter ? [{ type, label: filter._filterLabel ?? type, filter }] : [],
  )
