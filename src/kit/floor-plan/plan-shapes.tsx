import { observer } from 'mobx-react-lite'
import { colors } from '~/kit/styles/tokens'
import * as styles from './floor-plan.css'
import { describeShape } from './item-shape'
import type { PlanStage } from './plan-stage'

interface Props {
  stage: PlanStage
}

/** The places and zones themselves, in the plan's pixels. The browser finds which one was hit. */
export const PlanShapes = observer(function PlanShapes({ stage }: Props) {
  return stage.state.ids.map((id) => <PlanItemShape key={id} id={id} stage={stage} />)
})

const PlanItemShape = observer(function PlanItemShape({ id, stage }: Props & { id: string }) {
  const item = stage.getDrawnItem(id)?.item
  const shape = describeShape(item?.geoJSON)
  if (!item || !shape || shape.kind === 'line') return null
  const { fill, stroke, strokeWidth = 2, dash, autoResize, markerSize = defaultMarkerSize } = item.style ?? {}
  const defaults = stage.getOptions().styles?.defaultPoi
  const shared = {
    'data-item': id,
    'data-clickable': item.clickable || undefined,
    d: shape.path,
    className: styles.shape,
  }
  if (shape.kind === 'point') {
    // A dot as wide as its marker, on the screen or on the plan.
    return (
      <path
        {...shared}
        stroke={fill ?? defaults?.fill ?? colors.neutral400}
        strokeWidth={markerSize}
        strokeLinecap="round"
        style={autoResize === false ? { vectorEffect: 'none' } : undefined}
        pointerEvents={item.clickable ? 'stroke' : 'none'}
      />
    )
  }
  return (
    <path
      {...shared}
      fill={fill === null ? 'none' : (fill ?? defaults?.fill ?? colors.neutral0)}
      stroke={stroke ?? colors.neutral400}
      strokeWidth={strokeWidth}
      strokeDasharray={dash?.join(' ')}
      pointerEvents={item.clickable ? 'fill' : 'none'}
    />
  )
})

export const defaultMarkerSize = 28
