import { getSubTypesList, listPlaceTypes } from '~/data/maps/place-kinds'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { sort } from '~/platform/lists'
import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import type { ShownPlaces } from './shown-places'

type Filter = ListFilter<'types' | 'subtypes' | 'assignedToFloor'>

/** The kinds that can be chosen go by the type. On a floor, nobody asks for places without one. */
export const getPlaceFilters = ({ floor, zone }: ShownPlaces, type: string | undefined): Filter[] => [
  {
    name: 'types',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    items: [
      { value: 'all', label: t('RESERVATIONS.FILTERS.ALL_TYPES', 'All types') },
      ...listPlaceTypes().filter(({ value }) => value !== 'POI' || isPoiResourceReservable()),
    ],
  },
  {
    name: 'subtypes',
    label: t('MAPS.EDITOR.KIND', 'Subtype'),
    items: [{ value: 'all', label: t('RESERVATIONS.FILTERS.ALL_SUBTYPES', 'All  Subtypes') }, ...listSubTypes(type)],
  },
  {
    name: 'assignedToFloor',
    label: t('RESERVATIONS.FILTERS.FLOOR', 'Floor'),
    items:
      floor || zone
        ? []
        : [
            { value: 'all', label: t('COMMON.LABELS.ANY', 'Any') },
            { value: 'assignedToFloor', label: t('RESERVATIONS.FILTERS.ON_FLOOR', 'On a floor') },
            { value: 'unassigned', label: t('RESERVATIONS.FILTERS.NOT_ON_FLOOR', 'On no floor') },
          ],
  },
]

function listSubTypes(type = ''): ListChoice[] {
  const own = getSubTypesList(type)
  const kinds = own.length > 0 ? own : [...getSubTypesList('Room'), ...getSubTypesList('Space')]
  sort(kinds, 'label')
  return kinds.map(({ value, label }) => ({ value, label }))
}

/** Another type has other kinds. */
export function clearSubType(query: ListQuery, typeBefore: string | undefined): ListQuery {
  const type = query.filters?.find(({ key }) => key === 'types')?.value
  return type === typeBefore ? query : { ...query, filters: query.filters?.filter(({ key }) => key !== 'subtypes') }
}

export const getPlaceOrders = (): ListChoice[] => [
  { value: 'name', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('COMMON.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  { value: '-capacity', label: t('RESERVATIONS.ORDERS.CAPACITY', 'Most seats first') },
  { value: '-updatedAt', label: t('COMMON.ORDERS.CHANGED', 'Changed last') },
]
