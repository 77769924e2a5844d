import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { resourceMapper } from './resource-mapper'
import type { Resource, ServerResource } from './resource'

type ResourceChange = Partial<ServerResource>

/** Whether the signed-in person may care for a place's bookings. */
export interface ManagementPermission {
  resourceId: string
  isManagementAllowed?: boolean
}

/** What administrators do with places. */
export const resourceAdministrationClient = {
  createResource: (resource: ResourceChange): Task<Resource | null> =>
    sendOnce<ServerResource>({ url: address`${base()}/resources`, method: 'POST', data: resource }).map(
      ifFilled(resourceMapper.mapResource),
    ),
  updateResource: (resource: ResourceChange & { id: string }): Task<Resource | null> =>
    sendOnce<ServerResource>({
      url: address`${base()}/resources/${resource.id}`,
      method: 'PATCH',
      data: resource,
    }).map(ifFilled(resourceMapper.mapResource)),
  deleteResource: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources/${id}`, method: 'DELETE' }),

  updateResources: (resources: (ResourceChange & { id: string })[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources`, method: 'PATCH', data: resources }),
  /** Those without an id are new. */
  upsertResources: (resources: ResourceChange[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources`, method: 'PUT', data: resources }),
  deleteResources: (ids: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources/delete`, method: 'POST', data: ids }),

  /** The links behind the codes on the doors. New ones make the old codes useless. */
  createResourceQRCodeLinks: (resourceIds: string[], isRegenerate = false): Task<unknown> =>
    sendOnce({
      url: address`${base()}/resources/links/batch`,
      method: 'POST',
      data: { resourceIds, ...(isRegenerate && { isRegenerate }) },
    }),
  /** Begins to put right what is wrong with a building's bookings. */
  cleanupResourceEvents: (resourceId: string): Task<true> =>
    sendOnce({ url: address`${base()}/resources/${resourceId}/events/cleanup`, method: 'POST' }).map(() => true),
  getMyResourceManagementPermission: (criteria?: Criteria): Task<ListPage<ManagementPermission>> =>
    readPage(address`${base()}/resources/me/permissions`, criteria, (sent: ManagementPermission) => sent),
}

const base = configurationService.getReservationUrl
