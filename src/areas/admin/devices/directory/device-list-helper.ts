import type { Device } from '~/data/devices/device'
import { networkService } from '~/data/locations/network-service'
import { allLocationsId } from '~/parts/locations/arrange-networks'
import { isGuid } from '~/platform/guids'
import { type Criteria, criteriaHelper, type Filters } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'

/** Which displays a list is about: those of a group, or else of a location. */
export interface DevicePlace {
  /** Only an id counts: "all" and other words stand for no group. */
  groupId?: string | null
  /** "all" for the current location and all below it. Any other has only its own displays. */
  networkId: string
}

export interface DeviceCounts {
  all: number
  /** Those that need a look. */
  troubled: number
  online: number
  offline: number
}

/** What stands for "Needs a look". */
export const troubles = 'Failed,LostCommunication'

export const deviceListHelper = {
  getDevices: (criteria: Criteria, place: DevicePlace): Task<ListPage<Device>> =>
    networkService.getDevices(atPlace({ ...criteria, sortBy: criteria.sortBy ?? 'name' }, place)),

  getTotalDeviceCount: (place: DevicePlace, filters: Filters = {}): Task<number> =>
    networkService
      .getDevices(atPlace({ limit: 0, filters: criteriaHelper.createCriteria({ filters }).filters }, place))
      .map(({ size }) => size),

  /** The server adds up the displays of locations, but not those of groups. */
  async getDeviceCounts(place: DevicePlace): Promise<DeviceCounts> {
    if (!isGuid(place.groupId)) return countAtLocation(place.networkId)
    const [all, troubled, online, offline] = await Promise.all(
      [{}, { status: troubles }, { status: 'Online' }, { status: 'Offline' }].map((filters) =>
        deviceListHelper.getTotalDeviceCount(place, filters),
      ),
    )
    return { all: all ?? 0, troubled: troubled ?? 0, online: online ?? 0, offline: offline ?? 0 }
  },
}

/** Says it in filters. Whoever names displays by their ids wants them wherever they are. */
function atPlace(criteria: Criteria, { groupId, networkId }: DevicePlace): Criteria {
  if (isGuid(groupId)) return criteriaHelper.withFilters(criteria, { groupids: groupId?.toLowerCase() })
  if (criteria.filters?.some(({ key }) => key.toLowerCase() === 'deviceids')) return criteria
  return criteriaHelper.withFilters(
    criteria,
    networkId === allLocationsId
      ? { includesubnetwork: true, networkid: currentNetworkId() }
      : { networkid: networkId },
  )
}

async function countAtLocation(networkId: string): Promise<DeviceCounts> {
  const isAll = networkId === allLocationsId
  const { items } = await networkService.getNetworkStatus(
    criteriaHelper.createCriteria({
      filters: {
        networkid: isAll ? currentNetworkId() : networkId,
        ...(isAll && { isaggregated: true, isincludesubnetwork: true }),
      },
    }),
  )
  const { totalDevices = 0, statuses } = items[0] ?? {}
  const { online = 0, offline = 0, failed = 0, lostCommunication = 0 } = statuses ?? {}
  return { all: totalDevices, troubled: failed + lostCommunication, online, offline }
}

const currentNetworkId = () => sessionService.getUserSession().currentNetworkId
