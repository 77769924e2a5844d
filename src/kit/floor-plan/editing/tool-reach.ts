import { FpeGeoDataUtils, type Boundary, type Point } from '../geo-data-utils'
import type { PlanStage } from '../plan-stage'
import { placePlan, toPlanPoint } from '../plan-view'

/** Screen pixels around a handle that belong to it. */
const [reachOfFinger, reachOfMouse] = [22, 10]

/** How near to a handle people have to come, in the plan's pixels. */
export const reachOf = (pointerType: string, stage: PlanStage): number =>
  (pointerType === 'touch' ? reachOfFinger : reachOfMouse) / scaleOf(stage)

/** Screen pixels for each of the plan. */
export const scaleOf = (stage: PlanStage): number => placePlan(stage.getView(), stage.getMeasures()).scale

/** Where the pointer is on the plan, or on its edge. */
export const pointerOnPlan = (stage: PlanStage): Point =>
  limitToPlan(stage.getPointerPositionInfo().planPosition, stage)

export function limitToPlan({ x, y }: Point, stage: PlanStage): Point {
  const { planWidth, planHeight } = stage.getMeasures()
  return { x: Math.min(planWidth, Math.max(0, x)), y: Math.min(planHeight, Math.max(0, y)) }
}

/** What people see of the plan. */
export function sightOf(stage: PlanStage): Boundary {
  const measures = stage.getMeasures()
  const ends = [
    { x: 0, y: 0 },
    { x: measures.stageWidth, y: measures.stageHeight },
  ]
  return FpeGeoDataUtils.getBoundaryFromPoints(
    ends.map((end) => limitToPlan(toPlanPoint(end, stage.getView(), measures), stage)),
  )
}
