import { randomUUID } from 'node:crypto'
import type { FloorLayerChange } from '~/data/maps/floor-layer'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import { keepUpload } from '../library/keep-upload'
import { administers } from '../locations/location-tree'
import type { Floor } from '../places/floor'
import type { FloorPlan, MapLayer } from './layer'

/** What lies on a layer, on a floor, or on both. */
interface OnLayer {
  layerId?: string
}

/** The layers of somebody's account, the one with the floors' own plans first. */
export const layersFor = ({ data, me }: Call): MapLayer[] =>
  data.mapLayers
    .all()
    .filter((layer) => isOfSameAccount(layer, me))
    .toSorted((one, other) => one.position - other.position)

export function layerFor(id: string | undefined, call: Call): MapLayer {
  const layer = layersFor(call).find((one) => one.id === id)
  if (!layer) throw new Refusal(404)
  return layer
}

export const isDefaultLayer = ({ position }: MapLayer): boolean => position === 1

/** How records on a layer name it. */
export const keyOfLayer = (layer: MapLayer): string | undefined => (isDefaultLayer(layer) ? undefined : layer.id)

export const isOnLayer = (layer: MapLayer | undefined, { layerId }: OnLayer): boolean =>
  layerId === (layer && keyOfLayer(layer))

export const planOn = (layer: MapLayer | undefined, { plans = [] }: Pick<Floor, 'plans'>): FloorPlan | undefined =>
  plans.find((plan) => isOnLayer(layer, plan))

/** Replaces these fields of a floor's plan on a layer, or begins one. */
export function changePlan(
  floorId: string,
  layer: MapLayer | undefined,
  changes: Partial<FloorPlan>,
  data: Data,
): void {
  const { plans = [] } = data.floors.get(floorId)
  const plan = planOn(layer, { plans }) ?? { id: randomUUID(), layerId: layer && keyOfLayer(layer) }
  data.floors.change(floorId, { plans: [...plans.filter(({ id }) => id !== plan.id), { ...plan, ...changes }] })
}

/** What was sent about a plan. A file that has just come up becomes a content, and the empty id takes the drawing away. */
export const readPlan = (
  { metadata, contentId, workspaceUrl }: Omit<FloorLayerChange, 'settingId'>,
  call: Call,
): Partial<FloorPlan> => ({
  ...(metadata && { metadata }),
  ...(contentId && { contentId: contentId === RAZEnums.Guid.Empty ? undefined : contentId }),
  ...(workspaceUrl && { contentId: keepUpload(workspaceUrl, call) }),
})

/** Whether employees see the floor on this layer. */
export const isVisible = (layer: MapLayer, plan: FloorPlan | undefined): boolean =>
  Boolean(plan?.contentId && !plan.isInactive && layer.isEmployeeAppEnabled)

/** A floor, if this person may change it and what is on it. */
export function floorToChange(id: string | undefined, call: Call): Floor {
  const floor = call.data.floors.get(id)
  if (!isOfSameAccount(floor, call.me)) throw new Refusal(404)
  if (!administers(call.me, floor.locationId, call.data)) throw new Refusal(403)
  return floor
}

/** Layers and themes hold for all floors of the account. */
export function refuseOthersThanOwners({ me }: Call): void {
  if (!hasRight(me, 'maps.rw')) throw new Refusal(403)
}
