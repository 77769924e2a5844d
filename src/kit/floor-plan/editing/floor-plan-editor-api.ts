import type { KeyboardEvent, MouseEvent } from 'react'
import type { PlanShape } from '~/platform/plan-shape'
import type { FloorPlanProps } from '../floor-plan'
import type { FloorPlanApi } from '../floor-plan-api'
import type { FloorPlanItem } from '../floor-plan-item'
import type { Point } from '../geo-data-utils'
import type { PathNode } from '../path-network'
import type { PathLine } from './path-parts'

/** A place of one point, a place's outline, a zone's outline, or a way to walk. */
export type DrawingKind = 'point' | 'trace' | 'polygon' | 'path'

export interface FloorPlanEditorProps<Item extends FloorPlanItem> extends Omit<
  FloorPlanProps<Item>,
  'onApiReady' | 'stage' | 'children'
> {
  onApiReady?: (api: FloorPlanEditorApi<Item>) => void
  /** Drawing is over then: ask for the next one here, and people go on. Of a "path", it has all lines, also the older. */
  onItemDrawn?: (drawn: { kind: DrawingKind; geoJSON: PlanShape }) => void
  /** Somebody gave up drawing. */
  onDrawingCancelled?: () => void
  /** A place, a zone or a way with its new `geoJSON`. The plan shows it already. */
  onShapeEdited?: (item: Item) => void
  /** Ways whose item is `clickable` can be picked by their lines and points. */
  onPathClick?: (line: PathLine, event: MouseEvent | KeyboardEvent) => void
  onPathNodeClick?: (node: PathNode, event: MouseEvent | KeyboardEvent) => void
  /** How far from a way a place still belongs to it, in the plan's pixels. Nearer ones show where they are entered. */
  pathReach?: number
}

/** What the page of an editor may ask of its plan, beside what every plan does. Observers follow what is selected. */
export interface FloorPlanEditorApi<Item extends FloorPlanItem = FloorPlanItem> extends FloorPlanApi<Item> {
  /** Lets people draw one. A "path" joins the ways that are given. */
  createNewItem: (kind: DrawingKind, options?: { path?: readonly { geoJSON?: PlanShape | null }[] }) => void
  /** Ends drawing without `onDrawingCancelled`. */
  cancelNewItem: () => void
  /** Shows the corners of one item, which people drag. An item that is a single point can be moved. */
  enableItemShapeEditing: (id: string, isEnabled: boolean) => void
  /** So that its boundary begins there. */
  moveItem: (id: string, to: Point) => Item | undefined
  selectPathLines: (lines?: readonly PathLine[]) => void
  getSelectedPathLines: () => PathLine[]
  selectPathNodes: (nodes?: readonly PathNode[]) => void
  getSelectedPathNodes: () => PathNode[]
  /** Takes the selected lines and points out of their ways, and says so by `onShapeEdited`. */
  removeSelectedPathParts: () => void
}
