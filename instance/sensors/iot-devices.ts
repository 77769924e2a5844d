import type { DeviceFeature, DeviceRegistration, IotDevice as ShownDevice } from '~/data/sensors/sensor'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { type Call, type Operations, withBody } from '../core/service'
import { newRecord } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { findResource } from '../places/resource'
import type { IotDevice } from './sensor-device'

/** Where it is, or, as long as it belongs to no place, where it may be. */
const locationOf = ({ resourceId, policyLocationId = '' }: IotDevice, data: Data): string =>
  findResource(resourceId, data)?.locationId ?? policyLocationId

export const iotDevices = collection('iotDevices', {
  show,
  search: ['providerDeviceId'],
  filters: {
    locationIds: ({ locationId }, ids, { data, query }) =>
      (query.includesublocations === 'true' ? withLocationsAbove(locationId, data) : [locationId]).some((id) =>
        ids.includes(id),
      ),
    includeSubLocations: () => true,
  },
  maySee: (device, { me, data }) => administers(me, locationOf(device, data), data),
  mayChange: (device, { me, data }) => administers(me, locationOf(device, data), data),
  settable: ['resourceId', 'selectedFeatures'],
  faultsIn({ resourceId, policyLocationId = '' }, { data }): Record<string, string> {
    const place = findResource(resourceId, data)
    const isThere = !policyLocationId || withLocationsAbove(place?.locationId, data).includes(policyLocationId)
    if (place && !isThere) throw new Refusal(400, `${place.name} isn’t where this device may be.`)
    return {}
  },
  create: (_, { data, body }) => {
    const { resourceId, providerDeviceId, providerType, policyId, registrationCode } = body<DeviceRegistration>()
    const policy = data.registrationPolicies.find(policyId)
    if (!policy || !registrationCode) throw new Refusal(400, 'Its policy isn’t valid here.')
    if (!findResource(resourceId, data)) throw new Refusal(400, 'There is no such place.')
    if (data.iotDevices.all().some((one) => one.providerDeviceId === providerDeviceId)) {
      throw new Refusal(409, `${providerDeviceId} is registered already.`)
    }
    const policyLocationId = policy.networkId ?? undefined
    return { ...newRecord(), providerDeviceId, providerType, resourceId, policyLocationId }
  },
})

function show({ resourceId, ...device }: IotDevice, { data }: Call): ShownDevice & { locationId: string } {
  const place = findResource(resourceId, data)
  return {
    ...device,
    locationId: locationOf({ resourceId, ...device }, data),
    resource: place && {
      id: place.id,
      name: place.name,
      floorName: data.floors.find(place.floorId)?.name,
      networkName: data.locations.find(place.locationId)?.name,
    },
  }
}

export const iotDeviceOperations: Operations = {
  /** What the other company offers for it today. */
  'GET /devices/features': ({ query }): DeviceFeature[] => {
    const features = query.providertype === 'vision' ? ['Occupancy', 'People count'] : ['Light', 'Blinds', 'Heating']
    return features.map((label) => ({ label, providerReference: label.toLowerCase().replaceAll(' ', '-') }))
  },
  'POST /devices/delete': (call) =>
    iotDevices.operations['DELETE /']?.(withBody(call, call.body<{ deviceIds: string[] }>().deviceIds)),
}
