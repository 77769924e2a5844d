import { networkService } from '~/data/locations/network-service'
import { readPlaces } from '~/data/reservations/places/place-saving'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { SensorDriver } from '~/data/sensors/sensor'
import { createKnownRecords } from '~/parts/records/known-records'
import { isEmpty } from '~/platform/guids'
import { readByIds } from '~/platform/requests/read-by-ids'
import { isNotFound } from '~/platform/requests/request-service'
import type { SensorCells } from './imported-sensors'

export type KnownToSensors = ReturnType<typeof createKnownToSensors>

/** What the rows of a workbook name by its id. */
export function createKnownToSensors() {
  const locations = createKnownRecords(readLocations)
  const places = createKnownRecords(readPlaces)
  const drivers = createKnownRecords(readDrivers)
  return {
    locations,
    places,
    drivers,
    /** Answers whether all could be looked up. */
    async resolve(rows: readonly SensorCells[]): Promise<boolean> {
      const idsOf = (column: 'locationId' | 'resourceId' | 'driverId') =>
        rows.map(({ [column]: id }) => (isEmpty(id) ? undefined : id))
      const answers = await Promise.all([
        locations.resolve(idsOf('locationId')),
        places.resolve(idsOf('resourceId')),
        drivers.resolve(idsOf('driverId')),
      ])
      return answers.every(Boolean)
    },
  }
}

const readLocations = (ids: readonly string[]) => readByIds(ids, networkService.getNetworks)

async function readDrivers(ids: readonly string[]): Promise<SensorDriver[]> {
  const find = (id: string) =>
    reservationIotApiService.sensors.getIotSensorDriver(id).catch((failure: unknown) => {
      if (isNotFound(failure)) return undefined
      throw failure
    })
  return (await Promise.all(ids.map(find))).filter((driver) => driver !== undefined)
}
