import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { findResource, type Resource } from '../places/resource'
import { resourcesFor, showResource } from '../places/resources'
import { choiceOfPlaces, inHierarchy } from '../places/search'
import { searchPlaces } from './search'

const { Building } = ReservationEnums.ResourceType

export const resourceOperations: Operations = {
  'GET /resources': (call) => pageOfResources(resourcesFor(call), call),
  'POST /resources/search': (call) => pageOfResources(resourcesFor(call), call),
  'GET /resources/:id': (call) => showResource(findAny(call), call),
  'GET /networks/:id': (call) => showResource(findAny(call), call),
  'GET /users/me/buildings': (call) =>
    pageOfResources(
      resourcesFor(call).filter(({ type }) => type === Building),
      call,
    ),

  'GET /resources/reservable': (call) => searchPlaces(call),
  'POST /resources/reservable': (call) => searchPlaces(call),
}

export function pageOfResources(resources: Resource[], call: Call) {
  const isByHierarchy = call.query.sort?.toLowerCase() === 'locationnamehierarchy'
  return pageOf(isByHierarchy ? inHierarchy(resources, call.data) : resources, call, choiceOfPlaces(call), (resource) =>
    showResource(resource, call),
  )
}

export function findAny({ data, me, params }: Call): Resource {
  const resource = findResource(params.id, data)
  if (!resource || !isOfSameAccount(resource, me)) throw new Refusal(404)
  return resource
}
