import { useMemo } from 'react'
import type { FloorPlanItem } from '../floor-plan-item'
import { FpeGeoDataUtils, isInside, nearestOnLine, type Point } from '../geo-data-utils'
import { describeShape } from '../item-shape'
import { FpePathFeatureUtils } from '../path-network'
import * as styles from './floor-plan-editor.css'

interface Props {
  items: readonly FloorPlanItem[]
  reach?: number
}

/** Dots from the ways to the places that people enter from there. What has none can't be walked to. */
export function EntryMarkers({ items, reach }: Props) {
  const entries = useMemo(() => (reach === undefined ? [] : findEntries(items, reach)), [items, reach])
  return entries.map(({ id, from, to }) => (
    <path key={id} d={`M${from.x},${from.y}L${to.x},${to.y}`} className={styles.entry} aria-hidden />
  ))
}

function findEntries(items: readonly FloorPlanItem[], distance: number) {
  const places = items.filter((item) => item.showResourceEntryMarker)
  if (places.length === 0) return []
  const stretches = items.flatMap(({ geoJSON }) =>
    describeShape(geoJSON)?.kind === 'line' ? FpePathFeatureUtils.buildPathDictionary(geoJSON) : [],
  )
  return places.flatMap(({ id, geoJSON }) => {
    const { outline = [], center } = describeShape(geoJSON) ?? {}
    const from = center && FpePathFeatureUtils.getNearestPointFromDictionary(center, stretches, { outline, distance })
    return from ? [{ id, from, to: findEdge(outline, from) }] : []
  })
}

/** Where people come into a place. A way may lead there by itself. */
function findEdge(outline: readonly Point[], from: Point): Point {
  if (isInside(from, outline)) return from
  const edges = outline.map((corner, index) =>
    nearestOnLine(from, corner, outline[(index + 1) % outline.length] ?? corner),
  )
  return edges.reduce<Point>(
    (nearest, edge) =>
      FpeGeoDataUtils.distanceBetweenPoints(edge, from) < FpeGeoDataUtils.distanceBetweenPoints(nearest, from)
        ? edge
        : nearest,
    edges[0] ?? from,
  )
}
