/*
 * Merges devices, device groups and locations into one list of entries and has pageOf cut it into
 * pages. One test, isHere, places all three kinds by their location. The mode narrows devices
 * only, which is why the page itself lets publishMode pass.
 */
import type { ServerDeviceDirectoryItem } from '~/data/locations/device-directory'
import { pageOf } from '../core/lists'
import type { Call } from '../core/service'
import { reachedLocations, reachesLocation, withLocationsAbove } from '../locations/location-tree'
import { describeLocation } from '../locations/locations'
import { isOfMode, showDevice, showDeviceGroup } from './devices'

/** Devices, their groups and locations side by side: what lies at a location, or also below it. */
export const deviceDirectoryPage = (call: Call) =>
  pageOf(entriesFor(call), call, { filters: { publishMode: () => true } })

function entriesFor(call: Call): ServerDeviceDirectoryItem[] {
  const { data, me, query } = call
  const { networkid: locationId = '', publishmode: mode } = query
  // When asked, each entry also carries its full shown record, under device, deviceGroup or
  // network.
  const isAsked = query.includesourceobject === 'true'
  // Reach is tested at the location of each entry, not just at the one that is asked about.
  const isHere = (id: string) =>
    reachesLocation(me, id, data) &&
    (query.includesubnetworks === 'true' ? withLocationsAbove(id, data).includes(locationId) : id === locationId)

  const devices = data.devices.all().filter((device) => isHere(device.networkId) && (!mode || isOfMode(device, mode)))
  const groups = data.deviceGroups.all().filter(({ networkId }) => isHere(networkId))
  // Direct children are listed even without includesubnetworks, so that clients can step down one
  // level at a time.
  const locations = reachedLocations(me, data).filter(({ id, parentId }) => isHere(id) || parentId === locationId)
  return [
    ...devices.map((device) => ({
      id: device.id,
      name: device.name,
      type: 'Device',
      deviceType: device.type,
      updatedAt: device.updatedAt,
      ...(isAsked && { device: showDevice(device, call) }),
    })),
    ...groups.map((group) => {
      const shown = showDeviceGroup(group, call)
      const { id, name, deviceCount, updatedAt } = shown
      return { id, name, type: 'DeviceGroup', deviceCount, updatedAt, ...(isAsked && { deviceGroup: shown }) }
    }),
    ...locations.map((location) => {
      const shown = describeLocation(location, call)
      // The default replaces undefined only; the ?? below does the same for null.
      const { id, name, deviceCount = 0, deviceGroupCount = 0, updatedAt } = shown
      const counts = { deviceCount: deviceCount ?? 0, deviceGroupCount: deviceGroupCount ?? 0 }
      return { id, name, type: 'Network', ...counts, updatedAt, ...(isAsked && { network: shown }) }
    }),
  ]
}
