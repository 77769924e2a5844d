// @vitest-environment node
import { expect, test } from 'vitest'
import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { describeShape } from '../item-shape'
import { alignShapesHorizontalGeoJson, alignShapesVerticalGeoJson, isItemInside, measureArea } from './plan-geometry'

const box = (left: number, top: number, width: number, height: number): PlanShape => {
  const [right, bottom] = [left + width, top + height]
  const corners: PlanPoint[] = [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
    [left, top],
  ]
  return { type: 'Feature', geometry: { type: 'Polygon', coordinates: [corners] } }
}
const placesOf = (shapes: PlanShape[]) =>
  shapes.map((shape) => {
    const { l, t } = describeShape(shape)?.boundary ?? {}
    return [l, t]
  })

test('a zone holds the places whose middle it holds', () => {
  const zone = { geoJSON: box(0, 0, 100, 100) }
  const lift = (x: number, y: number): PlanShape => ({
    type: 'Feature',
    geometry: { type: 'Point', coordinates: [x, y] },
  })
  expect(isItemInside(zone, { geoJSON: box(70, 70, 50, 50) })).toBe(true)
  expect(isItemInside(zone, { geoJSON: box(80, 80, 50, 50) })).toBe(false)
  expect(isItemInside(zone, { geoJSON: lift(50, 50) })).toBe(true)
  expect(isItemInside({ geoJSON: lift(50, 50) }, zone)).toBe(false)
  expect(isItemInside({ geoJSON: null }, zone)).toBe(false)
  expect(measureArea(zone.geoJSON)).toBe(10_000)
})

test('shapes in a row share the middle line of the first, and move aside where they would overlap', () => {
  const shapes = [box(100, 100, 40, 40), box(120, 300, 40, 20), box(400, 0, 40, 40), box(90, 0, 40, 40)]
  alignShapesHorizontalGeoJson(shapes)
  expect(placesOf(shapes)).toEqual([
    [100, 100],
    [140, 110],
    [400, 100],
    [60, 100],
  ])

  const column = [box(10, 10, 40, 40), box(0, 0, 20, 40)]
  alignShapesVerticalGeoJson(column)
  expect(placesOf(column), 'nothing leaves the plan').toEqual([
    [10, 40],
    [20, 0],
  ])
})
