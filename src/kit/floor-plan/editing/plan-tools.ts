import { observable, runInAction } from 'mobx'
import type { FloorPlanApi } from '../floor-plan-api'
import type { FloorPlanItem } from '../floor-plan-item'
import { createPlanStage } from '../plan-stage'
import type { PlanTool } from '../plan-tool'
import { createDrawingTool } from './drawing-tool'
import type { FloorPlanEditorApi, FloorPlanEditorProps } from './floor-plan-editor-api'
import { createPathTool } from './path-tool'
import { createShapingTool } from './shaping-tool'

type EditingEvents<Item extends FloorPlanItem> = Pick<
  FloorPlanEditorProps<Item>,
  'onItemDrawn' | 'onDrawingCancelled' | 'onShapeEdited' | 'onPathClick' | 'onPathNodeClick'
>

/** The stage of a plan with the tools that work on it. */
export function createPlanTools<Item extends FloorPlanItem>() {
  const stage = createPlanStage<Item>()
  let events: EditingEvents<Item> = {}
  const drawing = createDrawingTool(
    stage,
    (drawn) => events.onItemDrawn?.(drawn),
    () => events.onDrawingCancelled?.(),
  )
  const shaping = createShapingTool(stage, (item) => events.onShapeEdited?.(item))
  const paths = createPathTool(stage, {
    onEdited: (path) => events.onShapeEdited?.(path),
    onLineClick: (line, event) => events.onPathClick?.(line, event),
    onNodeClick: (node, event) => events.onPathNodeClick?.(node, event),
  })
  stage.setTool(takeTurns([drawing, shaping, paths]))
  const selection = observable({ ids: [] as readonly string[] }, undefined, { deep: false })

  return {
    stage,
    drawing,
    shaping,
    paths,
    selection,
    listen(next: EditingEvents<Item>) {
      events = next
    },

    extendApi(api: FloorPlanApi<Item>): FloorPlanEditorApi<Item> {
      return {
        ...api,
        selectItems: (ids = []) => runInAction(() => (selection.ids = [...ids])),
        getSelectedItems: () => [...selection.ids],
        createNewItem(kind, { path } = {}) {
          shaping.enable(undefined)
          drawing.start(kind, path)
        },
        cancelNewItem: drawing.stop,
        enableItemShapeEditing(id, isEnabled) {
          if (isEnabled) shaping.enable(id)
          else if (shaping.state.id === id) shaping.enable(undefined)
        },
        moveItem: shaping.moveItem,
        selectPathLines: (lines = []) => paths.select(lines, paths.state.nodes),
        getSelectedPathLines: () => paths.getSelected().lines,
        selectPathNodes: (nodes = []) => paths.select(paths.state.lines, nodes),
        getSelectedPathNodes: () => paths.getSelected().nodes,
        removeSelectedPathParts: paths.remove,
      }
    },
  }
}

/** What draws the handles knows of them. */
export type PlanTools = Omit<ReturnType<typeof createPlanTools>, 'listen' | 'extendApi'>

/** The first that takes a finger keeps it until it is lifted. */
function takeTurns(tools: readonly PlanTool[]): PlanTool {
  let holder: PlanTool | undefined
  return {
    grasp(event) {
      holder = tools.find((tool) => tool.grasp(event))
      return holder !== undefined
    },
    drag: () => holder?.drag(),
    release: () => holder?.release(),
    drop: () => holder?.drop(),
    hover: () => tools.forEach((tool) => tool.hover?.()),
    tap: (event) => tools.some((tool) => tool.tap?.(event)),
    press: (event) => tools.some((tool) => tool.press?.(event)),
  }
}
