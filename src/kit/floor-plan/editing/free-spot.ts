import type { Boundary, Point } from '../geo-data-utils'

export interface Size {
  width: number
  height: number
}

/** Half the size of what is to be placed, and how many of those to look around. */
const [step, steps] = [0.55, 12]

/** From the middle outwards. */
const offsets = Array.from({ length: (2 * steps + 1) ** 2 }, (_, index) => ({
  x: ((index % (2 * steps + 1)) - steps) * step,
  y: (Math.floor(index / (2 * steps + 1)) - steps) * step,
})).toSorted((one, other) => Math.hypot(one.x, one.y) - Math.hypot(other.x, other.y))

/**
 * The middle of the nearest place in sight where nothing of the kind lies already. Where all is full, it is as near as it
 * can be without lying exactly on another.
 */
export function findFreeSpot(
  wanted: Point,
  { width, height }: Size,
  others: readonly Boundary[],
  sight: Boundary,
): Point {
  const [aside, above] = [width * (steps * step + 1), height * (steps * step + 1)]
  const isNear = ({ l, t, r, b }: Boundary) =>
    r > wanted.x - aside && l < wanted.x + aside && b > wanted.y - above && t < wanted.y + above
  // A desk may stand in a room.
  const taken = others.filter((box) => box.w * box.h < width * height * 4 && isNear(box))
  const isFree = ({ x, y }: Point) => {
    const [l, t, r, b] = [x - width / 2, y - height / 2, x + width / 2, y + height / 2]
    const isInSight = l >= sight.l && t >= sight.t && r <= sight.r && b <= sight.b
    return isInSight && !taken.some((box) => l < box.r && box.l < r && t < box.b && box.t < b)
  }
  const free = offsets.map(({ x, y }) => ({ x: wanted.x + x * width, y: wanted.y + y * height })).find(isFree)
  if (free) return free
  let { x, y } = wanted
  const isCovered = () =>
    taken.some(({ l, t, w, h }) => Math.abs(l + w / 2 - x) < width / 8 && Math.abs(t + h / 2 - y) < height / 8)
  while (isCovered()) {
    x += width / 4
    y += height / 4
  }
  return { x, y }
}
