/*
 * Creates, changes, removes and shows floors. Name and number sit on the floor record itself,
 * while what is drawn goes through readPlan and changePlan, where undefined as the layer means the
 * floor's own plan. After a change the floor is shown from its new record, through the same
 * showFloor that the collection uses.
 */
import type { FloorChange, ServerFloor } from '~/data/maps/floor'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { administers } from '../locations/location-tree'
import type { Floor } from '../places/floor'
import { changePlan, floorToChange, isVisible, layersFor, planOn, readPlan } from './plans'
import { removePlace, removeZone } from './removals'

export const floors = collection('floors', { show: showFloor })

export const floorOperations: Operations = {
  'POST /floors': (call) => {
    const { data, me } = call
    const { buildingId, name = '', ...sent } = call.body<FloorChange & { buildingId: string }>()
    if (!administers(me, data.locations.get(buildingId).id, data)) throw new Refusal(403)
    // Floors of other buildings count as 0, so they don't raise the number. A building with floors
    // 1 and 3 gets 4 next, as gaps aren't filled, and one without floors gets 1.
    const numbers = data.floors.all().map((floor) => (floor.locationId === buildingId ? floor.number : 0))
    const place = { locationId: buildingId, accountId: me.accountId }
    const { id } = data.floors.add({ ...newRecord(), name, number: Math.max(0, ...numbers) + 1, ...place })
    changePlan(id, undefined, readPlan(sent, call), data)
    return showFloor(data.floors.get(id), call)
  },
  /** Its name always comes along. Whatever else isn't sent stays as it is. */
  'PUT /floors/:id': (call) => {
    const { data } = call
    const { id, ...floor } = floorToChange(call.params.id, call)
    const { name, floorNumber = floor.number, ...sent } = call.body<FloorChange>()
    if (!name) throw new Refusal(400, 'A floor needs a name.')
    const plan = readPlan(sent, call)
    // Sending just a name or a number leaves an empty plan. It is skipped, because changePlan with
    // an empty change still gives the floor a plan.
    if (Object.keys(plan).length > 0) changePlan(id, undefined, plan, data)
    return showFloor(data.floors.change(id, { name, number: floorNumber }), call)
  },
  'DELETE /floors/:id': (call) => {
    const { data } = call
    const { id } = floorToChange(call.params.id, call)
    const isHere = ({ floorId }: { floorId?: string }) => floorId === id
    // Places and zones go while their floor still exists, and the floor goes last. Both lists are
    // filtered copies, so removing records doesn't disturb the loops.
    for (const place of data.places.all().filter(isHere)) removePlace(place.id, data)
    for (const zone of data.mapZones.all().filter(isHere)) removeZone(zone, data)
    data.floors.remove(id)
  },
}

export function showFloor(floor: Floor, call: Call): ServerFloor {
  const { id, name, description, number, locationId, createdAt, updatedAt } = floor
  const plan = planOn(undefined, floor)
  // Clients send back all that they have read.
  const { employeeAppVisibleLayers: _, ...metadata } = plan?.metadata ?? {}
  // Collects the ids of the floor's drawings, not those of the layers. The list is worked out on
  // each reading and replaces whatever was stored. If no drawing is visible, the key is left out
  // altogether.
  const visible = layersFor(call).flatMap((layer) => {
    const drawn = planOn(layer, floor)
    return drawn && isVisible(layer, drawn) ? [drawn.id] : []
  })
  return {
    id,
    name,
    description,
    floorNumber: number,
    buildingId: locationId,
    metadata: {
      ...metadata,
      poiCount: call.data.places.all().filter(({ floorId }) => floorId === id).length,
      ...(visible.length > 0 && { employeeAppVisibleLayers: visible.join(',') }),
    },
    floorPlanContentId: plan?.contentId ?? RAZEnums.Guid.Empty,
    mediaAssets: [],
    createdAt,
    updatedAt,
  }
}
