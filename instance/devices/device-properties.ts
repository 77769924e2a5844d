import type { DeviceProperty, PropertyChange } from '~/data/devices/device-configuration'
import { pageOf } from '../core/lists'
import type { Data } from '../core/data'
import type { Call } from '../core/service'
import { withLocationsAbove } from '../locations/location-tree'
import type { Device } from './device'
import { findOwnDevice } from './devices'
import { findShownDevice } from './looking'

/** A device has properties of its own, and inherits those of its location and of all above it. */
export const devicePropertyOperations = {
  'GET /devices/:id/properties': (call: Call<'/:id'>) => {
    const properties = propertiesOf(findShownDevice(call.params.id, call), call.data)
    const { key } = call.query
    return key
      ? properties.find((property) => property.key === key)
      : pageOf(properties, call, {
          search: ['key', 'value'],
          filters: {
            origin: ({ origin }, [wanted = '']) =>
              (wanted.toLowerCase() === 'inherited') === (origin?.isOverridden === false),
          },
        })
  },
  'PUT /devices/:id/properties': (call: Call<'/:id'>) => changeProperties([call.params.id], call),
  'PUT /devices/properties': (call: Call) => changeProperties(call.body<{ deviceIds: string[] }>().deviceIds, call),
  'POST /devices/:id/properties/delete': (call: Call<'/:id'>) => {
    const { keys } = call.body<{ keys: string[] }>()
    const { id, properties } = findOwnDevice(call.params.id, call)
    call.data.devices.change(id, { properties: properties.filter(({ key }) => !keys.includes(key)) })
    return { result: true }
  },
}

function propertiesOf({ properties, networkId }: Device, data: Data): DeviceProperty[] {
  const inherited = withLocationsAbove(networkId, data)
    .map((id) => data.locations.get(id))
    .flatMap(({ id, name, properties: its = [] }) =>
      its.map(({ key, value }) => ({ key, value, origin: { id, name, type: 'Network', value, isOverridden: false } })),
    )
    // The nearest location counts.
    .filter(({ key }, index, all) => all.findIndex((other) => isSameKey(other.key, key)) === index)
  const own = properties.map((property) => {
    const origin = inherited.find(({ key }) => isSameKey(key, property.key))?.origin
    return { ...property, ...(origin && { origin: { ...origin, isOverridden: true } }) }
  })
  return [...own, ...inherited.filter(({ key }) => !own.some((property) => isSameKey(property.key, key)))]
}

/** "Volume" is "volume". */
const isSameKey = (one: string, other: string) => one.toLowerCase() === other.toLowerCase()

function changeProperties(deviceIds: string[], call: Call) {
  const { properties: changes, mode } = call.body<{ properties: PropertyChange[]; mode: 'Merge' | 'Overwrite' }>()
  const changed = changes.flatMap(({ key, originalKey = key }) => [key, originalKey])
  const devices = deviceIds.map((id) => findOwnDevice(id, call))
  for (const { id, properties } of devices) {
    const kept =
      mode === 'Overwrite' ? [] : properties.filter(({ key }) => !changed.some((other) => isSameKey(key, other)))
    const next = changes.map(({ key, value, disabled }) => ({ key, value, disabled }))
    call.data.devices.change(id, { properties: [...kept, ...next] })
  }
  return { result: true }
}
