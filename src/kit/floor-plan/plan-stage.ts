import { observable, runInAction } from 'mobx'
import type { FloorPlanItem, FloorPlanOptions } from './floor-plan-item'
import { FpeGeoDataUtils, type Boundary, type Point } from './geo-data-utils'
import { describeShape } from './item-shape'
import * as views from './plan-view'
import type { PlanTool } from './plan-tool'
import type { PlanMeasures, PlanView } from './plan-view'

/** A new one for each drawing, so that only this item is drawn again, also when its record changed in place. */
export interface DrawnItem<Item extends FloorPlanItem = FloorPlanItem> {
  item: Item
}

/** What the upper drawing was made for. */
interface Sight {
  /** Screen pixels for each of the plan. */
  scale: number
  /** What is in sight, with a margin, in the plan's pixels. */
  box: Boundary
}

interface Layers {
  lower: SVGSVGElement
  upper: SVGSVGElement
}

/** Screen pixels that a pan may go before what comes into sight is drawn. */
const margin = 120

export type PlanStage<Item extends FloorPlanItem = FloorPlanItem> = ReturnType<typeof createPlanStage<Item>>

/**
 * Owns a plan's view and items. Whatever moves the view (fingers, keys, the page) asks here, and it is drawn at most
 * once a frame: while it moves, only the transforms change; `settle` draws it afresh.
 */
export function createPlanStage<Item extends FloorPlanItem>() {
  const items = observable.map<string, DrawnItem<Item>>({}, { deep: false })
  const state = observable(
    {
      ids: [] as readonly string[],
      selected: [] as readonly string[],
      /** Where the keyboard is. */
      active: undefined as string | undefined,
      sight: undefined as Sight | undefined,
    },
    undefined,
    { deep: false },
  )
  let options: FloorPlanOptions = {}
  let onZoomChange: ((zoom: number) => void) | undefined
  let measures: PlanMeasures = { stageWidth: 0, stageHeight: 0, planWidth: 0, planHeight: 0 }
  let view: PlanView = { zoom: views.DEFAULT_ZOOM, x: 0, y: 0 }
  /** Where people look first, as the floor keeps it. */
  let home: PlanView = view
  let nextMove: (() => void) | undefined
  let reportedZoom = view.zoom
  let layers: Layers | undefined
  let drawnScale = 0
  let frame = 0
  let tool: PlanTool | undefined
  let pointer: Point = { x: 0, y: 0 }

  const isMeasured = () => Object.values(measures).every((length) => length > 0)
  const maxZoom = () => options.styles?.zoom?.max || views.MAX_ZOOM
  const getMiddle = () => ({ x: measures.stageWidth / 2, y: measures.stageHeight / 2 })

  function lookAt(next: PlanView) {
    if (!isMeasured()) return
    view = views.limitView(next, measures, maxZoom())
    frame ||= requestAnimationFrame(() => {
      frame = 0
      move()
    })
  }

  /** The lower drawing is stretched, the upper one keeps its sizes: only its places follow the scale. */
  function move() {
    if (!layers || !isMeasured()) return
    const { scale, x, y } = views.placePlan(view, measures)
    const stretch = scale / drawnScale
    if (!(stretch > 0.4 && stretch < 2.5)) drawLower(layers, scale)
    layers.lower.style.transform = `translate(${x}px, ${y}px) scale(${scale / drawnScale})`
    layers.upper.style.transform = `translate(${x}px, ${y}px)`
    layers.upper.style.setProperty('--scale', String(scale))
    if (!isSightEnough()) look()
    if (view.zoom === reportedZoom) return
    reportedZoom = view.zoom
    onZoomChange?.(view.zoom)
  }

  function drawLower({ lower }: Layers, scale: number) {
    drawnScale = scale
    lower.style.width = `${measures.planWidth * scale}px`
    lower.style.height = `${measures.planHeight * scale}px`
  }

  function getBoxInSight(around: number): Boundary {
    const { stageWidth, stageHeight } = measures
    const corners = [
      { x: -around, y: -around },
      { x: stageWidth + around, y: stageHeight + around },
    ]
    return FpeGeoDataUtils.getBoundaryFromPoints(corners.map((corner) => views.toPlanPoint(corner, view, measures)))
  }

  function isSightEnough() {
    if (!state.sight) return false
    const { box } = state.sight
    const { l, t, r, b } = getBoxInSight(0)
    // While people zoom out, what is new waits for the end, or each frame would draw it all.
    return view.zoom !== reportedZoom || (l >= box.l && t >= box.t && r <= box.r && b <= box.b)
  }

  function look() {
    const { scale } = views.placePlan(view, measures)
    runInAction(() => (state.sight = { scale, box: getBoxInSight(margin) }))
  }

  function setMoving(isMoving: boolean) {
    for (const layer of Object.values(layers ?? {})) layer.style.willChange = isMoving ? 'transform' : ''
  }

  /** Draws the view afresh and crisp. */
  function settle() {
    cancelAnimationFrame(frame)
    frame = 0
    if (!layers || !isMeasured()) return
    setMoving(false)
    drawLower(layers, views.placePlan(view, measures).scale)
    move()
    look()
  }

  function jumpTo(next: PlanView) {
    lookAt(next)
    settle()
  }

  /** What lies at a point of the stage stays there, also when the zoom has reached its end. */
  function zoomTo(zoom: number, at = getMiddle(), pan: Point = { x: 0, y: 0 }) {
    const limited = Math.min(maxZoom(), Math.max(views.DEFAULT_ZOOM, zoom))
    const { x, y } = views.zoomAt(view, at, limited)
    lookAt({ zoom: limited, x: x + pan.x, y: y + pan.y })
  }

  function goHome() {
    jumpTo(views.fromCenterPoint(home, measures))
    const move = nextMove
    nextMove = undefined
    move?.()
  }

  /** Until the plan and its place have a size, the newest wish where to look waits. */
  function whenMeasured(move: () => void) {
    if (isMeasured()) move()
    else nextMove = move
  }

  function getItemBoundary(id: string): Boundary | undefined {
    return describeShape(items.get(id)?.item.geoJSON)?.boundary
  }

  return {
    state,
    getDrawnItem: (id: string) => items.get(id),
    getView: () => view,
    getMeasures: () => measures,
    getOptions: () => options,
    getMiddleOfPlan: () => (isMeasured() ? views.toPlanPoint(getMiddle(), view, measures) : getMiddle()),
    whenMeasured,
    zoomTo,
    jumpTo,
    settle,
    showDefaultView: () => whenMeasured(() => jumpTo(views.fromCenterPoint(home, measures))),
    startMoving: () => setMoving(true),
    getItemBoundary,

    configure(next: FloorPlanOptions, zoomChanged: typeof onZoomChange) {
      options = next
      onZoomChange = zoomChanged
    },

    attach(next: Layers) {
      layers = next
      drawnScale = 0
      settle()
      return () => {
        cancelAnimationFrame(frame)
        frame = 0
        layers = undefined
      }
    },

    /** Another size of the stage. Whatever was in the middle stays there. */
    resize(stageWidth: number, stageHeight: number) {
      const looksAt = isMeasured() && view.zoom > views.DEFAULT_ZOOM && views.toPlanPoint(getMiddle(), view, measures)
      const wasMeasured = isMeasured()
      measures = { ...measures, stageWidth, stageHeight }
      if (!isMeasured()) return
      if (!wasMeasured) goHome()
      else jumpTo(looksAt ? views.centerOn(looksAt, view.zoom, measures) : view)
    },

    /** Another plan. */
    open(planWidth: number, planHeight: number, defaultView: PlanView) {
      measures = { ...measures, planWidth, planHeight }
      home = defaultView
      if (isMeasured()) goHome()
    },

    /** Moves the view only when the point isn't well in sight. */
    bringIntoSight(point: Point) {
      const { scale, x, y } = views.placePlan(view, measures)
      const [left, top] = [point.x * scale + x, point.y * scale + y]
      const edge = Math.min(60, measures.stageWidth / 4, measures.stageHeight / 4)
      const isWell = left > edge && left < measures.stageWidth - edge && top > edge && top < measures.stageHeight - edge
      if (!isWell) jumpTo(views.centerOn(point, view.zoom, measures))
    },

    /** Draws only what is new or another record than before. */
    setItems(next: readonly Item[]) {
      runInAction(() => {
        const ids = next.map(({ id }) => id)
        const kept = new Set(ids)
        for (const id of items.keys()) if (!kept.has(id)) items.delete(id)
        for (const item of next) if (items.get(item.id)?.item !== item) items.set(item.id, { item })
        const isSame = ids.length === state.ids.length && ids.every((id, index) => id === state.ids[index])
        if (!isSame) state.ids = ids
      })
    },

    updateItems(changed: readonly Item[]) {
      runInAction(() => {
        for (const item of changed) if (items.has(item.id)) items.set(item.id, { item })
      })
    },

    select: (ids: readonly string[] = []) => runInAction(() => (state.selected = [...ids])),
    activate: (id: string | undefined) => runInAction(() => (state.active = id)),

    zoomInToItems(ids: readonly string[] | null | undefined, share?: number) {
      const boxes = (ids ?? []).flatMap((id) => getItemBoundary(id) ?? [])
      if (boxes.length === 0) return
      const corners = boxes.flatMap(({ l, t, r, b }) => [
        { x: l, y: t },
        { x: r, y: b },
      ])
      const box = FpeGeoDataUtils.getBoundaryFromPoints(corners)
      whenMeasured(() => jumpTo(views.centerWhatFits(views.frameBoundary(box, measures, share, maxZoom()), measures)))
    },

    setTool: (next: PlanTool) => (tool = next),
    getTool: () => tool,
    isStill: () => options.isStill === true,

    setPointer: (point: Point) => (pointer = point),
    /** Where the pointer was last, on the stage and on the plan. */
    getPointerPositionInfo: () => ({
      stagePosition: pointer,
      planPosition: isMeasured() ? views.toPlanPoint(pointer, view, measures) : pointer,
    }),
  }
}
