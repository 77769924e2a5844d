import { observer } from 'mobx-react-lite'
import type { KeyboardEvent } from 'react'
import { useTranslations } from '~/kit/translations'
import { AtPlanPoint } from '../floor-plan'
import { describeShape } from '../item-shape'
import { arrowDirections } from '../next-place'
import { Highlight } from '../plan-markers'
import * as styles from './floor-plan-editor.css'
import { cornersOf, middleOfSide, type Grip } from './outline-grips'
import type { PlanTools } from './plan-tools'

interface Props {
  tools: PlanTools
  /** Of the text that says what the keys do. */
  keysId: string
}

/** Screen pixels that a side has to be long to show its middle. */
const lengthForMiddle = 44

/** The outline that people are changing. Fingers find the corners by themselves; here the keyboard does. */
export const ShapeHandles = observer(function ShapeHandles({ tools: { stage, shaping }, keysId }: Props) {
  const { translate } = useTranslations()
  const item = shaping.getItem()
  const geoJSON = shaping.state.pulled ?? item?.geoJSON
  const shape = describeShape(geoJSON)
  const { sight } = stage.state
  if (!item || !geoJSON || !shape || !sight) return null
  const corners = cornersOf(geoJSON)
  // So that a small place can still be seen between them.
  const size = Math.max(4, Math.min(8, (Math.min(shape.boundary.w, shape.boundary.h) * sight.scale) / 4))

  const onKeyDown = (grip: Grip) => (event: KeyboardEvent) => {
    const { key, shiftKey } = event
    const direction = arrowDirections[key]
    const corner = grip !== 'all' && 'corner' in grip ? grip.corner : undefined
    const step = shiftKey ? 10 : 1
    if (direction) shaping.nudge(grip, { x: direction.x * step, y: direction.y * step })
    else if (corner !== undefined && key === 'Enter') shaping.nudge({ side: corner }, { x: 0, y: 0 })
    else if (corner !== undefined && (key === 'Delete' || key === 'Backspace')) shaping.removeCorner(corner)
    else return
    event.preventDefault()
    event.stopPropagation()
  }

  return (
    <>
      <g
        className={styles.wholeShape}
        tabIndex={0}
        role="button"
        aria-label={translate('Move {{name}}', { name: item.name ?? '' })}
        onKeyDown={onKeyDown('all')}
      >
        <Highlight item={item} shape={shape} scale={sight.scale} className={styles.outline} />
      </g>
      {corners.map((corner, index) => {
        const next = corners[(index + 1) % corners.length] ?? corner
        const length = Math.hypot(next.x - corner.x, next.y - corner.y) * sight.scale
        return (
          length >= lengthForMiddle && (
            <AtPlanPoint key={`${index} side`} {...middleOfSide(corners, index)}>
              <circle r={5} className={styles.side} />
            </AtPlanPoint>
          )
        )
      })}
      {corners.map((corner, index) => (
        // The keyboard stays at a corner while that moves.
        <AtPlanPoint key={`${index} corner`} {...corner}>
          <g
            className={styles.corner}
            tabIndex={0}
            role="button"
            aria-label={translate('Corner {{number}} of {{count}}', { number: index + 1, count: corners.length })}
            aria-describedby={keysId}
            onKeyDown={onKeyDown({ corner: index })}
          >
            <circle r={size} />
          </g>
        </AtPlanPoint>
      ))}
    </>
  )
})
