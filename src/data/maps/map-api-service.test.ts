/*
 * Runs the maps API against a test instance that is started afresh before each test and signed in
 * as maya. The fixtures hang together by ids: floors refer to the drawing and the services layer,
 * places to floors, and the first layer's entrance to the spot of one of the places. Most tests
 * change something through one call and read it back through another, so that what the two say has
 * to agree. Some sign in as somebody else halfway, to see what that person may still read or
 * change.
 */
import { beforeEach, expect, test } from 'vitest'
import { content } from '~instance/library/content'
import { mapLayer, type FloorPlan } from '~instance/maps/layer'
import { box, point } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place, type Place } from '~instance/places/place'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sessionService } from '~/platform/session/session-service'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import type { FloorLayer } from './floor-layer'
import { mapApiService } from './map-api-service'
import type { PlanPoint, PlanShape } from './map-item'
import { mapMapper } from './map-mapper'

const drawing = content({ name: 'Plan of a floor', picture: 'floor-plan.svg' })
/**
 * A plan without a `layerId` belongs to the floor's own layer, which the tests meet under the name
 * "Default".
 */
const plan = (id: string, others: Partial<FloorPlan> = {}): FloorPlan => ({ id, contentId: drawing.id, ...others })
/**
 * `line` is declared further down. That works because function declarations are hoisted; as an
 * arrow function in a `const` it would not exist yet here.
 */
const corridor = { id: 'path', settingId: 'setting of the path', geoJSON: line([40, 386], [869, 386]) }

const firstFloor = 'first floor'
const secondFloor = 'second floor'
const groundFloor = 'ground floor'
const services = mapLayer({ name: 'Services', position: 2 })
/**
 * Only the second floor has a plan for the services layer and a path. The first floor has a single
 * plan, and `layersOf` still expects two layers of it.
 */
const floors = [
  floor({ id: firstFloor, name: 'Floor 1', locationId: harbourHouse.id, plans: [plan('1')] }),
  floor({
    id: secondFloor,
    name: 'Floor 2',
    number: 2,
    locationId: harbourHouse.id,
    plans: [plan('2', { path: corridor }), plan('2, services', { layerId: services.id })],
  }),
  floor({ id: groundFloor, name: 'Ground floor', number: 0, locationId: millYard.id, plans: [plan('0')] }),
]

/**
 * The id of the spot is made from the name, so "Bridge to the quay" gets "spot of Bridge to the
 * quay". `more` comes last and may replace any of the fields before it.
 */
const within = (floorId: string, name: string, geoJSON: PlanShape, more: Partial<Place> = {}): Place =>
  place({ name, locationId: harbourHouse.id, floorId, spots: [{ id: `spot of ${name}`, geoJSON }], ...more })
/**
 * Both lifts share this `verticalNavigationId`, and it is what joins them. `as const` keeps the
 * literal types, which `Partial<Place>` needs when the record is spread into it.
 */
const lift = { type: 'POI', subType: 'Elevator', verticalNavigationId: 'HARBOUR LIFT' } as const
const birch = 'birch'
const nutshell = 'nutshell'
const places = [
  within(secondFloor, 'Birch', box(228, 14, 250, 150), { id: birch }),
  within(firstFloor, 'Nutshell', box(812, 184, 114, 64), { id: nutshell }),
  within(firstFloor, 'Lift', point(869, 424), { id: 'lift on floor 1', ...lift }),
  within(secondFloor, 'Lift', point(869, 424), { id: 'lift on floor 2', ...lift }),
  within(secondFloor, 'Bridge to the quay', point(798, 608), { type: 'POI', subType: 'Entrance' }),
]
/**
 * The node id has to be spelt just as `within` makes it from the name of the bridge; renaming that
 * place breaks the link.
 */
const entrance = { floorId: secondFloor, buildingEntranceNodeId: 'spot of Bridge to the quay' }
const mapLayers = [mapLayer({ position: 1, entrances: { [harbourHouse.id]: entrance } }), services]

/**
 * A `MultiLineString` holds a list of lines, so the points of this single line are wrapped in one
 * more array.
 */
function line(...coordinates: PlanPoint[]): PlanShape {
  return { type: 'Feature', geometry: { type: 'MultiLineString', coordinates: [coordinates] } }
}

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    locations,
    floors,
    places,
    mapLayers,
    contents: [drawing],
    people: [hannah, jonas],
    as: maya,
  })
})

/**
 * Gives the floor's own layer first and the services layer second. It asks with a limit of 1 and
 * still needs both, so a `getFloorLayers` that stopped after the first page would make this throw.
 */
const layersOf = async (floorId: string): Promise<[FloorLayer, FloorLayer]> => {
  const { items } = await mapApiService.getFloorLayers(floorId, { limit: 1 })
  const [own, services] = items
  if (!own || !services) throw new Error('The floor should have two layers.')
  return [own, services]
}

test('finds buildings where somebody works, everywhere, and by their location', async () => {
  const criteria = { filters: [{ key: 'parentnetworkid', value: RAZEnums.Guid.Empty }] }
  const everywhere = await mapApiService.getBuildings(criteria)
  // Other buildings may be among the locations, so the list only has to contain these two, in any
  // order.
  expect(everywhere.items.map(({ id }) => id)).toEqual(expect.arrayContaining([harbourHouse.id, millYard.id]))
  // The caller's own record asks the same the next time.
  expect(criteria.filters).toHaveLength(1)

  await instance.signInAs(jonas)
  // The person has changed, so the session is read again before buildings are asked for.
  await sessionService.refreshUserSession()
  // He is in Harbour House, and in it are no others.
  expect((await mapApiService.getBuildings()).size).toBe(0)
  // Mill Yard is not in his list, yet he can read it by its id. Its one floor is counted as the
  // text "1", not as a number.
  const building = await mapApiService.getBuildingByNetworkId(millYard.id)
  expect(building).toMatchObject({ name: 'Mill Yard', metadata: { floorCount: '1' }, network: { type: 'Building' } })
  // The promise rejects with `undefined` and not with an `Error`, so a caller finds no message in
  // it.
  await expect(mapApiService.getBuildingByNetworkId(top.id)).rejects.toBeUndefined()
})

test('a floor keeps what isn’t sent, and people who don’t administer it change nothing', async () => {
  const before = await mapApiService.getFloor(secondFloor)
  await mapApiService.updateFloor({ id: secondFloor, name: 'Ateliers' })
  // Only the name was sent. Comparing with the whole earlier record shows that no other field was
  // emptied, and `updatedAt` is the one that may differ.
  expect(await mapApiService.getFloor(secondFloor)).toEqual({
    ...before,
    name: 'Ateliers',
    updatedAt: expect.any(String),
  })
  expect(before?.floorPlanUrl).toContain(before?.floorPlanContentId)

  // Hannah may change the floor in Mill Yard but not the one in Harbour House. The name "Ateliers"
  // below proves that her refused change left no trace.
  await instance.signInAs(hannah)
  await expect(mapApiService.updateFloor({ id: secondFloor, name: 'Mine' })).rejects.toThrow()
  await mapApiService.updateFloor({ id: groundFloor, name: 'Kiln floor' })
  const names = (await mapApiService.getFloors({ sortBy: 'floornumber' })).items.map(({ name }) => name)
  expect(names).toEqual(expect.arrayContaining(['Ateliers', 'Kiln floor']))
})

test('a place is the same on the floor’s own plan, on a layer and for those who book it', async () => {
  const [own, services] = await layersOf(secondFloor)
  const { items: found } = await mapApiService.getPOIs(secondFloor, { sortBy: 'name' })
  const room = found.find(({ id }) => id === birch)
  if (!room) throw new Error('Birch should be there.')
  // The ampersand is there on purpose: a name that is escaped once too often would come back as
  // "R&amp;D".
  await mapApiService.updatePOI({ ...room, name: 'R&D', metadata: { capacity: '9' } })

  const { items: nodes } = await mapApiService.getLayerNodes(secondFloor, own.settingId, { limit: 300 })
  // A node has an id of its own, while its `settingId` is the id of the place.
  const node = nodes.find(({ settingId }) => settingId === birch)
  expect(node).toMatchObject({ name: 'R&D', metadata: { capacity: '9' }, geoJSON: room.geoJSON, layerId: own.id })
  // The floor's own layer has one node for each place on the floor.
  expect(nodes).toHaveLength(found.length)

  // Put on the second layer too, it stays one place.
  const items = mapMapper.mapNodesToLayerSettings([{ ...node, id: undefined }])
  // The node goes in without an id, so a second one is made, but its `settingId` still names
  // Birch.
  await mapApiService.upsertLayerNodes(secondFloor, services.settingId, items)
  const everywhere = await mapApiService.getNodes({ filters: [{ key: 'settingIds', value: birch }] })
  expect(everywhere.items.map(({ name, layer }) => [name, layer?.name])).toEqual([
    ['R&D', 'Default'],
    ['R&D', 'Services'],
  ])
  // Takes away the node on "Default", the first of the two. The place itself stays and is now
  // found on the services layer, hence position 2.
  await mapApiService.deleteLayerNodes(secondFloor, [everywhere.items[0]?.id ?? ''])
  expect(await mapApiService.getEmployeeAppVisiblePoi(birch)).toMatchObject({ id: birch, position: 2 })
  expect(instance.data.places.get(birch).name).toBe('R&D')
})

test('employees see a place only on layers that are shown to them', async () => {
  expect(await mapApiService.getEmployeeAppVisiblePoi(nutshell)).toMatchObject({ id: nutshell, position: 1 })
  // Nutshell is on the first floor, so asking for it on the second finds nothing.
  expect(await mapApiService.getEmployeeAppVisiblePoi(nutshell, undefined, secondFloor)).toBeUndefined()
  const [{ settingId }] = await layersOf(firstFloor)
  await mapApiService.updateFloorLayer(firstFloor, { settingId, status: 'inactive' })
  expect(await mapApiService.getEmployeeAppVisiblePoi(nutshell)).toBeUndefined()
  expect((await mapApiService.getFloor(firstFloor))?.metadata).not.toHaveProperty('employeeAppVisibleLayers')

  // With the network down, the call still resolves to `undefined` and doesn't reject.
  instance.network.isDown = true
  expect(await mapApiService.getEmployeeAppVisiblePoi(nutshell)).toBeUndefined()
})

test('layers and zones keep their names, however often they are read and saved', async () => {
  const { items: layers } = await mapApiService.getMapLayers()
  const shown = layers.find(({ name }) => name === 'Services')
  if (!shown?.id) throw new Error('There should be a layer of services.')
  await mapApiService.updateMapLayers({ layerSettings: [{ ...shown, name: 'R&D <1>' }] })
  // The services layer has the highest position and so comes last. Saving what was just read would
  // show a name that is escaped again on each round.
  const [again] = (await mapApiService.getMapLayers()).items.slice(-1)
  if (again) await mapApiService.updateMapLayers({ layerSettings: [again] })
  expect((await layersOf(secondFloor))[1].name).toBe('R&D <1>')

  const zone = { name: 'Salt & sail', isReservable: true }
  // `services` is the fixture here, not a layer from `layersOf`, and the zone calls take its `id`.
  await mapApiService.upsertLayerZones(secondFloor, services.id, mapMapper.mapZonesToLayerSetting([zone]))
  const { items: zones } = await mapApiService.getLayerZones(secondFloor, services.id)
  // The zones now carry what the first reading gave them. Saving them again has to leave one zone,
  // since `toMatchObject` also compares the length of the list.
  await mapApiService.upsertLayerZones(secondFloor, services.id, mapMapper.mapZonesToLayerSetting(zones))
  const saved = (await mapApiService.getLayerZones(secondFloor, services.id)).items
  expect(saved).toMatchObject([zone])
  await mapApiService.deleteLayerZones(secondFloor, [saved[0]?.settingId ?? ''])
  expect((await mapApiService.getLayerZones(secondFloor, services.id)).size).toBe(0)
})

test('a layer has a path and an entrance, or says that there is none', async () => {
  const [own, services] = await layersOf(secondFloor)
  const { items } = await mapApiService.getPathByLayer(secondFloor, own.settingId)
  expect(items).toMatchObject([{ type: 'Path', geoJSON: { geometry: { type: 'MultiLineString' } } }])
  expect(await mapApiService.getPathByLayer(secondFloor, services.settingId)).toEqual({ items: [] })
  // The path of the floor's own layer is saved on the services layer: the shape stays the same,
  // and `layerId` follows the new layer.
  const saved = await mapApiService.upsertLayerPaths(secondFloor, services.settingId, items)
  expect(saved.items).toMatchObject([{ layerId: services.id, geoJSON: items[0]?.geoJSON }])

  const { buildingEntranceNodeId } = await mapApiService.getBuildingEntryByLayer(harbourHouse.id, own.settingId)
  const nodes = await mapApiService.getLayerNodes(secondFloor, own.settingId)
  // The entrance is only an id, so it has to be found among the nodes of the same layer.
  expect(nodes.items.find(({ id }) => id === buildingEntranceNodeId)?.subType).toBe('Entrance')
  expect(await mapApiService.getBuildingEntryByLayer(harbourHouse.id, services.settingId)).toEqual({})
})

test('a lift joins two floors, and nobody can book it', async () => {
  // `getBuilding` may give null, and the empty record keeps the destructuring from throwing.
  const { verticalNavigationIds } = (await mapApiService.getBuilding(harbourHouse.id)) ?? {}
  const lifts = await Promise.all(
    [firstFloor, secondFloor].map(async (floorId) => {
      const [{ settingId }] = await layersOf(floorId)
      const { items } = await mapApiService.getLayerNodes(floorId, settingId)
      return items.filter(({ verticalNavigationId = '' }) => verticalNavigationIds?.includes(verticalNavigationId))
    }),
  )
  // Exactly one place on each floor has an id that the building knows. The bridge has no
  // `verticalNavigationId` and drops out.
  expect(lifts.map((nodes) => nodes.map(({ name, isBookable }) => [name, isBookable]))).toEqual([
    [['Lift', false]],
    [['Lift', false]],
  ])
})

test('only owners change layers; without an id no layer is deleted', async () => {
  await instance.signInAs(jonas)
  const { items } = await mapApiService.getMapLayers()
  // Jonas can read the layers, but sending them back unchanged is already refused.
  await expect(mapApiService.updateMapLayers({ layerSettings: items })).rejects.toThrow()
  await expect(mapApiService.deleteMapLayer('')).rejects.toBeUndefined()
})
