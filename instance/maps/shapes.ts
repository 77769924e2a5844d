import type { PlanPoint, PlanShape } from '~/data/maps/map-item'

export const point = (...coordinates: PlanPoint): PlanShape => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates },
})

export const box = (x: number, y: number, width: number, height: number): PlanShape => ({
  type: 'Feature',
  geometry: {
    type: 'Polygon',
    coordinates: [
      [
        [x, y],
        [x + width, y],
        [x + width, y + height],
        [x, y + height],
        [x, y],
      ],
    ],
  },
})
