import { observer } from 'mobx-react-lite'
import { AtPlanPoint } from '../floor-plan'
import type { Point } from '../geo-data-utils'
import { isComplete, rectangleOf, type DrawingDraft } from './drawing-tool'
import * as styles from './floor-plan-editor.css'
import type { PlanTools } from './plan-tools'

/** What somebody is drawing, with a line to where the next corner would be. */
export const DraftDrawing = observer(function DraftDrawing({ tools }: { tools: PlanTools }) {
  const { draft } = tools.drawing.state
  if (!draft) return null
  const { kind, corners, next } = draft
  const isPath = kind === 'path'
  return (
    <g aria-hidden pointerEvents="none">
      <path d={`M${pointsOf(draft).map(print).join('L')}`} className={isPath ? styles.draftOfPath : styles.draft} />
      {next && <Cross {...next} />}
      {corners.map((corner, index) => {
        const isEnd = isComplete(draft) && (isPath ? index === corners.length - 1 : index === 0)
        return (
          // People may set two corners at one place, and corners never change places.
          <AtPlanPoint key={`${index} ${print(corner)}`} {...corner}>
            <g className={isEnd ? styles.heldCorner : styles.corner}>
              <circle r={isEnd ? 11 : 7} />
            </g>
          </AtPlanPoint>
        )
      })}
    </g>
  )
})

const Cross = ({ x, y }: Point) => (
  <AtPlanPoint x={x} y={y}>
    <path d="M-10 0H10M0-10V10" className={styles.cross} />
  </AtPlanPoint>
)

function pointsOf({ kind, corners, next, origin }: DrawingDraft): readonly Point[] {
  if (origin && next) return kind === 'path' ? [origin, next] : [...rectangleOf(origin, next), origin]
  const points = next ? [...corners, next] : corners
  return points.length > 0 ? points : [{ x: 0, y: 0 }]
}

const print = ({ x, y }: Point) => `${x},${y}`
