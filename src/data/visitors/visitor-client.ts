/*
 * Sends requests about visitors, hosts and gatekeepers to the visitors service and turns what
 * comes back into the program's own types. Lists go through `readPage` or `searchPage`, single
 * records through `sendOnce` and a mapper, while deletes hand on the answer as it is. Creating and
 * changing share `saveVisitor` and `saveGatekeeper`, whose callers choose the method and the
 * address. The two questions about one person's rights both rest on `findGrants`, which in turn
 * uses `getGatekeepers`.
 */
import { ifFilled } from '~/platform/records'
import { address, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { ServerVisitor, Visitor, VisitorChange, VisitorsHost } from './visitor'
import type { Gatekeeper, ServerGatekeeper } from './visitor-settings'
import { visitorsMapper } from './visitors-mapper'

/**
 * Targets need no more than an id here, unlike those of a `Gatekeeper`, which may carry the user
 * or group itself.
 */
type GatekeeperChange = Partial<Pick<ServerGatekeeper, 'locationId' | 'permissions'>> & {
  targets?: { id: string; type?: string }[]
}

/**
 * Taken off their object, so these functions run without a `this`.
 */
const { mapGatekeeper, mapHost, mapVisitor } = visitorsMapper

/** Visitors as people, and who receives them. */
export const visitorClient = {
  getVisitor: (visitorId: string): Task<Visitor | null> =>
    sendOnce<ServerVisitor>({ url: address`${base()}/visitors/${visitorId}` }).map(ifFilled(mapVisitor)),
  /** The signed-in person's own directory. */
  getVisitors: (criteria?: Criteria): Task<ListPage<Visitor>> =>
    readPage(address`${base()}/visitors`, criteria, mapVisitor),
  /** Also finds, by their addresses, whom others have invited. */
  searchVisitors: (list: { emails: string[] }): Task<ListPage<Visitor>> =>
    searchPage(address`${base()}/visitors/search`, list, mapVisitor),
  /** Refused with 409 when somebody has the same address. */
  createVisitor: (visitor: VisitorChange): Task<Visitor | null> =>
    saveVisitor('POST', address`${base()}/visitors`, visitor),
  /** @deprecated Use `patchVisitor`: this empties what isn’t sent. */
  updateVisitor: (visitor: VisitorChange & { id: string }): Task<Visitor | null> =>
    saveVisitor('PUT', address`${base()}/visitors/${visitor.id}`, visitor),
  // The id serves for the address and also stays in the body, since the whole argument is sent.
  patchVisitor: (visitor: VisitorChange & { id: string }): Task<Visitor | null> =>
    saveVisitor('PATCH', address`${base()}/visitors/${visitor.id}`, visitor),
  deleteVisitor: (id: string): Task<unknown> => sendOnce({ url: address`${base()}/visitors/${id}`, method: 'DELETE' }),
  // The parameter's name is also the key in the body, so renaming it changes the request.
  deleteVisitors: (visitorIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/visitors/delete`, method: 'POST', data: { visitorIds } }),

  /** Who may receive visitors at a place. */
  getHosts: (resourceId: string, criteria?: Criteria): Task<ListPage<VisitorsHost>> =>
    readPage(address`${base()}/resources/${resourceId}/hosts`, criteria, mapHost),

  /** Whether somebody cares for other hosts' visitors anywhere. Rejects without a person. */
  isGatekeeper: (userId: string | undefined): Promise<boolean> =>
    userId ? findGrants(userId).map(({ items }) => items.length > 0) : Promise.reject(new Error('Who?')),
  getGatekeepers: (criteria?: Criteria): Task<ListPage<Gatekeeper>> =>
    readPage(address`${base()}/userpermissions`, criteria, mapGatekeeper),
  // No person and no grant both give an empty list, where `isGatekeeper` rejects without a person.
  // Being `async` makes one promise of either the task or the plain array.
  getGatekeeperPermissions: async (userId: string | undefined): Promise<string[]> =>
    userId ? findGrants(userId).map(({ items: [grant] }) => grant?.permissions ?? []) : [],
  createGatekeeper: (gatekeeper: GatekeeperChange): Task<Gatekeeper | null> =>
    saveGatekeeper('POST', address`${base()}/userpermissions`, gatekeeper),
  patchGatekeeper: (id: string, gatekeeper: GatekeeperChange): Task<Gatekeeper | null> =>
    saveGatekeeper('PATCH', address`${base()}/userpermissions/${id}`, gatekeeper),
  deleteGatekeeper: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/userpermissions/${id}`, method: 'DELETE' }),
  deleteGatekeepers: (userPermissionIds: string[]): Task<unknown> =>
    sendOnce({ url: address`${base()}/userpermissions/batchdelete`, method: 'POST', data: { userPermissionIds } }),
}

/**
 * One grant is enough to tell whether there is any, so no more are asked for.
 */
const findGrants = (userId: string) =>
  visitorClient.getGatekeepers(criteriaHelper.withFilters({ limit: 1 }, { targetIds: userId }))

const saveVisitor = (method: 'POST' | 'PUT' | 'PATCH', url: Address, data: VisitorChange) =>
  sendOnce<ServerVisitor>({ url, method, data }).map(ifFilled(mapVisitor))

const saveGatekeeper = (method: 'POST' | 'PATCH', url: Address, data: GatekeeperChange) =>
  sendOnce<ServerGatekeeper>({ url, method, data }).map(ifFilled(mapGatekeeper))

/**
 * The function, not its result: the URL is asked for at each request. As a `const` down here it
 * can't be called before the module has loaded.
 */
const base = configurationService.getVisitorsUrl
