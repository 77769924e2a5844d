import { translateMapsPoi, translatePlaceType } from '~/data/maps/place-kinds'
import { itemCount } from '~/platform/texts/item-count'
import { arrayToLabel, listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { cellsOf, type ImportedPlace } from './imported-places'
import type { KnownPlaces } from './known-places'
import { readKind } from './place-kind-cells'
import { labelOfColumn, type PlaceCells } from './workbook-columns'
import { writePlace } from './written-places'

/** What will come of a row: a new place and where, or what it changes of one that is there. */
export function describeRow(row: ImportedPlace, known: KnownPlaces, target: ChosenNetwork | undefined): string {
  const cells = cellsOf(row)
  if (!cells.id) return describeNewPlace(cells, known, target)
  const place = known.find(cells.id)
  if (!place) return ''
  const { id: _, ...changes } = writePlace(cells, place, {})
  const columns = Object.keys(changes).map((field) => labelOfColumn(columnsOfFields[field] ?? field))
  return columns.length === 0
    ? t('RESERVATIONS.IMPORT.NO_CHANGE', 'Stays as it is')
    : t('RESERVATIONS.IMPORT.CHANGES', 'Changes: {{columns}}', { columns: arrayToLabel(columns) })
}

/** Where the server calls them otherwise. */
const columnsOfFields: Readonly<Record<string, string>> = {
  isReservable: 'reservable',
  facilities: 'amenities',
  provider: 'providerId',
  providerCalendar: 'providerCalendarId',
}

function describeNewPlace(cells: PlaceCells, known: KnownPlaces, target: ChosenNetwork | undefined): string {
  const { networkId, floorId, capacity } = cells
  const { type = '', subtype } = readKind(cells)
  const [floor, location] = [known.find(floorId), known.find(networkId)]
  const site =
    networkId || floorId
      ? [floor?.name, location?.name ?? floor?.networkName]
      : [target?.floorName, target?.networkName ?? target?.name]
  return listFacts([
    t('RESERVATIONS.IMPORT.NEW', 'New'),
    translateMapsPoi(subtype) ?? subtype ?? translatePlaceType(type),
    ...site,
    capacity && Number(capacity) > 0
      ? t('RESERVATIONS.IMPORT.PEOPLE', '{{count | one: # person | other: # people}}', { count: Number(capacity) })
      : '',
  ])
}

export const countRows = (count: number): string => itemCount(count, 'place')
