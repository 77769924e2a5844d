import { observer } from 'mobx-react-lite'
import {
  type KeyboardEvent,
  type MouseEvent,
  type PointerEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { listFacts } from '~/platform/texts/phrases'
import { createFloorPlanApi, type FloorPlanApi } from './floor-plan-api'
import type { FloorPlanItem, FloorPlanOptions } from './floor-plan-item'
import * as styles from './floor-plan.css'
import { FpeGeoDataUtils } from './geo-data-utils'
import { describeShape } from './item-shape'
import { createPlanGestures, leaveOutClicks, zoomByWheel } from './plan-gestures'
import { findActive, onPlanKey } from './plan-keys'
import { PlanMarkers } from './plan-markers'
import { PlanShapes } from './plan-shapes'
import { createPlanStage, type PlanStage } from './plan-stage'
import * as views from './plan-view'
import { usePlanPicture } from './use-plan-picture'

export interface FloorPlanProps<Item extends FloorPlanItem> {
  'aria-label': string
  /** The plan's picture. */
  url?: string | null
  options?: FloorPlanOptions
  /** From the lowest to the uppermost. Only records that are new here are drawn again. */
  items: readonly Item[]
  /** Where people look first, as `getCenterPoint` gives it. */
  defaultView?: views.PlanView | null
  onApiReady?: (api: FloorPlanApi<Item>) => void
  onFloorPlanLoaded?: () => void
  onFloorPlanFailed?: () => void
  onZoomChange?: (zoom: number) => void
  onItemClick?: (item: Item, event: MouseEvent | KeyboardEvent) => void
  onStageDoubleClick?: (event: MouseEvent) => void
  /** For tools, which have made it themselves. */
  stage?: PlanStage<Item>
  /** SVG of a tool, above everything. */
  children?: ReactNode
}

/**
 * A floor's plan with its places, as large as what it stands in. People pan, zoom and pick; the page steers it by the
 * record that `onApiReady` hands over.
 */
export function OvuiFloorplanEditorV2<Item extends FloorPlanItem>({
  'aria-label': name,
  url,
  options = {},
  items,
  defaultView,
  onApiReady,
  onFloorPlanLoaded,
  onFloorPlanFailed,
  onZoomChange,
  onItemClick,
  onStageDoubleClick,
  stage: stageOfTools,
  children,
}: FloorPlanProps<Item>) {
  const [stage] = useState(() => stageOfTools ?? createPlanStage<Item>())
  const [gestures] = useState(() => createPlanGestures(stage))
  const [api] = useState(() => createFloorPlanApi(stage))
  const element = useRef<HTMLDivElement>(null)
  const lower = useRef<SVGSVGElement>(null)
  const upper = useRef<SVGSVGElement>(null)
  const picture = usePlanPicture(url, onFloorPlanLoaded, onFloorPlanFailed)
  const { width, height } = url && !picture ? unknownSize : measurePlan(options, picture, items)

  stage.configure(options, onZoomChange)
  useLayoutEffect(() => stage.setItems(items), [stage, items])
  useLayoutEffect(() => {
    if (!element.current || !lower.current || !upper.current) return undefined
    const { current: place } = element
    const measure = () => stage.resize(place.clientWidth, place.clientHeight)
    const detach = stage.attach({ lower: lower.current, upper: upper.current })
    const stopWheel = zoomByWheel(place, stage)
    const stopTouches = leaveOutClicks(place, gestures.endTouch)
    const observer = new ResizeObserver(measure)
    observer.observe(place)
    measure()
    return () => {
      observer.disconnect()
      stopWheel()
      stopTouches()
      detach()
    }
  }, [stage, gestures])
  const { x, y, zoom } = defaultView ?? { x: 0, y: 0, zoom: views.DEFAULT_ZOOM }
  useLayoutEffect(() => stage.open(width, height, { x, y, zoom }), [stage, width, height, x, y, zoom])
  const handOver = useEffectEvent(() => onApiReady?.(api))
  useEffect(() => {
    handOver()
  }, [])

  function onPointerUp(event: PointerEvent) {
    const isTap = gestures.isTap(event)
    gestures.onPointerUp(event)
    if (isTap) onClick(event)
  }

  function onClick(event: MouseEvent) {
    const click = gestures.readClick(event)
    if (click === 'none' || stage.getTool()?.tap?.(event)) return
    if (click === 'double' && !options.isStill) {
      const { planPosition } = stage.getPointerPositionInfo()
      stage.zoomTo(stage.getView().zoom * (options.styles?.zoom?.doubleTapZoomScale || 2))
      stage.jumpTo(views.centerOn(planPosition, stage.getView().zoom, stage.getMeasures()))
      onStageDoubleClick?.(event)
      return
    }
    const id = event.target instanceof Element && event.target.closest('[data-item]')?.getAttribute('data-item')
    const item = id ? stage.getDrawnItem(id)?.item : undefined
    if (item?.clickable) onItemClick?.(item, event)
  }

  const isStill = options.isStill === true
  return (
    <div
      ref={element}
      className={`${styles.stage} ${isStill ? '' : styles.movable}`}
      role={isStill ? 'group' : 'application'}
      aria-label={name}
      tabIndex={isStill ? undefined : 0}
      onPointerDown={gestures.onPointerDown}
      onPointerMove={gestures.onPointerMove}
      onPointerUp={onPointerUp}
      onPointerCancel={gestures.onPointerCancel}
      onClick={onClick}
      onKeyDown={(event) => onPlanKey(event, stage, onItemClick)}
    >
      <svg
        ref={lower}
        className={styles.lower}
        visibility={width ? undefined : 'hidden'}
        viewBox={`0 0 ${width || 1} ${height || 1}`}
        aria-hidden
      >
        {picture && !picture.hasFailed && (
          <image href={picture.url} width={width} height={height} preserveAspectRatio="none" />
        )}
        <PlanShapes stage={stage} />
      </svg>
      <svg ref={upper} className={styles.upper} visibility={width ? undefined : 'hidden'}>
        <g aria-hidden>
          <PlanMarkers stage={stage} />
        </g>
        {children}
      </svg>
      <ActiveName stage={stage} />
    </div>
  )
}

/** Puts a tool's handle at a point of the plan, where it keeps its size. */
export const AtPlanPoint = ({ x, y, children }: { x: number; y: number; children: ReactNode }) => (
  <g
    style={{ transform: `translate(calc(var(--scale) * ${x}px), calc(var(--scale) * ${y}px))`, pointerEvents: 'auto' }}
  >
    {children}
  </g>
)

const ActiveName = observer(function ActiveName({ stage }: { stage: PlanStage }) {
  const item = findActive(stage)
  return <VisuallyHidden role="status">{listFacts([item?.name, item?.status])}</VisuallyHidden>
})

/** Until a picture has come, nothing is drawn that would jump then. */
const unknownSize = { width: 0, height: 0 }

/** Without a size or a picture, the plan is as large as what lies on it. */
function measurePlan(
  options: FloorPlanOptions,
  picture: ReturnType<typeof usePlanPicture>,
  items: readonly FloorPlanItem[],
) {
  const { floorplanWidth, floorplanHeight } = options.styles ?? {}
  if (floorplanWidth && floorplanHeight) return { width: Number(floorplanWidth), height: Number(floorplanHeight) }
  if (picture && picture.width > 0) return picture
  const { r, b } = FpeGeoDataUtils.getBoundaryFromPoints(
    items.flatMap(({ geoJSON }) => describeShape(geoJSON)?.outline ?? []),
  )
  return { width: r, height: b }
}
