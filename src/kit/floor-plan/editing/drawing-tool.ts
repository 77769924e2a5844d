import { observable, runInAction } from 'mobx'
import type { KeyboardEvent } from 'react'
import type { PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, type Point } from '../geo-data-utils'
import { arrowDirections } from '../next-place'
import type { PlanStage } from '../plan-stage'
import type { PlanTool } from '../plan-tool'
import type { DrawingKind } from './floor-plan-editor-api'
import { findFreeSpot, type Size } from './free-spot'
import { describePath, joinWays, snapToPath } from './path-parts'
import { measureArea, toPlanPixels } from './plan-geometry'
import { limitToPlan, pointerOnPlan, reachOf, scaleOf, sightOf } from './tool-reach'

/** What somebody has drawn so far. */
export interface DrawingDraft {
  kind: DrawingKind
  /** People go on after they have drawn one. */
  isNext?: boolean
  corners: readonly Point[]
  /** Where the next corner would be: under the pointer, or where the arrow keys have led. */
  next?: Point
  /** The other corner of a rectangle while it is dragged, or the beginning of a way's first line. */
  origin?: Point
}

export const isComplete = ({ kind, corners }: DrawingDraft): boolean => corners.length >= (kind === 'path' ? 2 : 3)

/** In screen pixels: what arrow keys move by, and how large a place is that nobody has drawn a like of. */
const step = 8
const firstSize = { width: 72, height: 48 }
/** Screen pixels that an outline has to cover, or it was only a slip. */
const leastArea = 60

export function createDrawingTool(
  stage: PlanStage,
  onDrawn: (drawn: { kind: DrawingKind; geoJSON: PlanShape }) => void,
  onCancelled: () => void,
) {
  const state = observable({ draft: undefined as DrawingDraft | undefined }, undefined, { deep: false })
  /** The ways that a new one joins. */
  let paths = joinWays([])
  /** Of the pointer that was pressed last. */
  let reach = 0
  let isTouched = false
  let origin: Point | undefined
  /** Where the arrow keys have led. Otherwise keys draw in the middle, wherever the mouse was left. */
  let cross: Point | undefined
  /** Of the newest outlines, which Enter gives the next ones. */
  const sizes = new Map<DrawingKind, Size>()

  /** While the page hears of what was drawn, and may ask for the next. */
  let isReporting = false

  const setDraft = (draft: DrawingDraft | undefined) => runInAction(() => (state.draft = draft))

  function findPoint(draft: DrawingDraft): Point {
    const point = pointerOnPlan(stage)
    return draft.kind === 'path' ? snapToPath(point, describePath(paths), reach) : point
  }

  function finish(draft: DrawingDraft, geoJSON: PlanShape) {
    setDraft(undefined)
    isReporting = true
    onDrawn({ kind: draft.kind, geoJSON })
    isReporting = false
  }

  function finishOutline(draft: DrawingDraft, corners: readonly Point[]) {
    const ring = [...corners, ...corners.slice(0, 1)].map(toPlanPixels)
    const geoJSON = toFeature({ type: 'Polygon', coordinates: [ring] })
    if (measureArea(geoJSON) * scaleOf(stage) ** 2 < leastArea) {
      setDraft({ ...draft, corners: [], next: undefined, origin: undefined })
      return
    }
    const { w, h } = FpeGeoDataUtils.getBoundaryFromPoints(corners)
    sizes.set(draft.kind, { width: w, height: h })
    finish(draft, geoJSON)
  }

  const finishPoint = (draft: DrawingDraft, point: Point) =>
    finish(draft, toFeature({ type: 'Point', coordinates: toPlanPixels(point) }))

  function complete() {
    const { draft } = state
    if (!draft || !isComplete(draft)) return
    if (draft.kind === 'path') finish(draft, joinWays([paths], draft.corners.map(toPlanPixels)))
    else finishOutline(draft, draft.corners)
  }

  /** The first corner closes an outline, and so does the last one when it is tapped again. */
  function addCorner(draft: DrawingDraft, point: Point) {
    const { kind, corners } = draft
    if (kind === 'point') {
      finishPoint(draft, point)
      return
    }
    const ends = kind === 'path' ? [corners.at(-1)] : [corners.at(-1), corners[0]]
    const isEnd = ends.some((end) => end && FpeGeoDataUtils.distanceBetweenPoints(end, point) <= reach)
    if (isEnd) complete()
    else setDraft({ ...draft, corners: [...corners, point] })
  }

  /** Into the middle of what is in sight, or beside it. */
  function addInTheMiddle(draft: DrawingDraft) {
    const { width, height } = sizes.get(draft.kind) ?? findUsualSize(draft.kind)
    const others = stage.state.ids.flatMap((id) => stage.getItemBoundary(id) ?? [])
    const { x, y } = findFreeSpot(cross ?? stage.getMiddleOfPlan(), { width, height }, others, sightOf(stage))
    if (draft.kind === 'point') {
      finishPoint(draft, limitToPlan({ x, y }, stage))
      return
    }
    const end = limitToPlan({ x: x + width / 2, y: y + height / 2 }, stage)
    finishOutline(draft, rectangleOf(limitToPlan({ x: end.x - width, y: end.y - height }, stage), end))
  }

  function findUsualSize(kind: DrawingKind): Size {
    const { stageWidth, stageHeight } = stage.getMeasures()
    const { width, height } = kind === 'polygon' ? { width: stageWidth / 3, height: stageHeight / 3 } : firstSize
    return { width: width / scaleOf(stage), height: height / scaleOf(stage) }
  }

  function press({ key, shiftKey }: KeyboardEvent): boolean {
    const { draft } = state
    if (!draft) return false
    const direction = arrowDirections[key]
    const next = cross ?? stage.getMiddleOfPlan()
    // Keys hit what they mean.
    reach = reachOf('mouse', stage)
    if (direction) {
      const by = ((shiftKey ? 5 : 1) * step) / scaleOf(stage)
      cross = limitToPlan({ x: next.x + direction.x * by, y: next.y + direction.y * by }, stage)
      setDraft({ ...draft, next: cross })
      stage.bringIntoSight(cross)
    } else if (key === ' ' || (key === 'Enter' && draft.kind === 'path' && draft.corners.length === 0)) {
      const point = draft.kind === 'path' ? snapToPath(next, describePath(paths), reach) : next
      addCorner({ ...draft, next }, point)
    } else if (key === 'Enter') {
      if (draft.corners.length === 0) addInTheMiddle(draft)
      else complete()
    } else if (key === 'Backspace' || key === 'Delete') {
      setDraft({ ...draft, corners: draft.corners.slice(0, -1) })
    } else if (key === 'Escape') {
      if (draft.corners.length > 0) setDraft({ ...draft, corners: [], next: undefined, origin: undefined })
      else cancel()
    } else return false
    return true
  }

  function cancel() {
    setDraft(undefined)
    onCancelled()
  }

  /** A finger that has left is nowhere, so no line leads there. */
  const leaveCorner = (draft: DrawingDraft, point: Point): DrawingDraft => ({
    ...draft,
    origin: undefined,
    next: isTouched ? undefined : point,
  })

  const tool: PlanTool = {
    grasp(event) {
      const { draft } = state
      if (!draft) return false
      isTouched = event.pointerType === 'touch'
      reach = reachOf(event.pointerType, stage)
      cross = undefined
      origin = findPoint(draft)
      return true
    },
    drag() {
      const { draft } = state
      if (!draft) return
      const isFirst = draft.corners.length === 0 && draft.kind !== 'point'
      setDraft({ ...draft, next: findPoint(draft), origin: isFirst ? origin : undefined })
    },
    release() {
      const { draft } = state
      if (!draft) return
      const point = findPoint(draft)
      const free = leaveCorner(draft, point)
      if (!draft.origin) addCorner(free, point)
      else if (draft.kind === 'path') setDraft({ ...free, corners: [draft.origin, point] })
      else finishOutline(free, rectangleOf(draft.origin, point))
    },
    drop() {
      const { draft } = state
      if (draft) setDraft({ ...draft, origin: undefined, next: undefined })
    },
    hover() {
      const { draft } = state
      if (!draft) return
      reach = reachOf('mouse', stage)
      cross = undefined
      setDraft({ ...draft, next: findPoint(draft) })
    },
    tap() {
      const { draft } = state
      const point = draft && findPoint(draft)
      if (point) addCorner(leaveCorner(draft, point), point)
      return draft !== undefined
    },
    press,
  }

  return {
    ...tool,
    state,
    start(kind: DrawingKind, joined: readonly { geoJSON?: PlanShape | null }[] = []) {
      paths = joinWays(joined.map(({ geoJSON }) => geoJSON))
      cross = undefined
      setDraft({ kind, corners: [], isNext: isReporting })
    },
    stop: () => setDraft(undefined),
    complete,
    cancel,
  }
}

/** From any corner to the opposite one. */
export const rectangleOf = (one: Point, other: Point): Point[] => [
  one,
  { x: other.x, y: one.y },
  other,
  { x: one.x, y: other.y },
]

const toFeature = (geometry: PlanShape['geometry']): PlanShape => ({ type: 'Feature', properties: {}, geometry })
