import { observer } from 'mobx-react-lite'
import { memo } from 'react'
import { Icon } from '~/kit/icons/icon'
import { initialsOf } from '~/kit/media/initials'
import { colors } from '~/kit/styles/tokens'
import * as styles from './floor-plan.css'
import type { FloorPlanItem } from './floor-plan-item'
import { isInside, type Point } from './geo-data-utils'
import { describeShape, type ItemShape } from './item-shape'
import type { DrawnItem, PlanStage } from './plan-stage'
import { defaultMarkerSize } from './plan-shapes'

/** Screen pixels that a place has to be wide. */
const [widthForMarker, widthForLabel] = [20, 48]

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
  const { active, sight } = stage.state
  const item = active === undefined ? undefined : stage.getDrawnItem(active)?.item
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

function markerSizeOf({ style, avatars }: FloorPlanItem, scale: number): number {
  const own = avatars?.length ? (style?.bubbleSize ?? style?.markerSize) : style?.markerSize
  const size = own ?? defaultMarkerSize
  return style?.autoResize === false ? size * scale : size
}

const placeAt = ({ x, y }: Point) => `translate(calc(var(--scale) * ${x}px), calc(var(--scale) * ${y}px))`

interface MarkerProps {
  entry: DrawnItem
  shape: ItemShape
  scale: number
  isSelected: boolean
}

const Marker = memo(function Marker({ entry: { item }, shape, scale, isSelected }: MarkerProps) {
  const { name = '', avatars = [], attendeesToDisplay = 1, style = {} } = item
  const { icon, iconSize, halo, fontSize = 13, showLabel, showMarker, centerOverlayHorizontally = true } = style
  const isPoint = shape.kind === 'point'
  const [width, height] = [shape.boundary.w * scale, shape.boundary.h * scale]
  const room = isPoint ? Infinity : Math.min(width, height) * 0.85
  const color = isSelected ? colors.neutral0 : (style.color ?? colors.neutral900)

  const outline = halo && !isSelected && { stroke: halo.color, strokeWidth: halo.width * 2 }
  const faces = showMarker === false ? [] : avatars
  const hasMarker = faces.length > 0 || (Boolean(icon) && showMarker !== false)
  const size = Math.min(room, markerSizeOf(item, scale))
  const hasRoom = width >= widthForLabel && (!hasMarker || height >= size + fontSize * 1.5)
  // A point has no place of its own, so its name would lie on others'.
  const isLabelled = Boolean(name) && (isPoint ? showLabel === true : showLabel !== false && hasRoom)
  const isInCorner = item.type === 'Zone' && !centerOverlayHorizontally
  const origin = isInCorner ? { x: shape.boundary.l, y: shape.boundary.t } : shape.center
  if (!hasMarker && !isLabelled) return null
  const noteSize = fontSize * 0.85
  const heights = (hasMarker ? size : 0) + fontSize * 1.5 + noteSize * 1.4
  const hasRoomForNote = isLabelled && !isInCorner && !isPoint && height >= heights
  const note = hasRoomForNote && [item.note, item.shortNote].find((text) => text && fits(text, width, noteSize))
  const shift = note ? noteSize * 0.6 : 0
  const markerY = (isLabelled && !isInCorner && !isPoint && hasMarker ? -fontSize * 0.7 : 0) - shift
  const labelY = hasMarker ? markerY + size / 2 + fontSize * 0.8 : markerY

  return (
    <g className={styles.marker} style={{ transform: placeAt(origin) }}>
      {faces.length > 0 ? (
        <Faces people={faces} most={attendeesToDisplay} size={size} y={markerY} />
      ) : (
        hasMarker && (
          <>
            {outline && !isPoint && <circle r={size / 2} cy={markerY} fill={outline.stroke} />}
            {icon && <MarkerIcon icon={icon} size={Math.min(size, iconSize ?? size * 0.6)} y={markerY} color={color} />}
          </>
        )
      )}
      {isLabelled && (
        <text
          className={isInCorner ? styles.cornerLabel : styles.label}
          x={isInCorner ? 8 : 0}
          y={isInCorner ? 8 : labelY}
          fontSize={fontSize}
          fill={isPoint ? colors.neutral900 : color}
          {...outline}
        >
          {isPoint ? name : shorten(name, countLetters(width, fontSize))}
        </text>
      )}
      {note && (
        <text
          className={styles.label}
          y={labelY + fontSize * 1.2}
          fontSize={noteSize}
          fontWeight="normal"
          fill={color}
          {...outline}
        >
          {note}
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

/** How many find room side by side. */
const countLetters = (width: number, fontSize: number) => (width - 8) / (fontSize * 0.56)

const fits = (text: string, width: number, fontSize: number) => text.length <= countLetters(width, fontSize)

/** Desks are told apart by their numbers, so "Desk 2.14" becomes "2.14" where there is little room. */
function shorten(text: string, letters: number): string {
  if (text.length <= letters) return text
  const [, number] = /\s(\S*\d\S*)$/.exec(text) ?? []
  if (number && number.length <= letters + 1) return number
  return `${text.slice(0, Math.max(1, Math.floor(letters) - 1)).trimEnd()}…`
}
