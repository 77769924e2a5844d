/*
 * Reports how displays are doing, as counts for each location or one by one. Both ways first
 * narrow the locations within reach by the query and then gather the devices that lie directly at
 * them, so depth is decided in locationsFor alone.
 */
import type { StatusCounts } from '~/data/devices/device-status'
import type { Call } from '../core/service'
import type { Location } from '../locations/location'
import { reachedLocations, withLocationsAbove } from '../locations/location-tree'
import type { Device } from './device'

interface LocationStatus {
  id: string
  name: string
  totalDevices: number
  statuses: StatusCounts
  /**
   * The time of the answer, not of the last change of a status.
   */
  updatedDate: string
  /** How many locations the numbers add up. */
  locationCount: number
}

/** How the devices of each location are doing. "isaggregated" adds them up for the location that is asked about. */
export function locationStatuses(call: Call): LocationStatus[] {
  const { networkid, locationid = networkid, isaggregated } = call.query
  const locations = locationsFor(call)
  const asked = locations.find(({ id }) => id === locationid)
  // Adding up needs the asked location in the list; otherwise each location is counted by itself.
  // One with three below it gives a single entry under its own name, with a locationCount of 4,
  // provided that the request includes those below.
  return isaggregated === 'true' && asked
    ? [statusOf(asked, locations, call)]
    : locations.map((location) => statusOf(location, [location], call))
}

export const deviceStatuses = (call: Call): { location: Location; device: Device }[] =>
  locationsFor(call).flatMap((location) => devicesIn([location], call).map((device) => ({ location, device })))

/** The location that is asked about, or all, and those below it when the request says so. */
function locationsFor({ data, me, query }: Call): Location[] {
  // Requests may name the location either way; locationid wins when both are there.
  const { networkid, locationid = networkid, isincludesubnetwork, isincludesublocation } = query
  const isDeep = [isincludesubnetwork, isincludesublocation].includes('true')
  return reachedLocations(me, data).filter(
    ({ id }) => !locationid || id === locationid || (isDeep && withLocationsAbove(id, data).includes(locationid)),
  )
}

function statusOf({ id, name }: Location, locations: Location[], call: Call): LocationStatus {
  const devices = devicesIn(locations, call)
  // A status outside the four below would count in totalDevices only.
  const count = (wanted: Device['status']) => devices.filter(({ status }) => status === wanted).length
  return {
    id,
    name,
    totalDevices: devices.length,
    statuses: {
      online: count('Online'),
      offline: count('Offline'),
      lostCommunication: count('LostCommunication'),
      failed: count('Failed'),
    },
    updatedDate: new Date().toISOString(),
    locationCount: locations.length,
  }
}

const devicesIn = (locations: Location[], { data }: Call): Device[] =>
  data.devices.all().filter(({ networkId }) => locations.some(({ id }) => id === networkId))
