import type { Call } from '../core/service'
import { isSingleChannel, type Device } from '../devices/device'
import type { Location } from './location'

/** What lies directly in a location, as far as clients hear of it everywhere. */
interface Contents {
  locations: Location[]
  devices: Device[]
  groupCount: number
}

/** Put together once for each request, since organisations have thousands of locations. */
const known = new WeakMap<Call, Map<string, Contents>>()

export function contentsOf(locationId: string, call: Call): Contents {
  const contents = known.get(call) ?? readContents(call)
  known.set(call, contents)
  return contents.get(locationId) ?? { locations: [], devices: [], groupCount: 0 }
}

function readContents({ data }: Call): Map<string, Contents> {
  const contents = new Map<string, Contents>()
  const at = (locationId: string) => {
    const found = contents.get(locationId) ?? { locations: [], devices: [], groupCount: 0 }
    contents.set(locationId, found)
    return found
  }
  for (const location of data.locations.all()) at(location.parentId ?? '').locations.push(location)
  for (const device of data.devices.all()) at(device.networkId).devices.push(device)
  for (const { networkId } of data.deviceGroups.all()) at(networkId).groupCount += 1
  return contents
}

/** The devices in all locations below it. */
export const devicesBelow = (locationId: string, call: Call): Device[] =>
  contentsOf(locationId, call).locations.flatMap(({ id }) => [
    ...contentsOf(id, call).devices,
    ...devicesBelow(id, call),
  ])

/** How many devices there are, and how many show one assigned channel or several published ones. */
export function countDevices(devices: Device[]) {
  const single = devices.filter(isSingleChannel).length
  return { all: devices.length, single, multi: devices.length - single }
}
