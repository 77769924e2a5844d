import type { Building } from '~/data/maps/building'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import type { PicturedPlace } from '~/parts/locations/map-card-network'
import { MapEnums } from '~/platform/enums/map-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { nameLocationType } from '../location-types'
import { isFloor, type ListedPlace } from './listed-place'
import { getLocationContextMenu } from './location-menu'

export type ListedLocation = GridRecord & TableRecord & { id: string; name: string; record: ListedPlace }

export function toLocationRow(record: ListedPlace): ListedLocation {
  const menu = getLocationContextMenu(record)
  return { id: record.id, name: record.name, record, contextMenu: menu, _ActionMenu: [{ items: menu }] }
}

/** As its card shows it. Buildings come apart from their locations, and have the photo. */
export const toPicture = (place: ListedPlace, building: Building | undefined): PicturedPlace =>
  isFloor(place) ? { ...place, type: RAZEnums.NetworkType.Floor } : { name: place.name, type: place.type, building }

export const describeKind = (place: ListedPlace): string => {
  if (!isFloor(place)) return nameLocationType(place.type)
  const { floorNumber } = place
  return floorNumber === undefined
    ? nameLocationType(RAZEnums.NetworkType.Floor)
    : t('MAPS.LABELS.FLOOR_NUMBER', 'Floor Lvl {{number}}', { number: floorNumber })
}

export function countContents(place: ListedPlace, building: Building | undefined): string | undefined {
  if (isFloor(place)) return itemCount(toCount(place.metadata?.[MapEnums.FloorMetadata.PoiCount]), 'place')
  return building && itemCount(toCount(building.metadata?.[MapEnums.BuildingMetadata.FloorCount]), 'floor')
}

const toCount = (value: string | number | null | undefined) => Math.trunc(Number(value)) || 0
