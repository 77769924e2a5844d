import type { Device, DeviceGroup, ServerDeviceGroup } from '~/data/devices/device'
import { deviceMapper } from '~/data/devices/device-mapper'
import { ifFilled } from '~/platform/records'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendForResult, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { sessionService } from '~/platform/session/session-service'
import type { DeviceDirectoryItem } from './device-directory'
import type { Network, ServerNetwork } from './network'
import { networkMapper } from './network-mapper'
import type { NetworkProperties, ServerNetworkProperty } from './network-properties'
import type { NetworkDeviceStatus, NetworkStatus, NetworkSummary } from './network-totals'

/** What a location is made with. Without `parentId` it stands at the top. */
export type NewNetwork = Pick<Network, 'name' | 'type' | 'parentId'> & Partial<Network>

interface PropertiesPage extends Omit<ListPage<never>, 'items'> {
  properties: NetworkProperties
}

/**
 * The locations that people can reach, and what belongs to them. "The current location" is the one in which the
 * signed-in person works at the moment. Filters that include all below a location go by several names here.
 */
export const networkService = {
  createNetwork: (network: NewNetwork): Task<Network> =>
    sendHttpRequest<ServerNetwork>({ url: address`${base()}`, method: 'POST', data: network }).map(
      networkMapper.mapNetwork,
    ),

  /** Replaces all that can be set. Answers what the server says, which isn't a `Network`. */
  updateNetwork: (network: Network): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/${network.id}`, method: 'PUT', data: network }),

  /** What still belongs to the location moves to the other one. */
  deleteNetwork: (networkId: string, relocateNetworkId?: string): Task<true> =>
    sendHttpRequest({
      url: withQuery(
        address`${base()}/${networkId}`,
        criteriaHelper.createQueryParamsURL(relocateNetworkId ? { relocateNetworkId } : {}),
      ),
      method: 'DELETE',
    }).map(() => true as const),

  /** With all below it, and with the numbers of devices, when the flags say so. */
  getNetwork: (id: string, includeSubnetworks = false, includeDeviceInfo = false): Task<Network | null> =>
    sendHttpRequest<ServerNetwork>({
      url: withQuery(
        address`${base()}/${id}`,
        criteriaHelper.createQueryParamsURL({
          sort: 'name',
          ...(includeSubnetworks && { includesubnetworks: true }),
          ...(includeDeviceInfo && { includedeviceinfo: true }),
        }),
      ),
    }).map(ifFilled(networkMapper.mapNetwork)),

  getNetworkSummary: (id: string): Task<NetworkSummary | null> =>
    sendHttpRequest<NetworkSummary>({ url: address`${base()}/${id}/summary` }).map(ifFilled((summary) => summary)),

  /** Those that the signed-in person may choose as the place where they work. */
  getHomeLocationsMe: (criteria?: Criteria): Task<ListPage<Network>> =>
    readPage(address`${base()}/me`, criteria, networkMapper.mapNetwork),

  /**
   * The top ones, with all below them nested, though `size` counts them all. Flat when the criteria have keywords or
   * filter by "ids" or "parentids".
   */
  getNetworks: (criteria?: Criteria): Task<ListPage<Network>> =>
    readPage(address`${base()}`, criteria, networkMapper.mapNetwork),

  /** Of the current location, unless another is given. "flatten" and "traversesubnetworks" list all below it. */
  getSubnetworks: (networkId?: string, criteria?: Criteria): Task<ListPage<Network>> =>
    readPage(address`${base()}/${networkId || currentId()}/subnetworks`, criteria, networkMapper.mapNetwork),

  /** The id of the channel that people operate by touch there. */
  getNetworkInteractiveChannel: (id: string): Task<string | null> =>
    sendHttpRequest<{ id?: string } | ''>({ url: address`${base()}/${id}/interactivechannel` }).map(
      (channel) => (channel && channel.id) || null,
    ),

  getProperties: (id: string, criteria?: Criteria): Task<PropertiesPage> =>
    readPage<ServerNetworkProperty>(address`${base()}/${id}/properties`, criteria).map(({ items, ...page }) => ({
      ...page,
      properties: networkMapper.mapProperties(items),
    })),

  updateProperties: (networkId: string, properties: readonly ServerNetworkProperty[]): Task<unknown> =>
    sendForResult({ url: address`${base()}/${networkId}/properties`, method: 'PUT', data: { properties } }),

  /** Resolves with false when the server hasn't removed it. */
  deleteProperty: (networkId: string, key: string): Task<boolean> =>
    sendHttpRequest({ url: address`${base()}/${networkId}/properties?key=${key}`, method: 'DELETE' }).map(
      (answer) => String(answer) === 'true',
    ),

  getDeviceGroup: (id: string): Task<DeviceGroup | null> =>
    sendHttpRequest<ServerDeviceGroup>({ url: address`${base()}/devicegroups/${id}` }).map(
      ifFilled(deviceMapper.mapDeviceGroup),
    ),

  /** Of the current location, unless another is given. With the filter "flatten" as false they come nested. */
  getDeviceGroups: (networkId?: string, criteria?: Criteria): Task<ListPage<DeviceGroup>> =>
    readPage(address`${base()}/${networkId || currentId()}/devicegroups`, criteria, deviceMapper.mapDeviceGroup),

  /** Filter by "networkid", and by "includesubnetwork" for what lies below it too. */
  getDevices: (criteria?: Criteria): Task<ListPage<Device>> =>
    readPage(address`${base()}/devices`, criteria, deviceMapper.mapDevice),

  /**
   * Devices, their groups and locations in one list, at the current location unless another is given. A "networkid" among
   * the filters doesn't count.
   */
  getDeviceDirectories: (criteria?: Criteria, networkId?: string): Task<ListPage<DeviceDirectoryItem>> =>
    readPage(
      address`${base()}/directories`,
      criteriaHelper.withFilters(criteria, { networkid: networkId || currentId() }),
      networkMapper.mapDeviceDirectory,
    ),

  getDeviceTags: (networkId: string, criteria?: Criteria): Task<ListPage<string>> =>
    readPage<string>(address`${base()}/${networkId}/devicetags`, criteria),

  /** "isaggregated" and "isincludesubnetwork" give one record that adds up a location and all below it. */
  getNetworkStatus: (criteria?: Criteria): Task<ListPage<NetworkStatus>> =>
    readPage(address`${base()}/networkstatuses`, criteria, networkMapper.mapNetworkStatus),

  getDeviceStatus: (criteria?: Criteria): Task<ListPage<NetworkDeviceStatus>> =>
    readPage<NetworkDeviceStatus>(address`${base()}/devicestatuses`, criteria),
}

const base = configurationService.getNetworkBaseUrl
const currentId = () => sessionService.getUserSession().currentNetworkId ?? ''
