import type { Boundary, Point } from './geo-data-utils'

/** The whole plan fits. Nobody can zoom out further. */
export const DEFAULT_ZOOM = 1
export const MAX_ZOOM = 10
export const ZOOM_STEP = 1.2
/** From here on, zones lie under their places. */
export const ZONE_ZOOM_SWITCH = 1.2

/** How much of the stage a part of the plan may take that is framed. */
const mostOfStage = 0.8

/** Where people look: the zoom, and how far that has moved the stage's upper left corner, in screen pixels. */
export interface PlanView extends Point {
  zoom: number
}

/** The place where the plan is drawn, and the plan itself, each in its own pixels. */
export interface PlanMeasures {
  stageWidth: number
  stageHeight: number
  planWidth: number
  planHeight: number
}

/** How the plan lies on its stage at zoom 1. */
export function fitPlan({ stageWidth, stageHeight, planWidth, planHeight }: PlanMeasures) {
  const scale = Math.min(stageWidth / planWidth, stageHeight / planHeight)
  const [mapWidth, mapHeight] = [planWidth * scale, planHeight * scale]
  return { scale, mapWidth, mapHeight, mapX: (stageWidth - mapWidth) / 2, mapY: (stageHeight - mapHeight) / 2 }
}

/** Screen pixels for each of the plan, and where the plan's upper left corner is on the stage. */
export function placePlan(view: PlanView, measures: PlanMeasures) {
  const { scale, mapX, mapY } = fitPlan(measures)
  return { scale: scale * view.zoom, x: view.x + mapX * view.zoom, y: view.y + mapY * view.zoom }
}

export function toPlanPoint({ x, y }: Point, view: PlanView, measures: PlanMeasures): Point {
  const plan = placePlan(view, measures)
  return { x: (x - plan.x) / plan.scale, y: (y - plan.y) / plan.scale }
}

/**
 * The stage's middle always shows some of the plan, so it can't get lost, and its corners can be looked at. The less it
 * is enlarged, the nearer it stays to the middle, where all of it is seen at zoom 1.
 */
export function limitView(view: PlanView, measures: PlanMeasures, maxZoom = MAX_ZOOM): PlanView {
  const { mapX, mapY, mapWidth, mapHeight } = fitPlan(measures)
  const { stageWidth, stageHeight } = measures
  const zoom = between(view.zoom, DEFAULT_ZOOM, Math.max(DEFAULT_ZOOM, maxZoom))
  const freedom = Math.min(1, (zoom - DEFAULT_ZOOM) * 2)
  const limit = (offset: number, stage: number, start: number, length: number) => {
    const centered = (stage - stage * zoom) / 2
    const [least, most] = [stage / 2 - (start + length) * zoom, stage / 2 - start * zoom]
    return between(offset, centered + (least - centered) * freedom, centered + (most - centered) * freedom)
  }
  return {
    zoom,
    x: limit(view.x, stageWidth, mapX, mapWidth),
    y: limit(view.y, stageHeight, mapY, mapHeight),
  }
}

/** What lies at this point of the stage stays there. */
export function zoomAt(view: PlanView, { x, y }: Point, zoom: number): PlanView {
  const change = zoom / view.zoom
  return { zoom, x: x - (x - view.x) * change, y: y - (y - view.y) * change }
}

/** Brings a point of the plan to the stage's middle. */
export function centerOn(point: Point, zoom: number, measures: PlanMeasures): PlanView {
  const { scale, mapX, mapY } = fitPlan(measures)
  return {
    zoom,
    x: measures.stageWidth / 2 - (point.x * scale + mapX) * zoom,
    y: measures.stageHeight / 2 - (point.y * scale + mapY) * zoom,
  }
}

/**
 * Frames a part of the plan. `share` says how much of the plan's width or height at zoom 1 it spans afterwards, though
 * never so much that some of it is cut off, or touches the edge.
 */
export function frameBoundary(box: Boundary, measures: PlanMeasures, share = 0.7, maxZoom = MAX_ZOOM): PlanView {
  const { scale, mapWidth, mapHeight } = fitPlan(measures)
  const { stageWidth, stageHeight } = measures
  // A single point has no size; around it, a fifth of the plan is shown.
  const isPoint = box.w === 0 && box.h === 0
  const [width, height] = isPoint ? [mapWidth / 5, mapHeight / 5] : [box.w * scale, box.h * scale]
  const isWidthFitted = stageWidth > stageHeight ? box.w > box.h : box.h <= box.w
  const wanted = isWidthFitted ? (mapWidth / width) * share : (mapHeight / height) * share
  const most = Math.min(stageWidth / width, stageHeight / height) * mostOfStage
  const zoom = between(Math.min(wanted, most), DEFAULT_ZOOM, maxZoom)
  return centerOn({ x: box.l + box.w / 2, y: box.t + box.h / 2 }, zoom, measures)
}

/** Where the plan's whole width or height is in sight anyway, it lies in the middle. */
export function centerWhatFits({ zoom, x, y }: PlanView, measures: PlanMeasures): PlanView {
  const { mapWidth, mapHeight } = fitPlan(measures)
  const { stageWidth, stageHeight } = measures
  return {
    zoom,
    x: mapWidth * zoom <= stageWidth ? (stageWidth - stageWidth * zoom) / 2 : x,
    y: mapHeight * zoom <= stageHeight ? (stageHeight - stageHeight * zoom) / 2 : y,
  }
}

/**
 * The form in which a floor keeps its default view: how far it is off the middle, as shares of the stage's width and
 * height, so that it suits screens of other sizes.
 */
export const toCenterPoint = ({ x, y, zoom }: PlanView, { stageWidth, stageHeight }: PlanMeasures): PlanView => ({
  x: (x - (stageWidth - stageWidth * zoom) / 2) / stageWidth,
  y: (y - (stageHeight - stageHeight * zoom) / 2) / stageHeight,
  zoom,
})

export const fromCenterPoint = ({ x, y, zoom }: PlanView, { stageWidth, stageHeight }: PlanMeasures): PlanView => ({
  x: x * stageWidth + (stageWidth - stageWidth * zoom) / 2,
  y: y * stageHeight + (stageHeight - stageHeight * zoom) / 2,
  zoom,
})

const between = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value))
