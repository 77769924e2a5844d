import type { Point } from './geo-data-utils'

export interface Placed {
  id: string
  center: Point
}

export const arrowDirections: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
}

export const isArrow = (key: string): boolean => key in arrowDirections

/** The next place that way: rather one straight ahead than a nearer one aside. */
export function findNextPlace(from: Placed, key: string, places: readonly Placed[]): Placed | undefined {
  const direction = arrowDirections[key]
  if (!direction) return undefined
  return nearest(places, ({ id, center }) => {
    const [x, y] = [center.x - from.center.x, center.y - from.center.y]
    const ahead = x * direction.x + y * direction.y
    const aside = Math.abs(x * direction.y) + Math.abs(y * direction.x)
    return id === from.id || ahead <= 0 || aside > ahead ? Infinity : ahead + aside * 2
  })
}

export const findNearestPlace = (point: Point, places: readonly Placed[]): Placed | undefined =>
  nearest(places, ({ center }) => Math.hypot(center.x - point.x, center.y - point.y))

function nearest(places: readonly Placed[], distanceOf: (place: Placed) => number) {
  let [found, shortest]: [Placed | undefined, number] = [undefined, Infinity]
  for (const place of places) {
    const distance = distanceOf(place)
    if (distance < shortest) [found, shortest] = [place, distance]
  }
  return found
}
