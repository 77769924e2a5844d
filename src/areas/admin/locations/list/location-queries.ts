import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { Criteria } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { locationTypes, nameLocationType } from '../location-types'

const { Default, Geo } = RAZEnums.NetworkType

/** Where only one kind lies, there is none. */
export function filterByLocationType({ id, type }: { id: string; type?: string }): ListFilter<'type'> {
  const isMixed = id === MapEnums.LocationTreeNode.AllLocations || type === Default || type === Geo
  const choices = locationTypes.map((value) => ({ value, label: nameLocationType(value) }))
  return {
    name: 'type',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    items: isMixed ? [{ value: 'all', label: t('COMMON.LABELS.ANY', 'Any') }, ...choices] : [],
  }
}

/** The service for locations has a name of its own for it. */
export const inServerWords = (criteria: Criteria): Criteria => ({
  ...criteria,
  filters: criteria.filters?.map(({ key, value }) => ({ key: key === 'type' ? 'networktypes' : key, value })),
})

/** The first is the usual one. */
export const getLocationOrders = (isBuilding: boolean): ListChoice[] => [
  ...(isBuilding
    ? [
        { value: 'floorNumber', label: t('MAPS.ORDERS.NUMBER', 'Lowest floor first') },
        { value: '-floorNumber', label: t('MAPS.ORDERS.NUMBER_REVERSED', 'Highest floor first') },
      ]
    : []),
  { value: 'name', label: t('COMMON.ORDERS.NAME', 'Name, A to Z') },
  { value: '-name', label: t('COMMON.ORDERS.NAME_REVERSED', 'Name, Z to A') },
]

/** Beside the search in the tree, it says where it looks. The entries above the tree hold all of the current location. */
export function nameLocationSearch({ name, type }: { name?: string; type?: string } = {}): string {
  const place = type ? name : sessionService.getUserSession().currentNetworkName
  return t('MAPS.LABELS.SEARCH_IN', 'Search in {{name}}', { name: readableName(place ?? '') })
}
