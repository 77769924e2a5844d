/*
 * Renders a floor plan with the drawing and editing layers as its children, all sharing one set of
 * tools. The tools' stage goes into the plan, and the plan's api passes through extendApi before
 * the page receives it. Handlers for drawing and editing are taken out of the props and go to the
 * tools; the remaining props reach the plan unchanged.
 */
import { useId, useState } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { useTranslations } from '~/kit/translations'
import { OvuiFloorplanEditorV2 } from '../floor-plan'
import type { FloorPlanItem } from '../floor-plan-item'
import { DraftDrawing } from './draft-drawing'
import { DrawingHint } from './drawing-hint'
import { EntryMarkers } from './entry-markers'
import type { FloorPlanEditorProps } from './floor-plan-editor-api'
import * as styles from './floor-plan-editor.css'
import { PathHandles } from './path-handles'
import { createPlanTools } from './plan-tools'
import { SelectedItems } from './selected-items'
import { ShapeHandles } from './shape-handles'

/** A floor's plan on which people draw places, zones and ways, and change what lies there. */
export function FloorPlanEditor<Item extends FloorPlanItem>({
  onApiReady,
  onItemDrawn,
  onDrawingCancelled,
  onShapeEdited,
  onPathClick,
  onPathNodeClick,
  pathReach,
  ...plan
}: FloorPlanEditorProps<Item>) {
  const { translate } = useTranslations()
  // Made once per mounted editor. Tools made anew on a render would lose the selection and any
  // half-finished drawing.
  const [tools] = useState(() => createPlanTools<Item>())
  const keysId = useId()
  // Repeated on each render because the tools outlive it; handed over once, the handlers would
  // stay those of the first render.
  tools.listen({ onItemDrawn, onDrawingCancelled, onShapeEdited, onPathClick, onPathNodeClick })
  return (
    <div className={styles.frame}>
      <OvuiFloorplanEditorV2 {...plan} stage={tools.stage} onApiReady={(api) => onApiReady?.(tools.extendApi(api))}>
        <SelectedItems tools={tools} />
        <EntryMarkers items={plan.items} reach={pathReach} />
        <PathHandles tools={tools} />
        <ShapeHandles tools={tools} keysId={keysId} />
        <DraftDrawing tools={tools} />
      </OvuiFloorplanEditorV2>
      <DrawingHint tools={tools} />
      <VisuallyHidden id={keysId} aria-hidden>
        {translate('Arrow keys move it. Enter adds a corner after it, Delete removes it.')}
      </VisuallyHidden>
    </div>
  )
}
