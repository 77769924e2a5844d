import type { Device } from '~/data/devices/device'
import { deviceMapper } from '~/data/devices/device-mapper'
import { address, withQuery } from '~/platform/requests/address'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { Network, ServerNetwork } from './network'
import { networkMapper } from './network-mapper'

/** The locations that people can reach, and what belongs to them. */
export const networkService = {
  /** With all below it when the flag says so. */
  getNetwork: (id: string, includeSubnetworks = false): Task<Network> =>
    sendHttpRequest<ServerNetwork>({
      url: withQuery(
        address`${base()}/${id}`,
        criteriaHelper.createQueryParamsURL({
          sort: 'name',
          ...(includeSubnetworks && { includesubnetworks: true }),
        }),
      ),
    }).map(mapNetwork),

  getNetworks: (criteria?: Criteria): Task<ListPage<Network>> => readPage(address`${base()}`, criteria, mapNetwork),

  /** Those that the signed-in person may choose as the place where they work. */
  getHomeLocationsMe: (criteria?: Criteria): Task<ListPage<Network>> =>
    readPage(address`${base()}/me`, criteria, mapNetwork),

  /** Filter by "networkid", and by "includesubnetwork" for what lies below it too. */
  getDevices: (criteria?: Criteria): Task<ListPage<Device>> =>
    readPage(address`${base()}/devices`, criteria, deviceMapper.mapDevice),
}

const base = configurationService.getNetworkBaseUrl

const mapNetwork = (sent: ServerNetwork): Network => networkMapper.mapNetwork(sent)
