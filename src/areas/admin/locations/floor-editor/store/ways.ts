import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { linesOf } from '~/kit/floor-plan/geo-data-utils'
import { byField, byItem, type Join, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { createEdited, type Edited, isRecordChanged } from './edited'

/** The lines along which people walk, as one shape. */
export interface Ways {
  path: PlanShape | undefined
}

/** Where walks through the building begin on a layer: a place by its node's id, perhaps on another floor. */
export interface LayerEntrance {
  node: { floorId: string; id: string } | undefined
}

export const createEditedWays = (): Edited<Ways> =>
  createEdited<Ways>(
    { path: undefined },
    (read, change) => ({ before: read, after: repeatChange(read, change, byField({ path: joinWays })) }),
    isRecordChanged,
  )

/** People draw lines apart from each other. */
const joinWays: Join<PlanShape> = (sides, onClash) => {
  const [theirs, before, mine] = [sides.theirs, sides.before, sides.mine].map(linesOf)
  const lines = byItem<PlanPoint[]>((line) => JSON.stringify(line))({ theirs, before, mine }, onClash)
  const isSame = (shape: PlanShape | undefined) => isDeepEqual(linesOf(shape), lines)
  // The same shape needn't be drawn again.
  if (isSame(sides.mine)) return sides.mine
  if (isSame(sides.theirs)) return sides.theirs
  return { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: [...(lines ?? [])] }, properties: {} }
}

export const createEditedEntrance = (): Edited<LayerEntrance> =>
  createEdited<LayerEntrance>(
    { node: undefined },
    (read, change) => ({
      before: read,
      // Whoever takes the entrance away means the one that they have seen.
      after: change.after.node ? repeatChange(read, change, byField()) : keepOthers(read, change.before),
    }),
    isRecordChanged,
  )

const keepOthers = (read: LayerEntrance, before: LayerEntrance): LayerEntrance =>
  isDeepEqual(read.node, before.node) ? { node: undefined } : read
