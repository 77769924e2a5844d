import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { resourceClient } from './resource-client'
import { announcingResources } from './resource-events'
import { resourceMapper } from './resource-mapper'
import type { Resource, ServerResource } from './resource'

const { ResourceCreate, ResourceUpdate, ResourceDelete } = ConsoleEventEnums.Resources

/** Only what is to be another. Null empties a field. */
export type ResourceChange = { [Field in keyof ServerResource]?: ServerResource[Field] | null }

type ChangedResource = Omit<ResourceChange, 'id'> & { id: string }

/** A row of a workbook. Only here the kind within the type is written so. */
export interface UpsertedResource extends Omit<ResourceChange, 'subType' | 'id'> {
  id?: string
  subtype?: string
}

/** Whether the signed-in person may care for a place's bookings. */
export interface ManagementPermission {
  resourceId: string
  isManagementAllowed?: boolean
}

/** Where the code at a place leads. */
export interface ResourceLink {
  resourceId: string
  linkUrl: string
}

/** What administrators do with places. All screens that show some hear of it: see `resource-events.ts`. */
export const resourceAdministrationClient = {
  /** Made once, even when its answer is lost and people try again. */
  createResource: (resource: ResourceChange): Task<Resource | null> =>
    createOnePlace(resource).map((place) => announcingResources(ResourceCreate, place ? [place.id] : [])(place)),
  updateResource: (resource: ChangedResource): Task<Resource | null> =>
    sendOnce<ServerResource>({
      url: address`${base()}/resources/${resource.id}`,
      method: 'PATCH',
      data: resource,
    })
      .map(ifFilled(resourceMapper.mapResource))
      .map(announcingResources(ResourceUpdate, [resource.id])),
  deleteResource: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/resources/${id}`, method: 'DELETE' }), () =>
      resourceClient.getResource(id),
    ).map(announcingResources(ResourceDelete, [id])),

  /** The place that stands for a location. */
  patchNetworkResource: (networkId: string, model: ResourceChange): Task<Resource | null> =>
    sendOnce<ServerResource>({ url: address`${base()}/networks/${networkId}`, method: 'PATCH', data: model })
      .map(ifFilled(resourceMapper.mapResource))
      .map(announcingResources(ResourceUpdate, [networkId])),

  updateResources: (resources: readonly ChangedResource[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources`, method: 'PATCH', data: resources }).map(
      announcingResources(ResourceUpdate, idsOf(resources)),
    ),
  /** Those without an id are new. */
  upsertResources: (resources: readonly UpsertedResource[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources`, method: 'PUT', data: resources }).map(
      announcingResources(ResourceUpdate, idsOf(resources)),
    ),
  /** @deprecated Use `deleteResource` for each, which finds out what became of a lost answer. */
  deleteResources: (ids: readonly string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/resources/delete`, method: 'POST', data: ids }).map(
      announcingResources(ResourceDelete, ids),
    ),

  /** The links behind the codes on the doors. New ones make the old codes useless. */
  createResourceQRCodeLinks: (resourceIds: readonly string[], isRegenerate = false): Task<ResourceLink[]> =>
    sendOnce({
      url: address`${base()}/resources/links/batch`,
      method: 'POST',
      data: { resourceIds, ...(isRegenerate && { isRegenerate }) },
    }),
  /** Begins to put right what is wrong with a building's bookings. */
  cleanupResourceEvents: (resourceId: string): Task<true> =>
    sendOnce({ url: address`${base()}/resources/${resourceId}/events/cleanup`, method: 'POST' }).map(() => true),
  getMyResourceManagementPermission: (criteria?: Criteria): Task<ListPage<ManagementPermission>> =>
    readPage<ManagementPermission>(address`${base()}/resources/me/permissions`, criteria),
}

const createOnePlace = createOnce(
  (resource: ResourceChange) =>
    sendOnce<ServerResource>({ url: address`${base()}/resources`, method: 'POST', data: resource }).map(
      ifFilled(resourceMapper.mapResource),
    ),
  async ({ name, networkId }, isNew) => {
    const filters = { networkid: networkId, includesubnetworks: true }
    const criteria = criteriaHelper.createCriteria({ limit: 20, sortBy: '-updatedAt', keywords: name, filters })
    const { items } = await resourceClient.getResources(criteria, true)
    return items.find((place) => place.name === name && isNew(place))
  },
)

const idsOf = (resources: readonly { id?: string }[]) => resources.flatMap(({ id }) => id ?? [])

const base = configurationService.getReservationUrl
