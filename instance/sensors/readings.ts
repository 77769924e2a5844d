import type { SensorReadings } from '~/data/reservations/places/resource'
import { SensorEnums } from '~/platform/enums/sensor-enums'
import { day } from '../core/clocks'
import type { Data } from '../core/data'
import { derive, groupBy } from '../core/derive'
import { numberOf } from '../core/ids'

const { Type } = SensorEnums

/** What a reading of this name says about a place, if anything: drivers have names of their own. */
export const typeOfReading = (name: string): keyof typeof Type | undefined =>
  ({ temperature: 'Temperature', light: 'Light', sound: 'Noise', 'air-quality': 'AirQuality' } as const)[name]

/**
 * What the sensors at a place measure now: what was reported last, the newest first. The others drift a little through the
 * day, each in its own way.
 */
export function readingsAt(placeId: string, data: Data): SensorReadings | undefined {
  const sensors = sensorsByPlace(data).get(placeId)
  if (!sensors) return undefined
  const read = (type: keyof typeof Type) =>
    sensors.flatMap(({ id, usual = {}, reported = {} }) => {
      if (reported[type] !== undefined) return { type: Type[type], reading: reported[type] }
      const noon = usual[type]
      if (noon === undefined) return []
      const drift = Math.sin((Date.now() / day) * 2 * Math.PI + numberOf(id, 6))
      return { type: Type[type], reading: Math.round(noon * (1 + 0.03 * drift) * 10) / 10 }
    })
  return {
    temperature: read('Temperature'),
    airQuality: read('AirQuality'),
    light: read('Light'),
    noise: read('Noise'),
  }
}

/** Nothing where nobody measures. */
export const temperatureAt = (placeId: string, data: Data): number | undefined =>
  readingsAt(placeId, data)?.temperature?.[0]?.reading

export function lightStateAt(placeId: string, data: Data): string | undefined {
  const lux = readingsAt(placeId, data)?.light?.[0]?.reading
  return lux === undefined ? undefined : lightStates.find(({ upTo }) => lux < upTo)?.name
}

const lightStates = [
  { name: 'Dark', upTo: 50 },
  { name: 'Dim', upTo: 200 },
  { name: 'Good', upTo: 800 },
  { name: 'Bright', upTo: Infinity },
]

const sensorsByPlace = derive(['sensorDevices'], ({ sensorDevices }) =>
  groupBy(
    sensorDevices.all().toSorted((one, other) => (other.lastEvent ?? '').localeCompare(one.lastEvent ?? '')),
    ({ parentId }) => (parentId ? [parentId] : []),
  ),
)
