import { observer } from 'mobx-react-lite'
import { memo } from 'react'
import { Icon } from '~/kit/icons/icon'
import { initialsOf } from '~/kit/media/initials'
import { colors } from '~/kit/styles/tokens'
import * as styles from './floor-plan.css'
import type { FloorPlanItem } from './floor-plan-item'
import { isInside, type Point } from './geo-data-utils'
import { describeShape, type ItemShape } from './item-shape'
import { layOutMarker, markerSizeOf, usualFontSize } from './marker-layout'
import { findActive } from './plan-keys'
import type { DrawnItem, PlanStage } from './plan-stage'

/** Screen pixels that a place has to be wide to have anything in it. */
const widthForMarker = 20

interface Props {
  stage: PlanStage
}

/** What keeps its size on the screen: lines, what is selected, and the markers and labels of what is in sight. */
export const PlanMarkers = observer(function PlanMarkers({ stage }: Props) {
  const { sight, ids, selected } = stage.state
  if (!sight) return null
  const { scale, box } = sight
  const drawn = ids.flatMap((id) => {
    const entry = stage.getDrawnItem(id)
    const shape = describeShape(entry?.item.geoJSON)
    return entry && shape ? [{ id, entry, shape }] : []
  })
  const covers = drawn.flatMap(({ entry, shape }, index) =>
    entry.item.blockOverlayRendering ? [{ index, outline: shape.outline }] : [],
  )
  const inSight = drawn.filter(({ entry, shape: { kind, boundary, center } }, index) => {
    const isNear = boundary.l <= box.r && boundary.r >= box.l && boundary.t <= box.b && boundary.b >= box.t
    const isWide = boundary.w * scale >= widthForMarker || (kind === 'point' && isPointWide(entry.item, scale))
    if (kind === 'line' || !isNear || !isWide) return false
    return !covers.some((cover) => cover.index > index && isInside(center, cover.outline))
  })
  return (
    <>
      {drawn.map(({ id, shape }) => shape.kind === 'line' && <Line key={id} path={shape.path} />)}
      {drawn
        .filter(({ id }) => selected.includes(id))
        .map(({ id, entry: { item }, shape }) => (
          <Highlight
            key={id}
            item={item}
            shape={shape}
            scale={scale}
            className={item.type === 'Zone' ? styles.selectedOutline : styles.selected}
          />
        ))}
      {inSight.map(({ id, entry, shape }) => (
        <Marker key={id} entry={entry} shape={shape} scale={scale} isSelected={selected.includes(id)} />
      ))}
      <ActivePlace stage={stage} />
    </>
  )
})

const isPointWide = ({ style }: FloorPlanItem, scale: number) =>
  style?.autoResize !== false || (style.markerSize ?? 0) * scale >= widthForMarker

const Line = ({ path }: { path: string }) => (
  <>
    <path d={path} className={styles.lineEdge} />
    <path d={path} className={styles.lineItself} />
  </>
)

const ActivePlace = observer(function ActivePlace({ stage }: Props) {
  const { sight } = stage.state
  const item = findActive(stage)
  const shape = describeShape(item?.geoJSON)
  if (!item || !shape || !sight) return null
  return <Highlight item={item} shape={shape} scale={sight.scale} className={styles.active} />
})

interface HighlightProps {
  item: FloorPlanItem
  shape: ItemShape
  scale: number
  className: string
}

/** Around a point it is a ring, a little wider than its marker. */
export const Highlight = ({ item, shape, scale, className }: HighlightProps) =>
  shape.kind === 'point' ? (
    <circle r={markerSizeOf(item, scale) / 2 + 4} className={className} style={{ transform: placeAt(shape.center) }} />
  ) : (
    <path d={shape.path} className={className} />
  )

const placeAt = ({ x, y }: Point) => `translate(calc(var(--scale) * ${x}px), calc(var(--scale) * ${y}px))`

interface MarkerProps {
  entry: DrawnItem
  shape: ItemShape
  scale: number
  isSelected: boolean
}

const Marker = memo(function Marker({ entry: { item }, shape, scale, isSelected }: MarkerProps) {
  const { avatars = [], attendeesToDisplay = 1, style = {} } = item
  const { icon, iconSize, halo, fontSize = usualFontSize } = style
  const { origin, marker, label, note } = layOutMarker(item, shape, scale)
  if (!marker && !label) return null
  const isPoint = shape.kind === 'point'
  const color = isSelected ? colors.neutral0 : (style.color ?? colors.neutral900)
  const outline = halo && !isSelected && { stroke: halo.color, strokeWidth: halo.width * 2 }
  return (
    <g className={styles.marker} style={{ transform: placeAt(origin) }}>
      {marker && avatars.length > 0 && <Faces people={avatars} most={attendeesToDisplay} {...marker} />}
      {marker && avatars.length === 0 && icon && (
        <>
          {outline && !isPoint && <circle r={marker.size / 2} cy={marker.y} fill={outline.stroke} />}
          <MarkerIcon
            icon={icon}
            size={Math.min(marker.size, iconSize ?? marker.size * 0.6)}
            y={marker.y}
            color={color}
          />
        </>
      )}
      {label && (
        <text
          className={label.isInCorner ? styles.cornerLabel : styles.label}
          x={label.isInCorner ? 8 : 0}
          y={label.y}
          fontSize={fontSize}
          fill={isPoint ? colors.neutral900 : color}
          {...outline}
        >
          {label.text}
        </text>
      )}
      {note && (
        <text
          className={styles.label}
          y={note.y}
          fontSize={note.fontSize}
          fontWeight="normal"
          fill={color}
          {...outline}
        >
          {note.text}
        </text>
      )}
    </g>
  )
})

const MarkerIcon = ({
  icon,
  size,
  y,
  color,
}: {
  icon: NonNullable<NonNullable<FloorPlanItem['style']>['icon']>
  size: number
  y: number
  color: string
}) => (
  // It points to something on the plan, which never turns round.
  <Icon path={icon} size={size} x={-size / 2} y={y - size / 2} strokeColor={color} style={{ scale: 'none' }} />
)

/** Side by side, each a little over the one before; the last says how many more there are. */
function Faces({
  people,
  most,
  size,
  y,
}: {
  people: NonNullable<FloorPlanItem['avatars']>
  most: number
  size: number
  y: number
}) {
  const shown = people.slice(0, Math.max(1, most))
  const more = people.length - shown.length
  const step = size * 0.75
  const left = (-step * (shown.length - 1)) / 2
  return shown.map(({ name, photo }, index) => {
    const isLast = more > 0 && index === shown.length - 1
    return (
      // People may share a name, and never change places.
      <g key={`${index} ${name}`} transform={`translate(${left + step * index} ${y})`}>
        <circle r={size / 2} fill={colors.brandPale} stroke={colors.neutral0} />
        <text className={styles.label} fontSize={size * 0.4} fill={colors.brand2}>
          {isLast ? `+${more + 1}` : initialsOf(name)}
        </text>
        {photo && !isLast && (
          <image
            className={styles.face}
            href={photo}
            x={-size / 2}
            y={-size / 2}
            width={size}
            height={size}
            preserveAspectRatio="xMidYMid slice"
          />
        )}
      </g>
    )
  })
}
