import { observer } from 'mobx-react-lite'
import { type ActiveFilters, ConsoleActiveFilters } from '~/kit/lists/bar/active-filters'
import { knownFeeds } from '~/parts/feeds/known-feeds'
import { knownPeople } from '~/parts/users/known-people'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { daterangeGroup } from '~/platform/time/format'
import { knownConnectors } from './filter-fields'
import { getConnectorStates, getPostKinds, getPostStates, getReportStates } from './filter-options'
import { type FilterChanges, type FilterKey, readFilter, withFilters } from './filter-values'
import * as styles from './post-filter-form.css'
import type { PostFilterProps } from './post-filter-form'

/** What narrows a list of posts, each value by itself, to be taken away. */
export const PostFilterChips = observer(function PostFilterChips({ value: query, onChange }: PostFilterProps) {
  const read = (key: FilterKey) => readFilter(query, key)
  const authors = knownPeople.useNamed(read('authorIds'))
  const feeds = knownFeeds.useNamed(read('feedIds'))
  const connectors = knownConnectors.useNamed(read('connectorIds'))

  const without = (key: FilterKey, value: string): FilterChanges => ({
    [key]: read(key).filter((one) => one !== value),
  })
  const chosen = (key: FilterKey, options: readonly { value: string; label: string }[]): Chip[] =>
    read(key).map((value) => ({
      id: `${key} ${value}`,
      label: options.find((option) => option.value === value)?.label ?? value,
      changes: without(key, value),
    }))
  const named = (key: FilterKey, records: readonly { id?: string; name: string }[]) =>
    chosen(
      key,
      records.map(({ id = '', name }) => ({ value: id, label: name })),
    )
  const days = (start: FilterKey, end: FilterKey, write: (range: string) => string): Chip[] => {
    const [from, to] = [...read(start), ...read(end)]
    return from && to
      ? [{ id: start, label: write(daterangeGroup(from, to)), changes: { [start]: [], [end]: [] } }]
      : []
  }

  const chips = [
    ...chosen('postTypes', getPostKinds()),
    ...chosen('status', [...getPostStates(), ...getReportStates()]),
    ...chosen('tags', []),
    ...named('authorIds', authors),
    ...named('feedIds', feeds),
    ...named('connectorIds', connectors),
    ...chosen('connectorStatus', getConnectorStates()),
    ...named(
      'filterByLanguageKeys',
      read('filterByLanguageKeys').map((id) => ({ id, name: nameLanguage(id) })),
    ),
    ...days('startUpdatedAt', 'endUpdatedAt', (range) =>
      t('POSTS.FILTERS.MODIFIED_IN', 'Modified {{range}}', { range }),
    ),
    ...days('startCreatedAt', 'endCreatedAt', (range) => t('POSTS.FILTERS.CREATED_IN', 'Created {{range}}', { range })),
    ...days('startPublishedAt', 'endPublishedAt', (range) =>
      t('POSTS.FILTERS.PUBLISHED_IN', 'Published {{range}}', { range }),
    ),
  ]
  if (chips.length === 0) return null
  const filters: ActiveFilters = Object.fromEntries(chips.map(({ id, label }) => [id, { _filterLabel: label }]))
  return (
    <div className={styles.chips}>
      <ConsoleActiveFilters
        filters={filters}
        onRemoveFilter={({ type }) => {
          const chip = chips.find(({ id }) => id === type)
          if (chip) onChange(withFilters(query, chip.changes))
        }}
        onClearAll={() => onChange({ ...query, filters: [] })}
      />
    </div>
  )
})

interface Chip {
  id: string
  label: string
  /** What takes it away. */
  changes: FilterChanges
}
