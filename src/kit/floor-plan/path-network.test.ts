// @vitest-environment node
import { describe, expect, it } from 'vitest'
import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { FpeGeoDataUtils, FpePoiLayerUtil, nearestOnLine } from './geo-data-utils'
import { FpePathFeatureUtils, type PathReach } from './path-network'

const { buildNetworkGraphFromGeoJSON, buildPathDictionary, createNodeKey, getNearestPointFromDictionary } =
  FpePathFeatureUtils
const { getPathLength, getShortestPath } = FpePathFeatureUtils

const paths = (...coordinates: PlanPoint[][]): PlanShape => ({
  type: 'Feature',
  geometry: { type: 'MultiLineString', coordinates },
})

function walk(network: PlanShape, from: PlanPoint, to: PlanPoint) {
  return getShortestPath(buildNetworkGraphFromGeoJSON(network), createNodeKey(from), createNodeKey(to))
}

describe('a floor’s paths', () => {
  it.each<[string, PlanShape, PlanPoint, PlanPoint, string[] | undefined]>([
    [
      'cross without a shared point',
      paths(
        [
          [0, 50],
          [100, 50],
        ],
        [
          [50, 0],
          [50, 100],
        ],
      ),
      [0, 50],
      [50, 100],
      ['0_50', '50_50', '50_100'],
    ],
    [
      'touch in the middle, nearly',
      paths(
        [
          [0, 0],
          [100, 0],
        ],
        [
          [50, 1.5],
          [50, 80],
        ],
      ),
      [0, 0],
      [50, 80],
      ['0_0', '50_1.5', '50_80'],
    ],
    [
      'end within two pixels',
      paths(
        [
          [0, 0],
          [50, 0],
        ],
        [
          [51, 1],
          [90, 1],
        ],
      ),
      [0, 0],
      [90, 1],
      ['0_0', '50_0', '90_1'],
    ],
    [
      'end further apart',
      paths(
        [
          [0, 0],
          [50, 0],
        ],
        [
          [53, 0],
          [90, 0],
        ],
      ),
      [0, 0],
      [90, 0],
      undefined,
    ],
    [
      'lie on each other',
      paths(
        [
          [0, 0],
          [60, 0],
        ],
        [
          [40, 0],
          [90, 0],
        ],
      ),
      [0, 0],
      [90, 0],
      ['0_0', '40_0', '60_0', '90_0'],
    ],
    [
      'begin and end between corners',
      paths([
        [0, 0],
        [100, 0],
        [100, 100],
      ]),
      [30, 0],
      [100, 40],
      ['30_0', '100_0', '100_40'],
    ],
    [
      'hold both ends in one stretch',
      paths([
        [0, 0],
        [100, 0],
      ]),
      [30, 0],
      [70, 0],
      ['30_0', '70_0'],
    ],
    [
      'lead nowhere from a point beside them',
      paths([
        [0, 0],
        [100, 0],
      ]),
      [30, 9],
      [70, 0],
      undefined,
    ],
  ])('%s', (_, network, from, to, route) => {
    expect(walk(network, from, to)).toEqual(route)
  })

  it('begin at the nearest point of a line, within reach of the place’s outline', () => {
    const dictionary = buildPathDictionary(
      paths([
        [0, 0],
        [100, 0],
      ]),
    )
    const nearest = (reach?: PathReach) => getNearestPointFromDictionary({ x: 40, y: 30 }, dictionary, reach)
    const outline = [
      { x: 20, y: 20 },
      { x: 60, y: 20 },
      { x: 60, y: 40 },
      { x: 20, y: 40 },
    ]
    expect(nearest()).toEqual({ x: 40, y: 0 })
    expect(nearest({ distance: 20 })).toBeUndefined()
    expect(nearest({ distance: 20, outline })).toEqual({ x: 40, y: 0 })
    expect(nearest({ distance: 19, outline })).toBeUndefined()
    expect(getNearestPointFromDictionary({ x: 0, y: 0 }, buildPathDictionary(null))).toBeUndefined()
  })

  it('are walked as shortly as a plain search over all lines finds it', () => {
    const random = dealNumbers(7)
    const lines = Array.from({ length: 30 }, (): PlanPoint[] =>
      Array.from({ length: 2 }, (): PlanPoint => [Math.round(random() * 1000), Math.round(random() * 1000)]),
    )
    const network = paths(...lines)
    const graph = buildNetworkGraphFromGeoJSON(network)
    const lengthBetween = searchPlainly(lines)
    const somewhere = (): PlanPoint => {
      const [[fromX, fromY] = [0, 0], [toX, toY] = [0, 0]] = lines[Math.floor(random() * lines.length)] ?? []
      const share = random()
      return [fromX + share * (toX - fromX), fromY + share * (toY - fromY)]
    }
    // What can't be reached counts as very far.
    const detours = Array.from({ length: 200 }, () => {
      const [from, to] = [somewhere(), somewhere()]
      const route = getShortestPath(graph, createNodeKey(from), createNodeKey(to))
      return (route ? getPathLength(route) : 1e6) - Math.min(1e6, lengthBetween(from, to))
    })
    // Where lines only nearly touch, each search may save two pixels that the other walks.
    expect(detours.filter((detour) => Math.abs(detour) > 10)).toEqual([])
  })
})

describe('shapes on a plan', () => {
  const box = (l: number, t: number, size = 10) =>
    FpeGeoDataUtils.getBoundaryFromPoints([
      { x: l, y: t },
      { x: l + size, y: t + size },
    ])

  it('balance at their middle, wherever their corners are', () => {
    const corners: PlanPoint[] = [
      [0, 0],
      [5, 0],
      [10, 0],
      [10, 10],
      [0, 10],
      [0, 0],
    ]
    const points = FpePoiLayerUtil.convertGeoJsonToPoints({
      type: 'Feature',
      geometry: { type: 'Polygon', coordinates: [corners] },
    })
    expect(FpePoiLayerUtil.centerOfMass(points)).toEqual({ x: 5, y: 5 })
    expect(FpePoiLayerUtil.centerOfMass([{ x: 2, y: 4 }])).toEqual({ x: 2, y: 4 })
  })

  it.each([
    ['up when all ways are as far', box(0, 0), undefined, { l: 0, t: -10 }],
    ['sideways past a margin above and below', box(0, 0), { x: 0, y: 5 }, { l: -10, t: 0 }],
    ['not at all when they only touch', box(10, 0), undefined, { l: 10, t: 0 }],
  ])('move apart: %s', (_, other, margin, expected) => {
    expect(FpeGeoDataUtils.enforceBoundarySpacing(box(0, 0), other, margin)).toMatchObject(expected)
  })
})

/** The same numbers in each run. */
function dealNumbers(seed: number) {
  let state = seed
  return () => {
    state = (state * 16807) % 2147483647
    return state / 2147483647
  }
}

/** Every crossing of every pair of lines, and every way between them, tried until none gets shorter. */
function searchPlainly(lines: PlanPoint[][]) {
  const crossings = lines.flatMap(([a, b], first) =>
    lines.slice(first + 1).flatMap(([c, d], offset) => {
      if (!a || !b || !c || !d) return []
      const turn = (b[0] - a[0]) * (d[1] - c[1]) - (b[1] - a[1]) * (d[0] - c[0])
      const s = ((c[0] - a[0]) * (d[1] - c[1]) - (c[1] - a[1]) * (d[0] - c[0])) / turn
      const t = ((c[0] - a[0]) * (b[1] - a[1]) - (c[1] - a[1]) * (b[0] - a[0])) / turn
      if (!(s >= 0 && s <= 1 && t >= 0 && t <= 1)) return []
      const point: PlanPoint = [a[0] + s * (b[0] - a[0]), a[1] + s * (b[1] - a[1])]
      return [{ point, on: [first, first + 1 + offset] }]
    }),
  )
  const linesAt = ([x, y]: PlanPoint) =>
    lines.flatMap(([a, b], index) => {
      if (!a || !b) return []
      const nearest = nearestOnLine({ x, y }, { x: a[0], y: a[1] }, { x: b[0], y: b[1] })
      return Math.hypot(x - nearest.x, y - nearest.y) <= 2 ? [index] : []
    })
  const ends = lines.flat().map((point) => ({ point, on: linesAt(point) }))

  return (from: PlanPoint, to: PlanPoint) => {
    const stops = [{ point: from, on: linesAt(from) }, ...crossings, ...ends, { point: to, on: linesAt(to) }]
    const lengths = stops.map((_, index) => (index === 0 ? 0 : Infinity))
    for (let changed = true; changed;) {
      changed = false
      stops.forEach((stop, index) =>
        stops.forEach((next, nextIndex) => {
          if (!stop.on.some((line) => next.on.includes(line))) return
          const step = Math.hypot(stop.point[0] - next.point[0], stop.point[1] - next.point[1])
          const length = (lengths[index] ?? Infinity) + step
          if (length >= (lengths[nextIndex] ?? Infinity) - 1e-9) return
          lengths[nextIndex] = length
          changed = true
        }),
      )
    }
    return lengths.at(-1) ?? Infinity
  }
}
