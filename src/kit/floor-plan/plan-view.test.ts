// @vitest-environment node
import { describe, expect, it } from 'vitest'
import { FpeGeoDataUtils } from './geo-data-utils'
import {
  centerOn,
  centerWhatFits,
  frameBoundary,
  fromCenterPoint,
  limitView,
  placePlan,
  toCenterPoint,
  toPlanPoint,
} from './plan-view'

const measuresOf = (stageWidth: number, stageHeight: number) => ({
  stageWidth,
  stageHeight,
  planWidth: 800,
  planHeight: 600,
})
const box = (width: number, height: number) =>
  FpeGeoDataUtils.getBoundaryFromPoints([
    { x: 200, y: 100 },
    { x: 200 + width, y: 100 + height },
  ])

describe('a plan’s view', () => {
  it.each([
    ['wide places by their width', 800, 600, box(400, 100), 0.7, 1.4],
    ['a square on an upright stage by its width', 600, 800, box(100, 100), 0.7, 5.6],
    ['tall places by their height', 600, 800, box(100, 400), 0.7, 1.05],
    ['a little wider than tall, on a very wide stage, by what can be seen', 2400, 600, box(210, 200), 0.9, 2.4],
    ['a single point with what is around it', 800, 600, box(0, 0), 0.7, 3.5],
  ])('frames %s', (_, stageWidth, stageHeight, boundary, share, zoom) => {
    const measures = measuresOf(stageWidth, stageHeight)
    const view = frameBoundary(boundary, measures, share)
    expect(view.zoom).toBeCloseTo(zoom, 5)
    const middle = toPlanPoint({ x: stageWidth / 2, y: stageHeight / 2 }, view, measures)
    expect(middle.x).toBeCloseTo(boundary.l + boundary.w / 2)
    expect(middle.y).toBeCloseTo(boundary.t + boundary.h / 2)
  })

  it('has the plan in the middle where all of its width fits', () => {
    const measures = measuresOf(2400, 600)
    const view = centerWhatFits(frameBoundary(box(100, 300), measures), measures)
    const middle = toPlanPoint({ x: 1200, y: 300 }, view, measures)
    expect(middle.x).toBeCloseTo(400)
    expect(middle.y).toBeCloseTo(250)
  })

  it('is kept as shares of the stage, off its middle', () => {
    const measures = measuresOf(1000, 500)
    expect(toCenterPoint({ zoom: 1, x: 0, y: 0 }, measures)).toEqual({ x: 0, y: 0, zoom: 1 })
    expect(toCenterPoint({ zoom: 3, x: -1000, y: -500 }, measures)).toEqual({ x: 0, y: 0, zoom: 3 })
    const view = centerOn({ x: 120, y: 80 }, 2.5, measures)
    const again = fromCenterPoint(toCenterPoint(view, measures), measures)
    expect(again.x).toBeCloseTo(view.x)
    expect(again.y).toBeCloseTo(view.y)
  })

  it('never loses the plan', () => {
    const measures = measuresOf(800, 600)
    const far = limitView({ zoom: 40, x: 1e6, y: -1e6 }, measures)
    expect(far.zoom).toBe(10)
    const { x, y, scale } = placePlan(far, measures)
    expect([x, y + 600 * scale]).toEqual([400, 300])
  })
})
