import type { Resource } from '~/data/reservations/places/resource'
import type { SensorDevice, SensorDeviceChange } from '~/data/sensors/sensor'
import { findChangedFields } from '~/platform/changes'
import { isEmpty } from '~/platform/guids'
import { findShared } from '~/platform/lists'

/** A sensor as people fill it in. */
export interface SensorDraft {
  name: string
  description: string
  manufacturer: string
  model: string
  serialNumber: string
  location: { id: string; name?: string } | null
  /** Where it measures. */
  place: { id: string; name?: string; type?: string } | null
}

export const newSensor = (locationId: string): SensorDraft => ({
  name: '',
  description: '',
  manufacturer: '',
  model: '',
  serialNumber: '',
  location: { id: locationId },
  place: null,
})

export function readSensor(sensor: Omit<Partial<SensorDevice>, 'driver'>): SensorDraft {
  const { name = '', description = '', manufacturer = '', model = '', serialNumber = '' } = sensor
  const { locationId, location, parentId, parentType, resource } = sensor
  return {
    name,
    description,
    manufacturer,
    model,
    serialNumber,
    location: locationId && !isEmpty(locationId) ? { id: locationId, name: location?.name } : null,
    place: parentId && !isEmpty(parentId) ? { id: parentId, name: resource?.name, type: parentType } : null,
  }
}

/** What they have in common. Everything else is empty. */
export function readSensors(sensors: readonly SensorDevice[]): SensorDraft {
  const [first] = sensors
  const share = (field: keyof SensorDevice) => findShared(sensors, (sensor) => sensor[field]) !== undefined
  const { description, manufacturer, model, locationId, location, parentId, parentType, resource } = first ?? {}
  return readSensor({
    ...(share('description') && { description }),
    ...(share('manufacturer') && { manufacturer }),
    ...(share('model') && { model }),
    ...(share('locationId') && { locationId, location }),
    ...(share('parentId') && share('parentType') && { parentId, parentType, resource }),
  })
}

/** A place lies in one location: whoever chooses another has left it behind. */
export const moveSensor = (draft: SensorDraft, location: SensorDraft['location']): SensorDraft =>
  location?.id === draft.location?.id ? draft : { ...draft, location, place: null }

/** The sensor is where its place is. */
export const placeSensor = (draft: SensorDraft, place: Resource | null): SensorDraft => {
  if (!place) return { ...draft, place }
  const { id, name, type, networkId, networkName } = place
  return {
    ...draft,
    place: { id, name, type },
    location: networkId ? { id: networkId, name: networkName } : draft.location,
  }
}

/** Only what is new. Without a place, it stops reporting for the one before. */
export const findSensorChange = (before: SensorDraft, after: SensorDraft): SensorDeviceChange =>
  findChangedFields(toChange(before), toChange(after), ['parentId', 'parentType'])

const toChange = ({ location, place, ...texts }: SensorDraft): SensorDeviceChange => ({
  ...Object.fromEntries(Object.entries(texts).map(([field, text]) => [field, text.trim() || null])),
  locationId: location?.id ?? null,
  parentId: place?.id ?? null,
  parentType: place?.type ?? null,
})

/** The same for many. What is empty stays as each of them has it, but nobody takes its old place along to a new location. */
export function findBatchChanges(
  sensors: readonly SensorDevice[],
  after: SensorDraft,
): (SensorDeviceChange & Pick<SensorDevice, 'id'>)[] {
  const change = findSensorChange(readSensors(sensors), after)
  const filled = Object.fromEntries(Object.entries(change).filter(([, value]) => value !== null))
  if (Object.keys(filled).length === 0) return []
  return sensors.map((sensor) => {
    const isMoving = filled.locationId !== undefined && filled.locationId !== sensor.locationId
    return { id: sensor.id, ...(isMoving && sensor.parentId && { parentId: null, parentType: null }), ...filled }
  })
}
