import { createContext, use } from 'react'
import type { Building } from '~/data/maps/building'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { steadyTint } from '~/parts/feeds/feed-tint'
import { MapCardNetwork, PlaceThumbnail } from '~/parts/locations/map-card-network'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { isFloor, type ListedPlace } from './listed-place'
import * as styles from './location-cells.css'
import { countContents, describeKind, type ListedLocation, toPicture } from './location-rows'

/** What the maps know of buildings, by id. It comes later than the list. */
export const BuildingsContext = createContext<ReadonlyMap<string, Building>>(new Map())

const useBuilding = (id: string) => use(BuildingsContext).get(id)

export function PlaceInGrid({ item: { record } }: { item: ListedLocation }) {
  const building = useBuilding(record.id)
  // A card on a phone has no room for both in one line.
  const facts = [describeKind(record), countContents(record, building)].filter(Boolean)
  const lines = facts.map((fact) => (
    <span key={fact} className={styles.fact}>
      {fact}
    </span>
  ))
  return <MapCardNetwork model={toPicture(record, building)} tint={steadyTint(record.id)} note={lines} />
}

const PlacePicture = ({ place }: { place: ListedPlace }) => (
  <PlaceThumbnail model={toPicture(place, useBuilding(place.id))} tint={steadyTint(place.id)} />
)

const LocationContents = ({ place }: { place: ListedPlace }) => countContents(place, useBuilding(place.id)) ?? '–'

export const getLocationColumns = (isBuilding: boolean): TableColumn<ListedLocation>[] => [
  { name: 'thumbnail', template: ({ item }) => <PlacePicture place={item.record} /> },
  {
    name: 'name',
    label: isBuilding ? t('MAPS.TYPES.FLOOR', 'Floor') : t('COMMON.LABELS.LOCATION', 'Location'),
    sortable: true,
    template: ({ item: { record } }) => (
      <span className={styles.nameCell}>
        <bdi className={styles.name}>{readableName(record.name)}</bdi>
        {!isFloor(record) && record.parent && <bdi className={styles.place}>{record.parent.name}</bdi>}
      </span>
    ),
  },
  {
    name: isBuilding ? 'floorNumber' : 'type',
    label: isBuilding ? t('MAPS.LABELS.LEVEL', 'Level') : t('COMMON.LABELS.TYPE', 'Type'),
    sortable: true,
    width: 160,
    template: ({ item }) => describeKind(item.record),
  },
  {
    name: 'contents',
    label: t('MAPS.LABELS.CONTENTS', 'Holds'),
    width: 128,
    template: ({ item }) => <LocationContents place={item.record} />,
    cellClass: 'hide-column-sm',
  },
]
