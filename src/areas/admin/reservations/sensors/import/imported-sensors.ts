import { computed } from 'mobx'
import {
  createImportedRows,
  type ImportedField,
  type ImportedRow,
  type ImportedRows,
} from '~/parts/records/imported-rows'
import { readTexts } from '~/platform/files/imports'
import { isEmpty, isGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { KnownToSensors } from './known-to-sensors'

/** What a workbook says of each sensor. Its headings are the same in every language. */
export const sensorColumns = [
  { key: 'name', label: 'Name' },
  { key: 'identifier', label: 'Identifier' },
  { key: 'description', label: 'Description' },
  { key: 'serialNumber', label: 'Serial Number' },
  { key: 'manufacturer', label: 'Manufacturer' },
  { key: 'model', label: 'Model' },
  { key: 'locationId', label: 'Location Id' },
  { key: 'resourceId', label: 'Resource Id' },
  { key: 'driverId', label: 'Driver Id' },
] as const

type SensorColumn = (typeof sensorColumns)[number]['key']

/** A row as texts. */
export type SensorCells = Readonly<Partial<Record<SensorColumn, string>>> & {
  /** The identifier as the workbook has it, if a program has taken it for a number and lost a part of it. */
  readonly damagedIdentifier?: string
}

interface SensorDetails {
  /** Columns that can be corrected in place, because something was wrong in them when the file was read. */
  faultyColumns: readonly string[]
  /** When its serial number was written, in the order of all. */
  serialOrder: number
  /** The server was asked to store it, and hasn't. */
  isLeftOut?: boolean
}

export type ImportedSensor = ImportedRow<SensorDetails>
export type ImportedSensors = ImportedRows<SensorDetails>

export const readSensorCells = (row: Readonly<Record<string, unknown>>): SensorCells & ImportedSensor['values'] => {
  const cells = readTexts(row)
  return isDamagedNumber(row.identifier) ? { ...cells, damagedIdentifier: cells.identifier ?? '' } : cells
}

/** Of "7E22", spreadsheet programs make a number with 22 zeros. They keep no more than fifteen digits. */
const isDamagedNumber = (cell: unknown) =>
  typeof cell === 'number' && (/e/i.test(String(cell)) || String(cell).replaceAll(/\D/g, '').length > 15)

/** The rows, with what is wrong in them. What they name has been looked up. */
export function importSensors(cells: readonly ImportedSensor['values'][], known: KnownToSensors): ImportedSensors {
  let lastOrder = 0
  /** Of several with the same serial number, the first one may keep it. */
  const firstOfSerial = computed(() => {
    const first = new Map<string | undefined, ImportedSensor>()
    for (const row of sensors.list.rows) {
      const { serialNumber } = row.values
      const earlier = first.get(serialNumber)
      if (!earlier || row.details.serialOrder < earlier.details.serialOrder) first.set(serialNumber, row)
    }
    return first
  })
  const isRepeated = (serialNumber: string, values: ImportedSensor['values']) =>
    serialNumber !== '' && (firstOfSerial.get().get(serialNumber)?.values ?? values) !== values

  const fields = getFields(known, isRepeated)
  const sensors = createImportedRows<SensorDetails>(fields, () => '')
  const seen = new Set<string>()
  const rows = cells.map((values) => {
    const { serialNumber = '' } = values
    const faulty = fields.flatMap(({ key, findFault }) => (findFault(values[key] ?? '', values) ? key : []))
    const faultyColumns = serialNumber && seen.has(serialNumber) ? [...faulty, 'serialNumber'] : faulty
    seen.add(serialNumber)
    return { values, details: { faultyColumns, serialOrder: ++lastOrder } }
  })
  const isFaulty = ({ details }: (typeof rows)[number]) => details.faultyColumns.length > 0
  // Whether a serial number is there twice, a row knows only once the first one is in the list.
  sensors.add(rows.filter((row) => !isFaulty(row)))
  sensors.add(rows.filter(isFaulty))
  return {
    ...sensors,
    correct(row, key, value) {
      sensors.correct(row, key, value)
      if (key === 'serialNumber') change(row, { details: { ...row.details, serialOrder: ++lastOrder } })
    },
  }
}

/** Whatever can be wrong. The name stands first, since people know a sensor by it. */
function getFields(
  known: KnownToSensors,
  isRepeated: (serialNumber: string, values: ImportedSensor['values']) => boolean,
): ImportedField[] {
  const faults: Partial<Record<SensorColumn, ImportedField['findFault']>> = {
    name: (name) => (name ? undefined : t('RESERVATIONS.IMPORT.NO_NAME', 'What is it called?')),
    identifier(identifier, { damagedIdentifier }) {
      if (!identifier) return t('RESERVATIONS.SENSOR_IMPORT.NO_IDENTIFIER', 'It stands on the sensor.')
      return identifier === damagedIdentifier
        ? t(
            'RESERVATIONS.SENSOR_IMPORT.DAMAGED',
            'The spreadsheet program took it for a number, and has changed it. Type what stands on the sensor.',
          )
        : undefined
    },
    serialNumber: (serialNumber, values) =>
      isRepeated(serialNumber, values)
        ? t('RESERVATIONS.SENSOR_IMPORT.SERIAL_TWICE', 'Another sensor in the list has the same.')
        : undefined,
    locationId: (id) =>
      isEmpty(id) || isThere(known.locations, id)
        ? undefined
        : t('RESERVATIONS.IMPORT.NO_LOCATION', 'There is no location with this id.'),
    resourceId: (id) =>
      isEmpty(id) || isThere(known.places, id)
        ? undefined
        : t('RESERVATIONS.SENSOR_IMPORT.NO_PLACE', 'There is no place with this id. Leave it empty for none.'),
    driverId: (id) =>
      isThere(known.drivers, id)
        ? undefined
        : t('RESERVATIONS.SENSOR_IMPORT.NO_DRIVER', 'Copy the id from the menu of a driver.'),
  }
  return sensorColumns.flatMap(({ key, label }) => {
    const findFault = faults[key]
    return findFault ? { key, label, findFault } : []
  })
}

const isThere = (records: { find(id: string): unknown }, id: string) => isGuid(id) && records.find(id) !== null

/** How many rows have each fault. Empty when all are fine. */
export function countFaults(faultyRows: readonly Pick<ImportedSensor, 'faults'>[]): string {
  const count = (column: SensorColumn) => faultyRows.filter(({ faults }) => column in faults).length
  const [nameErrors, locationIdErrors, resourceIdErrors] = [count('name'), count('locationId'), count('resourceId')]
  const [identifierErrors, driverIdErrors] = [count('identifier'), count('driverId')]
  const duplicateSerialNumberErrors = count('serialNumber')
  const phrases = [
    nameErrors > 0 &&
      t('RESERVATIONS.SENSOR_IMPORT.NAMES', '{{count | one: # invalid name | other: # invalid names}}', {
        count: nameErrors,
      }),
    locationIdErrors > 0 &&
      t(
        'RESERVATIONS.SENSOR_IMPORT.LOCATIONS',
        '{{count | one: # invalid Location Id | other: # invalid Location Ids}}',
        { count: locationIdErrors },
      ),
    resourceIdErrors > 0 &&
      t('RESERVATIONS.SENSOR_IMPORT.PLACES', '{{count | one: # invalid Resource Id | other: # invalid Resource Ids}}', {
        count: resourceIdErrors,
      }),
    identifierErrors > 0 &&
      t(
        'RESERVATIONS.SENSOR_IMPORT.IDENTIFIERS',
        '{{count | one: # invalid identifier | other: # invalid identifiers}}',
        { count: identifierErrors },
      ),
    driverIdErrors > 0 &&
      t('RESERVATIONS.SENSOR_IMPORT.DRIVERS', '{{count | one: # invalid Driver Id | other: # invalid Driver Ids}}', {
        count: driverIdErrors,
      }),
    duplicateSerialNumberErrors > 0 &&
      t(
        'RESERVATIONS.SENSOR_IMPORT.SERIALS',
        '{{count | one: # duplicate Serial Number | other: # duplicate Serial Numbers}}',
        { count: duplicateSerialNumberErrors },
      ),
  ]
  return phrases.filter(Boolean).join(', ')
}
