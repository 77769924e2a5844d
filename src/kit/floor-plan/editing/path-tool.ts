/*
 * Selects, pulls and removes points and lines of the ways drawn on a stage. A pull runs from grasp
 * through drag to release: grasp remembers the shape and the start, drag only shows a preview in
 * state.pulled, and release writes the result. Edits from pointer, keys and page meet in change,
 * which updates the stage and then reports the item. The selection consists of records from
 * describePath, which are replaced whenever a shape changes, so move selects the new ones and
 * getSelected leaves out stale ones.
 */
import { computed, observable, runInAction } from 'mobx'
import type { KeyboardEvent, MouseEvent } from 'react'
import type { PlanShape } from '~/platform/plan-shape'
import type { FloorPlanItem } from '../floor-plan-item'
import type { Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'
import type { PathNode } from '../path-network'
import type { PlanStage } from '../plan-stage'
import type { PlanTool } from '../plan-tool'
import {
  describePath,
  findPathPart,
  moveNodes,
  removePathParts,
  snapToPath,
  type PathLine,
  type PathParts,
} from './path-parts'
import { pointerOnPlan, reachOf, scaleOf } from './tool-reach'

interface PathEvents<Item> {
  onEdited: (path: Item) => void
  onLineClick: (line: PathLine, event: MouseEvent | KeyboardEvent) => void
  onNodeClick: (node: PathNode, event: MouseEvent | KeyboardEvent) => void
}

/** Tells which line or point of a way was meant, and moves and removes those that the page has selected. */
export function createPathTool<Item extends FloorPlanItem>(stage: PlanStage<Item>, events: PathEvents<Item>) {
  // Kept shallow because selected records are compared by identity; deep observation would put
  // copies in their place.
  const state = observable(
    {
      lines: [] as readonly PathLine[],
      nodes: [] as readonly PathNode[],
      /** Where the selected points would be if the finger left now. */
      pulled: undefined as { id: string; geoJSON: PlanShape } | undefined,
    },
    undefined,
    { deep: false },
  )
  // The list is built anew on each run. Comparing it item by item keeps observers quiet when the
  // same ways are still there.
  const paths = computed(
    () =>
      stage.state.ids.flatMap((id) => {
        const item = stage.getDrawnItem(id)?.item
        return item?.clickable && item.geoJSON && describeShape(item.geoJSON)?.kind === 'line' ? [item] : []
      }),
    { equals: (before, now) => before.length === now.length && before.every((item, index) => item === now[index]) },
  )
  // The shape and start as they were when the finger came down. Each drag is computed from these,
  // so shifts don't add up.
  let held: { item: Item; shape: PlanShape; nodes: readonly PathNode[]; from: Point; reach: number } | undefined
  // Noted by grasp for the tap that follows, whose reach depends on it.
  let pointerType = ''

  const select = (lines: readonly PathLine[], nodes: readonly PathNode[]) =>
    runInAction(() => Object.assign(state, { lines, nodes, pulled: undefined }))

  /** Without what isn't there any more. */
  function getSelected() {
    const parts = paths.get().flatMap(({ geoJSON }) => (geoJSON ? [describePath(geoJSON)] : []))
    return {
      lines: state.lines.filter((line) => parts.some(({ lines }) => lines.includes(line))),
      nodes: state.nodes.filter((node) => parts.some(({ nodes }) => nodes.includes(node))),
    }
  }

  function findPart(point: Point, reach: number) {
    // The first way with a part in reach wins, in the order of the stage's ids.
    for (const item of paths.get()) {
      if (!item.geoJSON) continue
      const { node, line } = findPathPart(point, describePath(item.geoJSON), reach)
      if (node || line) return { item, shape: item.geoJSON, node, line }
    }
    return undefined
  }

  // The stage is updated first, so a page that reads it in onEdited finds the new shape.
  function change(item: Item, geoJSON: PlanShape) {
    const edited = { ...item, geoJSON }
    stage.updateItems([edited])
    events.onEdited(edited)
  }

  /** A point that is moved by itself joins what it comes near to. */
  function pull({ shape, nodes, from, reach }: NonNullable<typeof held>): Point {
    const to = pointerOnPlan(stage)
    const [node] = nodes
    // Several points keep their distances to each other, so they follow the pointer exactly and
    // snap to nothing.
    if (!node || nodes.length > 1) return { x: to.x - from.x, y: to.y - from.y }
    // Keeps the offset of the grasp: a point at (200, 250) taken at (203, 251) and led to (233,
    // 221) is wanted at (230, 220).
    const wanted = { x: node.x + to.x - from.x, y: node.y + to.y - from.y }
    // The point itself and its own lines are left out, or it would snap back to where it lies.
    const joined = snapToPath(wanted, without(describePath(shape), node), reach / 2)
    return { x: joined.x - node.x, y: joined.y - node.y }
  }

  /** The moved points stay selected. */
  function move(item: Item, shape: PlanShape, nodes: readonly PathNode[], by: Point) {
    const moved = moveNodes(shape, nodes, by)
    // The moved shape has new records, so each point is found again by its expected place, with a
    // tolerance of one pixel.
    const places = nodes.map(({ x, y }) => findPathPart({ x: x + by.x, y: y + by.y }, describePath(moved), 1).node)
    // Comes before the change, so that whoever hears of the edit finds the new records already
    // selected.
    select(
      [],
      places.filter((node) => node !== undefined),
    )
    change(item, moved)
  }

  const tool: PlanTool = {
    grasp(event) {
      ;({ pointerType } = event)
      const [from, reach] = [pointerOnPlan(stage), reachOf(pointerType, stage)]
      const found = findPart(from, reach)
      // Forgets an earlier grasp, so that one refused below leaves nothing for drag or release to
      // move.
      held = undefined
      if (!found?.node || isMeantForPlace(event.target, stage)) return false
      const isSelected = state.nodes.includes(found.node)
      // A finger may have come down there to move the plan.
      if (pointerType === 'touch' && !isSelected) return false
      // Taking hold of one selected point takes all selected ones along; an unselected point moves
      // alone, whatever is selected.
      held = { ...found, nodes: isSelected ? state.nodes : [found.node], from, reach }
      return true
    },
    drag() {
      if (!held) return
      const { item, shape, nodes } = held
      const pulled = { id: item.id, geoJSON: moveNodes(shape, nodes, pull(held)) }
      runInAction(() => (state.pulled = pulled))
    },
    release() {
      if (held) move(held.item, held.shape, held.nodes, pull(held))
    },
    // Takes away only the preview. The item was never changed during the drag, so nothing has to
    // be put back.
    drop: () => runInAction(() => (state.pulled = undefined)),
    tap(event) {
      if (isMeantForPlace(event.target, stage)) return false
      const found = findPart(pointerOnPlan(stage), reachOf(pointerType, stage))
      if (found?.node) events.onNodeClick(found.node, event)
      else if (found?.line) events.onLineClick(found.line, event)
      return found !== undefined
    },
    // Without a selection, or for other keys, it returns false and removes nothing.
    press({ key }) {
      const { lines, nodes } = getSelected()
      if ((key !== 'Delete' && key !== 'Backspace') || lines.length + nodes.length === 0) return false
      remove()
      return true
    },
  }

  function remove() {
    // Read before select empties them; removePathParts below still needs them.
    const { lines, nodes } = state
    select([], [])
    for (const item of paths.get()) {
      if (!item.geoJSON) continue
      const parts = describePath(item.geoJSON)
      const isHere =
        lines.some((line) => parts.lines.includes(line)) || nodes.some((node) => parts.nodes.includes(node))
      // Ways without a selected part are skipped, so no edit is reported for them.
      if (isHere) change(item, removePathParts(item.geoJSON, lines, nodes))
    }
  }

  return {
    ...tool,
    state,
    getPaths: () => paths.get(),
    getSelected,
    select,
    remove,
    pickLine: events.onLineClick,
    pickNode: events.onNodeClick,
    /** By keys, in screen pixels. */
    nudge(node: PathNode, by: Point) {
      // At a scale of 2, a nudge of 4 screen pixels moves the point by 2 on the plan.
      const scale = scaleOf(stage)
      for (const item of paths.get()) {
        if (!item.geoJSON || !describePath(item.geoJSON).nodes.includes(node)) continue
        // As with the pointer, a selected point brings the whole selection along.
        const nodes = state.nodes.includes(node) ? state.nodes : [node]
        move(item, item.geoJSON, nodes, { x: by.x / scale, y: by.y / scale })
        return
      }
    },
  }
}

/** Where a door or lift lies on a way, a tap is for the door. */
function isMeantForPlace(target: EventTarget, stage: PlanStage): boolean {
  // Looks upwards from what was hit, since the target may be a child of the element that carries
  // data-item.
  const id = target instanceof Element && target.closest('[data-item]')?.getAttribute('data-item')
  const item = id ? stage.getDrawnItem(id)?.item : undefined
  return item?.clickable === true && describeShape(item.geoJSON)?.kind === 'point'
}

/**
 * The tracks still name the node, which does no harm: findPathPart looks at nodes and lines only.
 */
const without = ({ nodes, lines, tracks }: PathParts, node: PathNode): PathParts => ({
  nodes: nodes.filter((other) => other !== node),
  lines: lines.filter(({ from, to }) => from !== node && to !== node),
  tracks,
})
