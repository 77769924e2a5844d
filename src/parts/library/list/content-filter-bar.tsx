import { FileText, Film, Image, ListFilter } from 'lucide-react'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar, type ListChoice } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { t } from '~/platform/texts/texts'
import { MoreFilters } from './more-filters'
import { newestFirst } from './shown-node'

interface Props {
  /** Order, and filters by the keys "type", "tags", "created" and "expiry". */
  value: ListQuery
  onChange: (value: ListQuery) => void
  /** False where a `ContentOrder` stands elsewhere. */
  hasOrder?: boolean
}

/** Order and filters of a `ClmContentList`. In a search, whoever shows it keeps type and tags in the words of the search. */
export function ClmContentFilterBar({ value, onChange, hasOrder = true }: Props) {
  const { filters = [] } = value
  const valueOf = (key: string) => String(filters.find((filter) => filter.key === key)?.value ?? '')
  const filterClick = (key: string, chosen: string) => {
    const others = filters.filter((filter) => filter.key !== key)
    onChange({ ...value, filters: chosen ? [...others, { key, value: chosen }] : others })
  }
  const type = valueOf('type')
  const ofType = filters.filter(({ key }) => key === 'type')
  const others = filters.filter(({ key }) => key !== 'type')
  const types = listMainTypes()
  const moreCount = filters.filter(({ key }) => key !== 'type' || !types.some((one) => one.value === type)).length
  const chooseMore = () => <MoreFilters valueOf={valueOf} onChange={filterClick} />
  return (
    <ListBar
      aria-label={t('LIBRARY.LABELS.FILTERS', 'Filter contents')}
      // "Everything" takes the type away again, so the bar's own button is for the others.
      value={{ ...value, filters: others }}
      onChange={(next) => onChange({ ...next, filters: [...ofType, ...(next.filters ?? [])] })}
      sortItems={hasOrder ? listOrders() : []}
    >
      {types.map(({ value: chosen, label, icon }) => (
        <BarButton
          key={chosen}
          icon={icon}
          isOn={type === chosen}
          aria-pressed={type === chosen}
          onClick={() => filterClick('type', chosen)}
        >
          {label}
        </BarButton>
      ))}
      <PanelFilter
        icon={ListFilter}
        name={t('LIBRARY.LABELS.MORE_FILTERS', 'More')}
        isOn={moreCount > 0}
        title={t('LIBRARY.LABELS.FILTERS', 'Filter contents')}
        picker={chooseMore}
      />
    </ListBar>
  )
}

/** The order alone. */
export const ContentOrder = ({ value, onChange }: Pick<Props, 'value' | 'onChange'>) => (
  <ListBar
    aria-label={t('LIBRARY.LABELS.ORDER', 'Order of contents')}
    value={{ sortBy: value.sortBy }}
    onChange={({ sortBy }) => onChange({ ...value, sortBy })}
    sortItems={listOrders()}
  />
)

/** Those that people look for most. */
const listMainTypes = () => [
  { value: '', label: t('LIBRARY.TYPES.EVERYTHING', 'Everything'), icon: undefined },
  { value: 'image', label: t('LIBRARY.TYPES.PICTURES', 'Pictures'), icon: Image },
  { value: 'video', label: t('LIBRARY.TYPES.FILMS', 'Videos'), icon: Film },
  {
    value: 'pdf,document,spreadsheet,powerpoint',
    label: t('LIBRARY.TYPES.DOCUMENTS', 'Documents'),
    icon: FileText,
  },
]

const listOrders = (): ListChoice[] => [
  { value: newestFirst, label: t('LIBRARY.ORDERS.NEWEST', 'Newest') },
  { value: 'createdAt', label: t('LIBRARY.ORDERS.OLDEST', 'Oldest') },
  { value: 'name', label: t('LIBRARY.ORDERS.NAME', 'Name') },
  { value: '-size', label: t('LIBRARY.ORDERS.LARGEST', 'Largest') },
]
