import { observable, runInAction } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { mapLayer } from '~instance/maps/layer'
import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, locations, maya } from '~/testing/people'
import type { WalkableFloor } from './building-map'
import { type PathfindingHost, createPathfinding } from './pathfinding'

const layer = mapLayer({
  position: 1,
  entrances: { [harbourHouse.id]: { buildingEntranceNodeId: 'node of Door' } },
})

const spot = (...coordinates: PlanPoint): PlanShape => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates },
})

type Place = WalkableFloor['layers'][number]['pois'][number]

const place = (name: string, x: number, y: number, more: Partial<Place> = {}): Place => ({
  id: name,
  nodeId: `node of ${name}`,
  name,
  geoJSON: spot(x, y),
  ...more,
})
const lift = (name: string, x: number, y: number, id = 'A') => place(name, x, y, { verticalNavigationId: id })
const stairs = (name: string, x: number, y: number) =>
  place(name, x, y, { verticalNavigationId: 'S', subType: 'Stairs' })

/** A metre has ten pixels. */
const floor = (id: string, lines: PlanPoint[][], pois: Place[], metadata = { scalePixels: 0.1 }): WalkableFloor => ({
  id,
  name: id,
  layers: [
    {
      settingId: layer.id,
      metadata,
      pois,
      path: { geoJSON: { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: lines } } },
    },
  ],
})

/** A wall runs between y = 0 and y = 20; the way round it is at x = 1000. */
const roundTheWall: PlanPoint[][] = [
  [
    [0, 0],
    [1000, 0],
    [1000, 20],
    [0, 20],
  ],
]

beforeEach(() => startInstance({ locations, people: [maya], mapLayers: [layer], as: maya }))

function open(floors: readonly WalkableFloor[], shown = floors[0]) {
  const state = observable({ floors, floor: shown }, undefined, { deep: false })
  const onSearch = vi.fn<PathfindingHost<WalkableFloor>['onSearch']>()
  const onVisibleFloorChange = vi.fn<PathfindingHost<WalkableFloor>['onVisibleFloorChange']>()
  const pathfinding = createPathfinding({
    get floors() {
      return state.floors
    },
    get floor() {
      return state.floor
    },
    layerSettingId: layer.id,
    buildingId: harbourHouse.id,
    onSearch,
    onVisibleFloorChange,
    onFloorChange: async (floor: WalkableFloor) => runInAction(() => (state.floor = floor)),
  })
  const choose = async (from: string, to: string) => {
    pathfinding.choose('from', { id: from })
    pathfinding.choose('to', { id: to })
    await Promise.resolve()
  }
  const ends = () => pathfinding.state.legs.map((leg) => [leg.from.name, leg.to.name])
  return { pathfinding, state, choose, ends, onSearch, onVisibleFloorChange }
}

test('a way on another floor brings that floor on show', async () => {
  const upstairs = floor('2', roundTheWall, [place('Desk', 100, 0), place('Room', 300, 5)])
  const { state, choose, onSearch } = open([floor('1', [], []), upstairs])
  await choose('Desk', 'Room')
  await vi.waitFor(() => expect(onSearch.mock.lastCall?.[1]).toEqual(['Desk', 'Room']))
  expect(state.floor?.id).toBe('2')
  const coordinates = [
    [100, 0],
    [300, 0],
  ]
  expect(onSearch.mock.lastCall?.[0]).toMatchObject({ id: 'walkingPath', geoJSON: { geometry: { coordinates } } })
})

test('a way up takes the lift that is nearest on foot, and goes on from the one above it', async () => {
  const below = floor('1', roundTheWall, [
    place('Door', 0, 0),
    lift('Behind the wall', 0, 20, 'B'),
    lift('Lift', 400, 0),
  ])
  const above = floor('2', roundTheWall, [
    lift('Nearest, of another shaft', 90, 0, 'C'),
    lift('Above the wall', 100, 0, 'B'),
    lift('Lift above', 400, 0),
    place('Desk', 100, 0),
  ])
  const { pathfinding, state, choose, ends, onSearch, onVisibleFloorChange } = open([below, floor('1a', [], []), above])
  await choose('Door', 'Desk')
  expect(ends()).toEqual([
    ['Door', 'Lift'],
    ['Lift above', 'Desk'],
  ])
  expect(onVisibleFloorChange).toHaveBeenLastCalledWith(['1', '2'])
  expect(onSearch).toHaveBeenLastCalledWith(expect.objectContaining({ floorId: '1' }), ['Door', 'Lift'])

  await pathfinding.showLeg(1)
  expect(onSearch).toHaveBeenLastCalledWith(expect.objectContaining({ floorId: '2' }), ['Lift above', 'Desk'])
  runInAction(() => (state.floor = below))
  pathfinding.resetFloorNavigation()
  expect(onSearch).toHaveBeenLastCalledWith(expect.objectContaining({ floorId: '1' }), ['Door', 'Lift'])
})

test('a lift that leads nowhere doesn’t count, nor do stairs for whoever avoids them', async () => {
  const apart: PlanPoint[][] = [
    [
      [0, 0],
      [100, 0],
    ],
    [
      [300, 0],
      [500, 0],
    ],
  ]
  const below = floor('1', roundTheWall, [place('Door', 0, 0), lift('Goods lift', 10, 0), stairs('Stairs', 400, 0)])
  const above = floor('2', apart, [
    lift('Goods lift above', 10, 0),
    stairs('Stairs above', 400, 0),
    place('Desk', 500, 0),
  ])
  const { pathfinding, choose, ends, onSearch } = open([below, above])
  await choose('Door', 'Desk')
  expect(ends()).toEqual([
    ['Door', 'Stairs'],
    ['Stairs above', 'Desk'],
  ])

  pathfinding.avoidStairs(true)
  expect(ends()).toEqual([])
  expect(pathfinding.state.noDirectionMessage).toContain('without stairs')
  expect(onSearch).toHaveBeenLastCalledWith(null)
})

test.each([
  ['one place is both ends', 'Desk', 'Desk', 'there already'],
  ['a place lies too far from every path', 'Desk', 'Archive', 'no way from Desk to Archive'],
  ['a floor has no paths', 'Desk', 'Cellar', 'no way from Desk to Cellar'],
])('says so in words when %s, and leaves no line', async (_, from, to, message) => {
  const cellar = { ...floor('0', [], [place('Cellar', 0, 0)]) }
  const ground = floor('1', roundTheWall, [place('Desk', 0, 0), place('Room', 50, 0), place('Archive', 500, 171)])
  const { pathfinding, choose, onSearch } = open([ground, cellar])
  await choose('Desk', 'Room')
  expect(onSearch.mock.lastCall?.[0]).toBeTruthy()
  await choose(from, to)
  expect(pathfinding.state.noDirectionMessage).toContain(message)
  expect(onSearch).toHaveBeenLastCalledWith(null)
})

test.each([
  ['in feet', { scalePixels: 0.32808 }, 'feet', 171],
  ['by nobody, which counts as 50 metres wide', { floorPlanWidth: 500 }, undefined, 171],
])('a place is reached from 15 metres away on a floor measured %s', async (_, sizes, scaleUnit, tooFar) => {
  const metadata = { scalePixels: 0, ...sizes, scaleUnit }
  const places = [place('Desk', 0, 0), place('Near', 500, tooFar - 2), place('Far', 500, tooFar)]
  const { choose, ends } = open([floor('1', roundTheWall, places, metadata)])
  await choose('Desk', 'Near')
  expect(ends()).toHaveLength(1)
  await choose('Desk', 'Far')
  expect(ends()).toHaveLength(0)
})

test('the way to a place begins at the entrance once that is known, unless people say where they are', async () => {
  const ground = floor('1', roundTheWall, [place('Door', 0, 0), place('Desk', 90, 0), place('Room', 50, 0)])
  const { pathfinding, ends } = open([ground])
  pathfinding.readEntrance()
  pathfinding.setInitialResource({ id: 'Room' })
  expect(ends()).toEqual([])
  await vi.waitFor(() => expect(ends()).toEqual([['Door', 'Room']]))

  pathfinding.readEntrance()
  pathfinding.setInitialResource({ id: 'Room' })
  pathfinding.updateActiveResourceInput('from')
  pathfinding.setActive({ id: 'Desk' })
  await whenAnswered()
  expect(ends()).toEqual([['Desk', 'Room']])
})
