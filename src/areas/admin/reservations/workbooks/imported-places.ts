import type { Resource } from '~/data/reservations/places/resource'
import {
  createImportedRows,
  type ImportedField,
  type ImportedRow,
  type ImportedRows,
} from '~/parts/records/imported-rows'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { readTexts } from '~/platform/files/imports'
import { bareId, isGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import type { KnownPlaces } from './known-places'
import { readKind } from './place-kind-cells'
import { type PlaceCells, labelOfColumn, type WorkbookColumn, workbookColumns } from './workbook-columns'
import { hasOutsideCalendars, readPeopleCount, readStatus, readYesOrNo } from './written-places'

interface PlaceDetails {
  /** Columns that can be corrected in place, because something was wrong in them when the file was read. */
  faultyColumns: readonly string[]
  /** Of a place that the workbook names by its id only. It stands there for people's eyes. */
  knownName?: string
}

export type ImportedPlace = ImportedRow<PlaceDetails>
export type ImportedPlaces = ImportedRows<PlaceDetails> & {
  /** Names that came as numbers: 2.10 may have become 2.1. */
  doubtfulNames: readonly string[]
  /** Places that the file has more than once. The first row counts. */
  repeatedNames: readonly string[]
}

/** The rows of a workbook, with what is wrong in them. */
export async function importPlaces(
  sheet: readonly Record<string, unknown>[],
  known: KnownPlaces,
): Promise<ImportedPlaces> {
  const read: (Texts & PlaceCells)[] = sheet.map(readTexts)
  await known.resolve(read.flatMap(({ id, networkId, floorId }) => [id, networkId, floorId]))
  const fields = getFields(known)
  const places = createImportedRows<PlaceDetails>(fields, sayTwice)
  const findFaultyColumns = (row: PlaceCells) =>
    fields.flatMap(({ key, findFault }) =>
      findFault(readColumn(row, key), row as Texts) ? (key === 'type' ? [key, 'subtype'] : key) : [],
    )
  const twice = places.add(
    read.map((row) => {
      const knownName = row.name ? undefined : known.find(row.id)?.name
      const details = { faultyColumns: findFaultyColumns(row), knownName }
      return { values: { ...row, name: row.name || (knownName ?? '') }, details }
    }),
  )
  return {
    ...places,
    correct(row, key, value) {
      places.correct(row, key, value)
      void known.resolve([value])
    },
    doubtfulNames: sheet.flatMap(({ name }) =>
      typeof name === 'number' && !Number.isInteger(name) ? String(name) : [],
    ),
    repeatedNames: twice.map(({ name, id }) => name || id || ''),
  }
}

/** What the workbook, or somebody's correction, says of a place. */
export const cellsOf = ({ values, details: { knownName } }: ImportedPlace): PlaceCells =>
  knownName !== undefined && values.name === knownName ? { ...values, name: '' } : values

type Texts = Readonly<Record<string, string>>

const readColumn = (row: PlaceCells, column: string) => (row as Texts)[column] ?? ''

const sayTwice = () => t('RESERVATIONS.IMPORT.TWICE', 'This place is in the list twice.')

const { Floor, Zone } = RAZEnums.NetworkType
const holders: readonly string[] = [Floor, Zone, 'Room', 'Space', 'POI']
const { Orvanti, Provider } = ReservationEnums.CalendarProviderSource

/** Whatever can be wrong. The name stands first, since people know the place by it. */
function getFields(known: KnownPlaces): ImportedField[] {
  const field = (
    key: WorkbookColumn,
    getText: () => string,
    isFine: (value: string, row: PlaceCells) => boolean,
  ): ImportedField => ({
    key,
    label: labelOfColumn(key),
    findFault: (value, row) => (isFine(value, row) ? undefined : getText()),
  })
  const isAny = (id: string, isMeant: (place: Resource) => boolean) => {
    const place = known.find(id)
    return isGuid(id) && place !== null && (!place || isMeant(place))
  }
  const usesProvider = ({ id, calendarSource = '' }: PlaceCells) => {
    const place = known.find(id)
    const isBrought = place?.provider?.id && !place.providerCalendar
    return hasOutsideCalendars() && calendarSource.toLowerCase() === Provider && !isBrought
  }
  const isInLocation = (floor: Resource, networkId: string | undefined) =>
    !networkId || known.find(networkId)?.type !== 'Building' || floor.networkId?.toLowerCase() === bareId(networkId)
  return [
    field(
      'name',
      () => t('RESERVATIONS.IMPORT.NO_NAME', 'What is it called?'),
      (name, { id }) => Boolean(name || id),
    ),
    {
      ...field(
        'id',
        () => t('RESERVATIONS.IMPORT.NO_PLACE', 'There is no place with this id. Leave it empty for a new one.'),
        (id) => !id || isAny(id, () => true),
      ),
      toComparable: bareId,
    },
    field(
      'networkId',
      () => t('RESERVATIONS.IMPORT.NO_LOCATION', 'There is no location with this id.'),
      (id) => !id || isAny(id, ({ type }) => !holders.includes(type)),
    ),
    field(
      'floorId',
      () => t('RESERVATIONS.IMPORT.NO_FLOOR', 'This location has no floor with this id.'),
      (id, { networkId }) => !id || isAny(id, (place) => place.type === Floor && isInLocation(place, networkId)),
    ),
    field(
      'type',
      () => t('RESERVATIONS.IMPORT.NO_TYPE', 'Room, Space or POI, whichever the subtype belongs to.'),
      (_, row) => readKind(row).isTypeValid,
    ),
    // With a type that doesn't fit, people may correct either.
    field(
      'subtype',
      () => '',
      () => true,
    ),
    field(
      'status',
      () => t('RESERVATIONS.IMPORT.NO_STATUS', 'Active, Inactive or Inherit.'),
      (status) => !status || readStatus(status) !== undefined,
    ),
    field(
      'capacity',
      () => t('RESERVATIONS.IMPORT.NO_CAPACITY', 'A whole number of people.'),
      (capacity) => !capacity || readPeopleCount(capacity) !== undefined,
    ),
    field(
      'reservable',
      () => t('RESERVATIONS.IMPORT.NOT_YES_OR_NO', 'True or false.'),
      (answer) => !answer || readYesOrNo(answer) !== undefined,
    ),
    field(
      'calendarSource',
      () => t('RESERVATIONS.IMPORT.NO_SOURCE', 'orvanti for this app’s calendar, provider for one elsewhere.'),
      (source) => !source || [Orvanti, Provider].some((one) => one === source.toLowerCase()),
    ),
    field(
      'providerId',
      () => t('RESERVATIONS.IMPORT.NO_PROVIDER', 'Copy the id from the menu of the calendar provider.'),
      (id, row) => !usesProvider(row) || isGuid(id),
    ),
    field(
      'providerCalendarId',
      () => t('RESERVATIONS.IMPORT.NO_CALENDAR', 'Which calendar, such as the address of the room.'),
      (id, row) => !usesProvider(row) || Boolean(id),
    ),
  ]
}

/** How many values of each kind are wrong, in the order of the columns. Empty when all are fine. */
export function createErrorMessage(faultyRows: readonly Pick<ImportedPlace, 'faults'>[]): string {
  const phrases = workbookColumns.flatMap(({ key }) => {
    const count = faultyRows.filter(({ faults }) => key in faults).length
    return (count > 0 && countFaults[key]?.(count)) || []
  })
  return phrases.join(', ')
}

const countFaults: Readonly<Partial<Record<WorkbookColumn, (count: number) => string>>> = {
  id: (count) =>
    t('RESERVATIONS.IMPORT.INVALID.ID', '{{count | one: # invalid Resource Id | other: # invalid Resource Ids}}', {
      count,
    }),
  name: (count) =>
    t('RESERVATIONS.IMPORT.INVALID.NAME', '{{count | one: # invalid name | other: # invalid names}}', { count }),
  networkId: (count) =>
    t(
      'RESERVATIONS.IMPORT.INVALID.LOCATION',
      '{{count | one: # invalid Location Id | other: # invalid Location Ids}}',
      { count },
    ),
  floorId: (count) =>
    t('RESERVATIONS.IMPORT.INVALID.FLOOR', '{{count | one: # invalid Floor Id | other: # invalid Floor Ids}}', {
      count,
    }),
  type: (count) =>
    t('RESERVATIONS.IMPORT.INVALID.TYPE', '{{count | one: # invalid type | other: # invalid types}}', { count }),
  status: (count) =>
    t('RESERVATIONS.IMPORT.INVALID.STATUS', '{{count | one: # invalid status | other: # invalid statuses}}', { count }),
  capacity: (count) => t('RESERVATIONS.IMPORT.INVALID.CAPACITY', '{{count}} invalid capacity', { count }),
  reservable: (count) =>
    t(
      'RESERVATIONS.IMPORT.INVALID.RESERVABLE',
      '{{count | one: # invalid reservable value | other: # invalid reservable values}}',
      { count },
    ),
  calendarSource: (count) =>
    t(
      'RESERVATIONS.IMPORT.INVALID.SOURCE',
      '{{count | one: # invalid calendar source value | other: # invalid calendar source values}}',
      { count },
    ),
  providerId: (count) =>
    t(
      'RESERVATIONS.IMPORT.INVALID.PROVIDER',
      '{{count | one: # invalid Provider Id value | other: # invalid Provider Id values}}',
      { count },
    ),
  providerCalendarId: (count) =>
    t(
      'RESERVATIONS.IMPORT.INVALID.CALENDAR',
      '{{count | one: # invalid Provider Calendar Id value | other: # invalid Provider Calendar Id values}}',
      { count },
    ),
}
