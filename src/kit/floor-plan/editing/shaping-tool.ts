import { observable, runInAction } from 'mobx'
import type { PlanShape } from '~/platform/plan-shape'
import type { FloorPlanItem } from '../floor-plan-item'
import { FpeGeoDataUtils, type Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'
import type { PlanStage } from '../plan-stage'
import type { PlanTool } from '../plan-tool'
import { cornersOf, findGrip, pullGrip, removeCorner, type Grip } from './outline-grips'
import { limitToPlan, pointerOnPlan, reachOf, scaleOf } from './tool-reach'

interface Held {
  grip: Grip
  /** Before it was pulled. */
  shape: PlanShape
  from: Point
  reach: number
}

/** Moves one item, and the corners of its outline. */
export function createShapingTool<Item extends FloorPlanItem>(stage: PlanStage<Item>, onEdited: (item: Item) => void) {
  const state = observable(
    {
      id: undefined as string | undefined,
      /** As it would be if the finger left now. */
      pulled: undefined as PlanShape | undefined,
    },
    undefined,
    { deep: false },
  )
  let held: Held | undefined

  const getItem = () => (state.id === undefined ? undefined : stage.getDrawnItem(state.id)?.item)
  const setPulled = (shape: PlanShape | undefined) => runInAction(() => (state.pulled = shape))

  /** Nothing leaves the plan, where nobody could take hold of it any more. */
  function pull(shape: PlanShape, grip: Grip, by: Point): PlanShape {
    const corners = cornersOf(shape)
    const box = grip === 'all' ? describeShape(shape)?.boundary : undefined
    const moved = box && limitToPlan({ x: box.l + by.x, y: box.t + by.y }, stage)
    if (box && moved) {
      const end = limitToPlan({ x: moved.x + box.w, y: moved.y + box.h }, stage)
      return pullGrip(shape, grip, { x: end.x - box.r, y: end.y - box.b })
    }
    const corner = grip !== 'all' && 'corner' in grip ? corners[grip.corner] : undefined
    if (!corner) return pullGrip(shape, grip, by)
    const end = limitToPlan({ x: corner.x + by.x, y: corner.y + by.y }, stage)
    return pullGrip(shape, grip, { x: end.x - corner.x, y: end.y - corner.y })
  }

  function apply(item: Item, geoJSON: PlanShape): Item {
    const edited = { ...item, geoJSON }
    stage.updateItems([edited])
    return edited
  }

  function report(geoJSON: PlanShape) {
    const item = getItem()
    setPulled(undefined)
    if (item && geoJSON !== item.geoJSON) onEdited(apply(item, geoJSON))
  }

  const tool: PlanTool = {
    grasp({ pointerType }) {
      const shape = getItem()?.geoJSON
      const [from, reach] = [pointerOnPlan(stage), reachOf(pointerType, stage)]
      const grip = shape ? findGrip(shape, from, reach) : undefined
      held = shape && grip ? { grip, shape, from, reach } : undefined
      return held !== undefined
    },
    drag() {
      if (!held) return
      const { x, y } = stage.getPointerPositionInfo().planPosition
      setPulled(pull(held.shape, held.grip, { x: x - held.from.x, y: y - held.from.y }))
    },
    release() {
      const { pulled } = state
      if (!held || !pulled) return
      report(mergeCorner(pulled, held))
    },
    drop: () => setPulled(undefined),
  }

  return {
    ...tool,
    state,
    getItem,
    enable: (id: string | undefined) => runInAction(() => Object.assign(state, { id, pulled: undefined })),
    /** By keys, in screen pixels. */
    nudge(grip: Grip, by: Point) {
      const shape = getItem()?.geoJSON
      const scale = scaleOf(stage)
      if (shape) report(pull(shape, grip, { x: by.x / scale, y: by.y / scale }))
    },
    removeCorner(corner: number) {
      const shape = getItem()?.geoJSON
      if (shape) report(removeCorner(shape, corner))
    },
    moveItem(id: string, to: Point): Item | undefined {
      const item = stage.getDrawnItem(id)?.item
      const box = stage.getItemBoundary(id)
      if (!item?.geoJSON || !box) return undefined
      return apply(item, pullGrip(item.geoJSON, 'all', { x: to.x - box.l, y: to.y - box.t }))
    },
  }
}

/** A corner that was pulled onto the next one is gone. In a small place it may have been near from the start. */
function mergeCorner(pulled: PlanShape, { grip, shape, reach }: Held): PlanShape {
  if (grip === 'all' || 'side' in grip) return pulled
  const { corner } = grip
  const distancesIn = (outline: readonly Point[]) =>
    [corner - 1, corner + 1].map((next) => {
      const [from, to] = [outline[corner], outline.at(next % outline.length)]
      return from && to ? FpeGeoDataUtils.distanceBetweenPoints(from, to) : Infinity
    })
  const before = distancesIn(cornersOf(shape))
  const isMerged = distancesIn(cornersOf(pulled)).some(
    (distance, index) => distance <= Math.min(reach / 2, (before[index] ?? 0) / 4),
  )
  return isMerged ? removeCorner(pulled, corner) : pulled
}
