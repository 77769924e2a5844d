import type { SensorDevice } from '~/data/sensors/sensor'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { readableName } from '~/platform/texts/names'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as cells from '../places/place-columns.css'
import { DriverFeatures } from './driver-features'

export interface SensorRow {
  id: string
  name: string
  sensor: SensorDevice
}

export const toSensorRow = (sensor: SensorDevice): SensorRow => ({ id: sensor.id, name: sensor.name, sensor })

export const getSensorColumns = (): TableColumn<SensorRow>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item: { sensor } }) => (
      <span className={cells.lines}>
        <bdi className={cells.name}>{readableName(sensor.name)}</bdi>
        <bdi className={cells.note}>{sensor.identifier}</bdi>
      </span>
    ),
  },
  {
    name: 'resource',
    label: t('RESERVATIONS.SENSORS.PLACE', 'Place'),
    sortable: false,
    width: '1.9fr',
    template: ({ item: { sensor } }) => <Place {...sensor} />,
  },
  {
    name: 'features',
    label: t('RESERVATIONS.SENSORS.MEASURES', 'Measures'),
    sortable: false,
    width: 148,
    template: ({ item: { sensor } }) => <DriverFeatures driver={sensor.driver} />,
  },
  {
    name: 'driver',
    label: t('RESERVATIONS.SENSORS.DRIVER', 'Driver'),
    sortable: false,
    width: 132,
    cellClass: 'hide-column-xs',
    template: ({ item: { sensor } }) => (
      <bdi className={cells.fact}>{sensor.driver?.name ?? t('RESERVATIONS.SENSORS.NO_DRIVER', 'No driver')}</bdi>
    ),
  },
  {
    name: 'lastEvent',
    label: t('RESERVATIONS.SENSORS.LAST_EVENT', 'Last event'),
    width: 112,
    template: ({ item: { sensor } }) => writeLastEvent(sensor),
  },
]

/** Its place, or where it is as long as it belongs to none. */
function Place({ resource, location }: SensorDevice) {
  if (!resource) return <bdi className={cells.fact}>{location?.name}</bdi>
  return (
    <span className={cells.lines}>
      <bdi className={cells.fact}>{readableName(resource.name)}</bdi>
      <bdi className={cells.note}>{listFacts([resource.floorName, resource.networkName ?? location?.name])}</bdi>
    </span>
  )
}

export const writeLastEvent = ({ lastEvent }: Pick<SensorDevice, 'lastEvent'>): string =>
  hasValidYear(lastEvent) ? timeago(lastEvent) : t('RESERVATIONS.SENSORS.NEVER', 'Never')

/** Servers write a date of the year 0 for what has never happened. */
const hasValidYear = (date = '') => new Date(date).getUTCFullYear() > 0
