// @vitest-environment node
import { expect, test } from 'vitest'
import { FpeGeoDataUtils, type Point } from '../geo-data-utils'
import { findFreeSpot } from './free-spot'

const size = { width: 60, height: 40 }
const boxAt = ({ x, y }: Point, { width, height } = size) =>
  FpeGeoDataUtils.getBoundaryFromPoints([
    { x: x - width / 2, y: y - height / 2 },
    { x: x + width / 2, y: y + height / 2 },
  ])
const sight = FpeGeoDataUtils.getBoundaryFromPoints([
  { x: 0, y: 0 },
  { x: 600, y: 400 },
])
const middle = { x: 300, y: 200 }

test('new places come into the middle, then beside each other, and a room around them is no hindrance', () => {
  // The room covers 150000 square pixels, far above the limit of four times 60 by 40, which is
  // 9600, so it doesn't count as taken.
  const others = [boxAt(middle, { width: 500, height: 300 })]
  expect(findFreeSpot(middle, size, others, sight)).toEqual(middle)
  for (let count = 0; count < 8; count++) {
    const box = boxAt(findFreeSpot(middle, size, others, sight))
    // The room is left out by slice(1). Boxes that merely touch at an edge don't overlap here.
    expect(others.slice(1).filter(({ l, t, r, b }) => l < box.r && box.l < r && t < box.b && box.t < b)).toEqual([])
    others.push(box)
  }
})

test('where all is full, they lie near the middle, and never one exactly on another', () => {
  // Ten by ten boxes of 60 by 40 fill the 600 by 400 in sight without a gap, so no free spot
  // exists.
  const others = Array.from({ length: 100 }, (_, index) =>
    boxAt({ x: 30 + (index % 10) * 60, y: 20 + Math.floor(index / 10) * 40 }),
  )
  const spots = Array.from({ length: 5 }, () => {
    const spot = findFreeSpot(middle, size, others, sight)
    others.push(boxAt(spot))
    return spot
  })
  // The spots go by (15, 10) from the middle: (300, 200), (315, 210), then past the box centred on
  // (330, 220) to (345, 230).
  expect(new Set(spots.map(({ x, y }) => `${x} ${y}`)).size).toBe(5)
  for (const { x, y } of spots) expect(Math.hypot(x - middle.x, y - middle.y)).toBeLessThan(150)
})
