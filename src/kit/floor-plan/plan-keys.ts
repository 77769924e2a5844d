import type { KeyboardEvent } from 'react'
import type { FloorPlanItem } from './floor-plan-item'
import { describeShape } from './item-shape'
import { findNearestPlace, findNextPlace, isArrow, type Placed } from './next-place'
import type { PlanStage } from './plan-stage'
import { ZOOM_STEP } from './plan-view'

/** The plan is one stop for the keyboard; arrows lead from place to place. */
export function onPlanKey<Item extends FloorPlanItem>(
  event: KeyboardEvent,
  stage: PlanStage<Item>,
  pick: ((item: Item, event: KeyboardEvent) => void) | undefined,
): void {
  if (event.target !== event.currentTarget || event.altKey || event.ctrlKey || event.metaKey) return
  const { key } = event
  if (stage.getTool()?.press?.(event)) {
    // A page or dialog around it would take Escape for itself.
    event.stopPropagation()
  } else if (key === '+' || key === '=') zoom(stage, ZOOM_STEP)
  else if (key === '-') zoom(stage, 1 / ZOOM_STEP)
  else if (isArrow(key)) goOn(stage, key)
  else if (key === 'Enter' || key === ' ') {
    const item = findActive(stage)
    if (item) pick?.(item, event)
  } else return
  event.preventDefault()
}

/** The place where the keyboard is stays in sight. */
function zoom(stage: PlanStage, factor: number): void {
  stage.zoomTo(stage.getView().zoom * factor)
  stage.settle()
  const place = describeShape(findActive(stage)?.geoJSON)
  if (place) stage.bringIntoSight(place.center)
}

function goOn(stage: PlanStage, arrow: string): void {
  const places = findPlaces(stage)
  const from = places.find(({ id }) => id === stage.state.active)
  const next = from ? findNextPlace(from, arrow, places) : findNearestPlace(stage.getMiddleOfPlan(), places)
  if (!next) return
  stage.activate(next.id)
  stage.bringIntoSight(next.center)
}

/** All that somebody can pick. */
const findPlaces = (stage: PlanStage): Placed[] =>
  stage.state.ids.flatMap((id) => {
    const item = stage.getDrawnItem(id)?.item
    const shape = item?.clickable ? describeShape(item.geoJSON) : undefined
    return shape && shape.kind !== 'line' ? [{ id, center: shape.center }] : []
  })

export function findActive<Item extends FloorPlanItem>(stage: PlanStage<Item>): Item | undefined {
  const { active } = stage.state
  return active === undefined ? undefined : stage.getDrawnItem(active)?.item
}
