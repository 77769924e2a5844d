import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { newAccount } from '../accounts/pellandry'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { attachedFiles, type Content } from '../library/content'
import type { FloorPlan } from './layer'
import { box, point } from './shapes'

/** Layers other than the floors' own. */
export const servicesLayer = idOf('map layer Services')
export const cablesLayer = idOf('map layer Cables')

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

const topDrawing: Content = {
  ...drawing,
  id: idOf('content Plan of the top floor'),
  name: 'Plan of the top floor',
  fileName: 'top-floor-plan.svg',
  picture: 'top-floor-plan.svg',
}

const groundDrawing: Content = {
  ...drawing,
  id: idOf('content Plan of the ground floor'),
  name: 'Plan of the ground floor',
  fileName: 'ground-floor-plan.svg',
  picture: 'ground-floor-plan.svg',
}

const shopDrawing: Content = { ...groundDrawing, id: idOf('content Plan of the shop'), accountId: newAccount.id }

export const planContents: Content[] = [drawing, topDrawing, groundDrawing, shopDrawing]

/** The drawings have this much ground around the house, so that it fills the screen when zones make way for places. */
const ground = { x: 94, y: 62 }

export const inHouse = (x: number, y: number, width: number, height: number): PlanShape =>
  box(x + ground.x, y + ground.y, width, height)

export const spotInHouse = (x: number, y: number): PlanShape => point(x + ground.x, y + ground.y)

const linesInHouse = (...lines: PlanPoint[][]): PlanShape => ({
  type: 'Feature',
  geometry: {
    type: 'MultiLineString',
    coordinates: lines.map((line) => line.map(([x, y]) => [x + ground.x, y + ground.y])),
  },
})

/** All houses were built to the same drawing, 38 metres long. On phones they open where most people sit. */
export const plan = (floor: string, others: Partial<FloorPlan> = {}): FloorPlan => ({
  id: idOf(`plan of ${floor} ${others.layerId ?? ''}`),
  contentId: drawing.id,
  metadata: {
    floorPlanWidth: 1128,
    floorPlanHeight: 744,
    scalePixels: 0.04,
    scaleUnit: 'meter',
    floorPlanDefaultZoom: 1.2,
    floorPlanDefaultPositionXMobile: -0.5,
    floorPlanDefaultPositionYMobile: 0.05,
    floorPlanDefaultZoomMobile: 2.9,
  },
  ...others,
})

/** Where visitors come in: a third of the desks, and a hall. On phones it opens at the desks. */
export const groundPlan = (floor: string, others: Partial<FloorPlan> = {}): FloorPlan => {
  const { metadata, ...usual } = plan(floor, { contentId: groundDrawing.id, ...others })
  return { ...usual, metadata: { ...metadata, floorPlanDefaultPositionXMobile: 0.48 } }
}

/** Was built later, by somebody who measured in feet. */
export const topPlan = (floor: string): FloorPlan => {
  const { metadata, ...usual } = plan(floor, { contentId: topDrawing.id, path: pathOf(floor, topCorridors) })
  return { ...usual, metadata: { ...metadata, scalePixels: 0.1312, scaleUnit: 'feet' } }
}

export const shopPlan = (floor: string): FloorPlan => groundPlan(floor, { contentId: shopDrawing.id })

export const pathOf = (floor: string, geoJSON: PlanShape): FloorPlan['path'] => ({
  id: idOf(`path of ${floor}`),
  settingId: idOf(`setting of the path of ${floor}`),
  geoJSON,
})

/** Six groups of six desks, three on each side. */
export const desksOnAFloor = 36
const groups = [184, 396].flatMap((y) => [36, 292, 548].map((x) => ({ x, y })))

export const groupOfDesks = (group: number): PlanShape => {
  const { x, y } = groups[group] ?? { x: 0, y: 0 }
  return inHouse(x, y, 236, 192)
}

/** The first three groups, with the ways between them. */
export const rowOfDesks = inHouse(36, 184, 748, 192)

export function desk(index: number): PlanShape {
  const { x, y } = groups[Math.floor(index / 6)] ?? { x: 0, y: 0 }
  return inHouse(x + 14 + (index % 3) * 71, y + (index % 6 < 3 ? 41 : 93), 66, 46)
}

/** Where the ways between the floors are, one above the other. */
export const shafts = {
  stairs: inHouse(812, 404, 114, 70),
  goodsLift: inHouse(812, 482, 114, 48),
  lift: inHouse(812, 538, 114, 50),
}

/** Each was drawn in one go, so they cross without a corner in common. */
const aisles: PlanPoint[][] = [
  ...[174, 386, 600].map((y): PlanPoint[] => [
    [24, y],
    [798, y],
  ]),
  ...[282, 538, 798].map((x): PlanPoint[] => [
    [x, 174],
    [x, 600],
  ]),
]

/** A wall stands between the desks and the goods lift, which opens to the outside. */
const behindTheWall: PlanPoint[] = [
  [918, 494],
  [918, 508],
]

export const corridors = linesInHouse(...aisles, behindTheWall)

/** Down here, people can walk round the wall. */
export const corridorsWithYard = linesInHouse(...aisles, [
  ...behindTheWall,
  [945, 508],
  [945, 640],
  [798, 640],
  [798, 600],
])

/** Nobody has drawn the way to the archive. */
const topCorridors = linesInHouse(
  [
    [600, 180],
    [798, 180],
  ],
  [
    [798, 180],
    [798, 600],
  ],
)
