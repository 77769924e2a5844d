import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { attachedFiles, type Content } from '../library/content'
import type { FloorPlan } from './layer'
import { box } from './shapes'

/** Layers other than the floors' own. */
export const servicesLayer = idOf('map layer Services')

const drawing: Content = {
  id: idOf('content Plan of a floor'),
  name: 'Plan of a floor',
  type: 'Image',
  libraryId: attachedFiles,
  tags: [],
  fileName: 'floor-plan.svg',
  picture: 'floor-plan.svg',
  ...madeDaysAgo(900),
}

export const planContents: Content[] = [drawing]

/** All houses were built to the same drawing, 38 metres long. */
export const plan = (floor: string, others: Partial<FloorPlan> = {}): FloorPlan => ({
  id: idOf(`plan of ${floor} ${others.layerId ?? ''}`),
  contentId: drawing.id,
  metadata: { floorPlanWidth: 940, floorPlanHeight: 620, scalePixels: 0.04, scaleUnit: 'meter' },
  ...others,
})

/** Six groups of six desks, three on each side. */
export const desksOnAFloor = 36
const groups = [184, 396].flatMap((y) => [36, 292, 548].map((x) => ({ x, y })))

export const groupOfDesks = (group: number): PlanShape => {
  const { x, y } = groups[group] ?? { x: 0, y: 0 }
  return box(x, y, 236, 192)
}

export function desk(index: number): PlanShape {
  const { x, y } = groups[Math.floor(index / 6)] ?? { x: 0, y: 0 }
  return box(x + 14 + (index % 3) * 71, y + (index % 6 < 3 ? 41 : 93), 66, 46)
}

/** The corridors between the desks. They join where they have a point in common. */
export const corridors: PlanShape = {
  type: 'Feature',
  geometry: {
    type: 'MultiLineString',
    coordinates: [
      [
        [117, 174],
        [282, 174],
        [538, 174],
        [798, 174],
      ],
      [
        [40, 386],
        [282, 386],
        [538, 386],
        [798, 386],
        [869, 398],
      ],
      ...[282, 538, 798].map((x): PlanPoint[] => [
        [x, 174],
        [x, 386],
        [x, 600],
      ]),
    ],
  },
}
