import type { FloorPlanItem } from './floor-plan-item'
import type { Point } from './geo-data-utils'
import type { PlanStage } from './plan-stage'
import * as views from './plan-view'
import type { PlanView } from './plan-view'

const fingerWidth = 44

export type FloorPlanApi<Item extends FloorPlanItem = FloorPlanItem> = ReturnType<typeof createFloorPlanApi<Item>>

/** What the plan's page and its tools may ask of it. It redraws by itself. */
export function createFloorPlanApi<Item extends FloorPlanItem>(stage: PlanStage<Item>) {
  const jumpTo = (getView: () => PlanView) => stage.whenMeasured(() => stage.jumpTo(getView()))
  const resetZoom = () => jumpTo(() => ({ zoom: views.DEFAULT_ZOOM, x: 0, y: 0 }))
  const setZoom = (amount: number) =>
    stage.whenMeasured(() => {
      stage.zoomTo(amount)
      stage.settle()
    })

  return {
    setZoom,
    resetZoom,
    /** As the plan has opened. */
    showDefaultView: stage.showDefaultView,
    /** `share` is how much of the plan's width or height at zoom 1 they span afterwards: 0.7 unless given. */
    zoomInToItems: stage.zoomInToItems,
    zoomInToItem: (id: string, share?: number) => stage.zoomInToItems([id], share),
    /** Moves the view only when people see nothing of the item that they could take hold of. */
    bringIntoSight(id: string): void {
      const box = stage.getItemBoundary(id)
      if (!box) return
      stage.whenMeasured(() => {
        const { stageWidth, stageHeight } = stage.getMeasures()
        const { scale, x, y } = views.placePlan(stage.getView(), stage.getMeasures())
        const isSeen = (start: number, end: number, room: number) =>
          Math.min(end, room) - Math.max(start, 0) >= Math.min(end - start, fingerWidth)
        const [left, top] = [box.l * scale + x, box.t * scale + y]
        const isInSight =
          isSeen(left, left + box.w * scale, stageWidth) && isSeen(top, top + box.h * scale, stageHeight)
        if (!isInSight)
          stage.jumpTo(
            views.centerOn({ x: box.l + box.w / 2, y: box.t + box.h / 2 }, stage.getView().zoom, stage.getMeasures()),
          )
      })
    },
    /** Exactly these; none clears. */
    selectItems: stage.select,
    getSelectedItems: (): string[] => [...stage.state.selected],
    /** Draws these again, also when their records changed in place. */
    updateItems: stage.updateItems,
    updateItem: (item: Item) => stage.updateItems([item]),

    poiLayerApi: {
      setZoom,
      resetZoom,
      getZoom: () => stage.getView().zoom,
      setPosition: ({ x, y }: Point) => jumpTo(() => ({ ...stage.getView(), x, y })),
      /** The view as a floor keeps it. */
      getCenterPoint: (): PlanView => views.toCenterPoint(stage.getView(), stage.getMeasures()),
      setCenterPoint: (point?: PlanView | null) =>
        point ? jumpTo(() => views.fromCenterPoint(point, stage.getMeasures())) : resetZoom(),
      getItemBoundary: stage.getItemBoundary,
      getMousePoint: () => stage.getPointerPositionInfo().planPosition,
      getPointerPositionInfo: stage.getPointerPositionInfo,
      getViewportInfo() {
        const { zoom, x, y } = stage.getView()
        const { stageWidth, stageHeight } = stage.getMeasures()
        return {
          stageWidth,
          stageHeight,
          ...views.fitPlan(stage.getMeasures()),
          zoom: { amount: zoom, position: { x, y } },
        }
      },
    },
  }
}
