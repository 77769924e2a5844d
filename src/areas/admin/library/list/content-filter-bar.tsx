import { getContentTypeFilterList } from '~/data/library/library-menu'
import { ListBar, type ListChoice } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { t } from '~/platform/texts/texts'
import { newestFirst } from './shown-node'

interface Props {
  /** Order, and filters by the keys "type", "tags", "created" and "expiry". */
  value: ListQuery
  onChange: (value: ListQuery) => void
}

/** Order and filters of a `ClmContentList`. In a search, whoever shows it keeps type and tags in the words of the search. */
export const ClmContentFilterBar = ({ value, onChange }: Props) => (
  <ListBar
    aria-label={t('LIBRARY.LABELS.FILTERS', 'Filter contents')}
    value={value}
    onChange={onChange}
    filters={[{ name: 'type', label: t('LIBRARY.LABELS.TYPE', 'Type'), items: getContentTypeFilterList(true) }]}
    sortItems={listOrders()}
  />
)

const listOrders = (): ListChoice[] => [
  { value: newestFirst, label: t('LIBRARY.ORDERS.NEWEST', 'Newest') },
  { value: 'createdAt', label: t('LIBRARY.ORDERS.OLDEST', 'Oldest') },
  { value: 'name', label: t('LIBRARY.ORDERS.NAME', 'Name') },
  { value: '-size', label: t('LIBRARY.ORDERS.LARGEST', 'Largest') },
]
