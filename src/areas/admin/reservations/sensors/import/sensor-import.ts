import { observable, runInAction } from 'mobx'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { NewSensorDevice, SensorDevice } from '~/data/sensors/sensor'
import { bareId, isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { type ImportedSensor, type ImportedSensors, importSensors, readSensorCells } from './imported-sensors'
import { createKnownToSensors, type KnownToSensors } from './known-to-sensors'

export type SensorImport = ReturnType<typeof createSensorImport>

/** Reads a workbook, and registers its sensors. Those that name no location go to the given one. */
export function createSensorImport(locationId: string) {
  const known = createKnownToSensors()
  const state = observable(
    {
      sensors: undefined as ImportedSensors | undefined,
      /** So many times, ids are being looked up. */
      lookUps: 0,
      hasLookUpFailed: false,
      /** People have typed something that the workbook doesn't have. */
      isCorrected: false,
      isRunning: false,
      /** How many are registered so far. */
      storedCount: 0,
    },
    {},
    { deep: false },
  )
  const set = (changes: Partial<typeof state>) => runInAction(() => void Object.assign(state, changes))
  let sheet: readonly ImportedSensor['values'][] = []

  async function lookUp(rows: readonly ImportedSensor['values'][]): Promise<boolean> {
    set({ lookUps: state.lookUps + 1 })
    const isComplete = await known.resolve([{ locationId }, ...rows])
    set({ lookUps: state.lookUps - 1, hasLookUpFailed: !isComplete })
    return isComplete
  }
  async function showSheet(): Promise<void> {
    const shown = sheet
    // Without it, nobody knows which columns have to be corrected.
    if (shown.length === 0 || !(await lookUp(shown)) || shown !== sheet) return
    const sensors = importSensors(shown, known)
    const correct: ImportedSensors['correct'] = (row, key, value) => {
      sensors.correct(row, key, value)
      set({ isCorrected: true })
      if (key.endsWith('Id')) void lookUp([row.values])
    }
    set({ sensors: { ...sensors, correct } })
  }

  const locationOf = ({ values }: ImportedSensor) =>
    isEmpty(values.locationId) ? locationId : bareId(values.locationId ?? '')
  return {
    state,
    known,
    locationOf,
    onFileReadComplete(rows: readonly Record<string, unknown>[]): Promise<void> {
      sheet = rows.map(readSensorCells)
      set({ sensors: undefined, hasLookUpFailed: false, isCorrected: false, storedCount: 0 })
      return showSheet()
    },
    lookUpAgain: () => (state.sensors ? lookUp(state.sensors.list.rows.map(({ values }) => values)) : showSheet()),
    isReady: (): boolean => {
      const { rows = [], faultyRows = [] } = state.sensors?.list ?? {}
      return rows.length > 0 && faultyRows.length === 0 && state.lookUps === 0 && !state.hasLookUpFailed
    },
    /** Answers how many are stored. The others stay in the list, and are the only ones that the next try sends. */
    async run(): Promise<number> {
      const { sensors } = state
      if (!sensors) return 0
      const { rows } = sensors.list
      set({ isRunning: true })
      try {
        const sensorDevices = rows.map((row) => toSensor(row, known, locationOf(row)))
        const { result = [] } = await reservationIotApiService.sensors.batchCreateIotSensorDevice({ sensorDevices })
        const stored = findStored(rows, sensorDevices, result)
        runInAction(() => {
          stored.forEach(sensors.remove)
          sensors.list.rows.forEach((row) => change(row, { details: { ...row.details, isLeftOut: true } }))
        })
        set({ storedCount: state.storedCount + stored.length })
        return stored.length
      } finally {
        set({ isRunning: false })
      }
    },
  }
}

function toSensor({ values }: ImportedSensor, known: KnownToSensors, locationId: string): NewSensorDevice {
  const { name = '', identifier = '', description, serialNumber, manufacturer, model, driverId = '' } = values
  const place = isEmpty(values.resourceId) ? undefined : known.places.find(values.resourceId)
  return {
    name,
    identifier,
    driverId: bareId(driverId),
    locationId,
    ...(description && { description }),
    ...(serialNumber && { serialNumber }),
    ...(manufacturer && { manufacturer }),
    ...(model && { model }),
    ...(place && { parentId: place.id, parentType: place.type }),
  }
}

/** Two rows may be about the same sensor. It is stored once, for the first of them. */
function findStored(
  rows: readonly ImportedSensor[],
  sent: readonly NewSensorDevice[],
  result: readonly SensorDevice[],
): ImportedSensor[] {
  const keyOf = ({ identifier, driverId }: Pick<NewSensorDevice, 'identifier' | 'driverId'>) =>
    `${identifier} ${bareId(driverId)}`
  const stored = new Set(result.map(keyOf))
  return rows.filter((_, index) => {
    const sensor = sent[index]
    return sensor !== undefined && stored.delete(keyOf(sensor))
  })
}
