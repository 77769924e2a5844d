import { ArrowDownUp, X } from 'lucide-react'
import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { SearchField } from '~/kit/fields/search-field'
import type { IconShape } from '~/kit/icons/icon'
import { CountBadge } from '~/kit/media/badges'
import { Menu } from '~/kit/overlays/menu'
import { useTranslations } from '~/kit/translations'
import { writeCount } from '~/platform/texts/phrases'
import type { ListQuery } from '../store/list-record'
import { BarButton } from './bar-button'
import * as styles from './list-bar.css'
import { LocationFilter, type LocationFilterProps } from './location-filter'
import { useTypedKeywords } from './typed-keywords'

export interface ListChoice {
  label: string
  value: string
  /** On the button once it is chosen, in place of the label. */
  buttonText?: string
}

export interface ListFilter<Name extends string = string> {
  /** The key under which the value goes to the server. */
  name: Name
  /** On the button while nothing is chosen: "Place". */
  label?: string
  /** The first one stands for no filter. With none the bar leaves it to a button of the page's own, such as a `PanelFilter`. */
  items: readonly (ListChoice & {
    icon?: IconShape
    /** Null keeps its room while it is being counted. */
    count?: number | null
    isUrgent?: boolean
  })[]
  /** All choices side by side, for the few that people change often. */
  isSpread?: boolean
}

export interface ListBarProps {
  value: ListQuery
  /** Everything that the list should follow, whatever of it has changed. */
  onChange: (query: ListQuery) => void
  /** Without it there is no search. */
  searchPlaceholder?: string
  /** Somebody has just asked for the search. */
  autoFocus?: boolean
  /** Clearing the filters leaves it as it is: what it holds is the caller's. */
  locationFilter?: LocationFilterProps
  filters?: readonly ListFilter[]
  sortItems?: readonly ListChoice[]
  totalItems?: number
  totalFilteredItems?: number
  /** The name of the list, for a page with several. */
  'aria-label'?: string
  ref?: Ref<ListBarApi>
  /** Further buttons that say what the list shows. */
  children?: ReactNode
}

export interface ListBarApi {
  resetFilters(): void
  clearKeywords(): void
}

/**
 * Search, filters and order of the list below it. On a page, `useListQuery` keeps them in the address; elsewhere the caller
 * does:
 *
 *     const [query, setQuery] = useState<ListQuery>({})
 *     <ListBar value={query} onChange={setQuery} searchPlaceholder={t(…)} filters={filters} sortItems={orders} />
 *     <ItemTable query={query} onClearSearch={() => setQuery({ sortBy: query.sortBy })} … />
 */
export function ListBar({
  value,
  onChange,
  searchPlaceholder,
  autoFocus,
  locationFilter,
  filters = [],
  sortItems = [],
  totalItems,
  totalFilteredItems,
  'aria-label': listName,
  ref,
  children,
}: ListBarProps) {
  const { translate } = useTranslations()
  // The second of two changes in a row must not take back the first.
  const newest = useRef(value)
  useLayoutEffect(() => {
    newest.current = value
  })
  const change = (part: ListQuery) => {
    newest.current = { ...newest.current, ...part }
    onChange(newest.current)
  }
  const search = useTypedKeywords(value.keywords ?? '', (keywords) => change({ keywords }))
  const chosen = value.filters ?? []
  const offered = filters.filter((filter) => filter.items.length > 0)
  // What people change most comes first: a phone has room for hardly more.
  const spread = offered.filter((filter) => filter.isSpread)

  const choose = (filter: ListFilter, choice: string) => {
    const others = chosen.filter(({ key }) => key !== filter.name)
    const isNone = choice === filter.items[0]?.value
    change({ filters: isNone ? others : [...others, { key: filter.name, value: choice }] })
  }
  const propertiesOf = (filter: ListFilter) => ({
    filter,
    current: chosen.find(({ key }) => key === filter.name)?.value ?? filter.items[0]?.value,
    onChoose: (choice: string) => choose(filter, choice),
  })
  useImperativeHandle(ref, () => ({
    resetFilters: () => change({ filters: [] }),
    clearKeywords: () => search.report(''),
  }))

  const counts =
    totalItems !== undefined && totalFilteredItems !== undefined
      ? translate('{{number}} of {{total}}', { number: writeCount(totalFilteredItems), total: writeCount(totalItems) })
      : translate('Clear')
  // A table may have been sorted by a column that isn't among the choices.
  const sortItem = value.sortBy ? sortItems.find((item) => item.value === value.sortBy) : sortItems[0]

  return (
    <div className={styles.bar} role="search" aria-label={listName ?? searchPlaceholder}>
      {searchPlaceholder !== undefined && (
        <SearchField
          className={styles.search}
          placeholder={searchPlaceholder}
          autoFocus={autoFocus}
          value={search.text}
          onChange={search.type}
          onSubmit={search.report}
          // Later it would call people back from the row that they have just opened.
          onBlur={() => search.report(search.text)}
        />
      )}
      <div className={styles.choices}>
        {spread.map((filter) => (
          <SpreadFilter key={filter.name} {...propertiesOf(filter)} />
        ))}
        {locationFilter && <LocationFilter {...locationFilter} />}
        {children}
        {chosen.length > 0 && (
          <BarButton icon={X} onClick={() => change({ filters: [] })}>
            <VisuallyHidden>{translate('Clear filters')}</VisuallyHidden>
            {counts}
          </BarButton>
        )}
        {offered
          .filter((filter) => !filter.isSpread)
          .map((filter) => (
            <FilterMenu key={filter.name} {...propertiesOf(filter)} />
          ))}
        {sortItems.length > 0 && (
          <Menu
            title={translate('Sort by')}
            items={sortItems.map((item) => ({ ...item, isSelected: item === sortItem }))}
            onAction={(sortBy) => change({ sortBy })}
            align="end"
          >
            <BarButton icon={ArrowDownUp} hasMenu className={styles.sort}>
              {sortItem?.buttonText ?? sortItem?.label ?? translate('Sort by')}
            </BarButton>
          </Menu>
        )}
      </div>
    </div>
  )
}

interface FilterProps {
  filter: ListFilter
  current: unknown
  onChoose: (value: string) => void
}

function FilterMenu({ filter: { label, items }, current, onChoose }: FilterProps) {
  const [none] = items
  const chosen = items.find((item) => item.value === current) ?? none
  const name = label ?? none?.buttonText ?? none?.label
  return (
    <Menu title={name} items={items.map((item) => ({ ...item, isSelected: item === chosen }))} onAction={onChoose}>
      <BarButton hasMenu isOn={chosen !== none}>
        {chosen === none ? name : (chosen?.buttonText ?? chosen?.label)}
      </BarButton>
    </Menu>
  )
}

const SpreadFilter = ({ filter: { items }, current, onChoose }: FilterProps) =>
  items.map(({ value, label, icon, count, isUrgent = false }, index) => (
    <BarButton
      key={value}
      icon={icon}
      isOn={value === current}
      aria-pressed={value === current}
      onClick={() => onChoose(value)}
    >
      {label}
      {index === 0 && count !== undefined && <span className={roomOf(count)}> {writeCount(count ?? usualCount)}</span>}
      {index > 0 && count !== undefined && (
        <CountBadge status={isUrgent ? 'negative' : 'neutral'} className={roomOf(count)}>
          {writeCount(count ?? usualCount)}
        </CountBadge>
      )}
    </BarButton>
  ))

const usualCount = 10
const roomOf = (count: number | null) => (count === null ? styles.onlyRoom : '')
