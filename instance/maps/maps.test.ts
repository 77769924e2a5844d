/*
 * Runs the maps against a started instance, through the same client services and mappers that the
 * app has. Each test begins with fresh records: two floors of Harbour House, three places, one
 * zone, two layers and two bookings, with maya signed in. The tests change things through the API
 * and then look at the answers or directly into data. They cover replaced plans, batches, what
 * removal takes along, who may change things and which homes are open to whom.
 */
import { beforeEach, expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { fromNow } from '~instance/core/times'
import { networkMapper } from '~/data/locations/network-mapper'
import { networkService } from '~/data/locations/network-service'
import { mapApiService } from '~/data/maps/map-api-service'
import { mapMapper } from '~/data/maps/map-mapper'
import { ownProfile } from '~/data/users/own-profile'
import { emptyGuid } from '~/platform/guids'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { mapLayer, mapZone } from './layer'
import { box } from './shapes'

/**
 * Its plan names no layer, so it is the floor's own and shows up on the layer at position 1. The
 * zoom is there to be lost in the first test.
 */
const attic = floor({
  name: 'Attic',
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', contentId: 'drawing', metadata: { floorPlanWidth: 900, floorPlanDefaultZoom: 2 } }],
})
const cellar = floor({ name: 'Cellar', locationId: harbourHouse.id })
const quiet = mapZone({ name: 'Quiet', floorId: attic.id })
const there = { locationId: harbourHouse.id, floorId: attic.id }
/**
 * Also without a layer, so Birch lies on the own plan. It names the quiet zone, which lets a test
 * see what becomes of that link when the zone goes.
 */
const spot = { id: 'spot of Birch', geoJSON: box(0, 0, 9, 9), zoneId: quiet.id }
const birch = place({ name: 'Birch', ...there, spots: [spot] })
const undrawn = place({ name: 'Alder', ...there })
/**
 * On the other floor, so it serves as the wrong place in a batch for the attic and as the one that
 * survives when the attic's places go.
 */
const below = place({ name: 'Oak', locationId: harbourHouse.id, floorId: cellar.id })
const [own, secret] = [mapLayer({ position: 1 }), mapLayer({ position: 2, name: 'R&D' })]

/**
 * Lasts half an hour and starts the given hours from now; negative ones lie in the past. For 24 it
 * runs from minute 1440 to minute 1470.
 */
const bookingOfBirch = (id: string, hours: number) =>
  booking({
    id,
    resourceIds: [birch.id],
    attendeeIds: [jonas.id],
    startAt: fromNow({ minutes: hours * 60 }),
    endAt: fromNow({ minutes: hours * 60 + 30 }),
  })

type Instance = Awaited<ReturnType<typeof startInstance>>
/**
 * Filled anew before each test, so read them inside a test. While the file loads they are still
 * undefined.
 */
let data: Instance['data']
let signInAs: Instance['signInAs']
beforeEach(async () => {
  ;({ data, signInAs } = await startInstance({
    locations,
    floors: [attic, cellar],
    places: [birch, undrawn, below],
    mapZones: [quiet],
    mapLayers: [own, secret],
    bookings: [bookingOfBirch('yesterday', -24), bookingOfBirch('tomorrow', 24)],
    people: [jonas, hannah],
    as: maya,
  }))
})

test('what is known of a plan is replaced, and its drawing can go', async () => {
  // Metadata is replaced as a whole: the width is sent again and stays, the zoom isn't and goes.
  await mapApiService.updateFloor({ id: attic.id, name: 'Attic', metadata: { floorPlanWidth: 900 } })
  expect((await mapApiService.getFloor(attic.id))?.metadata).not.toHaveProperty('floorPlanDefaultZoom')

  // The empty guid stands for no drawing. Without its drawing the own plan is no longer visible,
  // and as no other layer of the attic is either, the list of visible layers drops out of the
  // metadata.
  await mapApiService.updateFloorLayer(attic.id, { settingId: own.id, contentId: emptyGuid() })
  const floorNow = await mapApiService.getFloor(attic.id)
  expect(floorNow?.floorPlanUrl).toBe('')
  expect(floorNow?.metadata).not.toHaveProperty('employeeAppVisibleLayers')
})

test('a batch is stored whole or not at all', async () => {
  const store = (ids: string[]) =>
    mapApiService.upsertLayerNodes(
      attic.id,
      secret.id,
      mapMapper.mapNodesToLayerSettings(ids.map((settingId) => ({ settingId, name: 'Changed' }))),
    )
  // Birch comes first and is fine by itself, so each batch fails at its second item: Oak lies in
  // the cellar, and the other id is unknown. Only then does the next check prove that the change
  // to Birch was taken back.
  await expect(store([birch.id, below.id])).rejects.toThrow()
  await expect(store([birch.id, 'gone'])).rejects.toThrow()
  expect(data.places.get(birch.id)).toEqual(birch)
  await store([birch.id, undrawn.id])
  expect(data.places.get(birch.id).name).toBe('Changed')
})

test('what is removed leaves nothing behind but what was', async () => {
  // Zones are removed by their settingId, whereas nodes further down go by the id they have on
  // their layer.
  await mapApiService.deleteLayerZones(attic.id, [quiet.settingId])
  const { items } = await mapApiService.getLayerNodes(attic.id, own.id, { sortBy: 'name', limit: 9 })
  // Alder has no shape but is listed on the own layer all the same, so it can be drawn there
  // later.
  expect(items.map(({ name, geoJSON }) => [name, geoJSON])).toEqual([
    ['Alder', undefined],
    ['Birch', spot.geoJSON],
  ])
  // The spot outlives its zone and loses just the link. toEqual treats an undefined key like a
  // missing one, so either way of clearing it passes.
  expect(data.places.get(birch.id).spots).toEqual([{ ...spot, zoneId: undefined }])

  await mapApiService.deleteLayerNodes(
    attic.id,
    items.map(({ id }) => id),
  )
  expect(data.places.all()).toEqual([below])
  // Bookings outlive their place. They take over its name as title, since the place can't be
  // looked up any more, and the one still to come is cancelled. toMatchObject compares just the
  // fields listed here.
  expect(data.bookings.all()).toMatchObject([
    { id: 'yesterday', title: 'Birch' },
    { id: 'tomorrow', title: 'Birch', cancelledAt: expect.any(String) },
  ])
})

test('a layer goes with all that lies on it', async () => {
  // Server is new and lies on the second layer alone, so it goes with it. Birch gets a second spot
  // there but keeps the one on the own plan, so it stays.
  const items = mapMapper.mapNodesToLayerSettings([{ name: 'Server', type: 'POI' }, { settingId: birch.id }])
  await mapApiService.upsertLayerNodes(attic.id, secret.id, items)
  await mapApiService.upsertLayerZones(attic.id, secret.id, mapMapper.mapZonesToLayerSetting([{ name: 'Cold' }]))
  await mapApiService.deleteMapLayer(secret.id)
  expect(data.mapZones.all()).toEqual([quiet])
  expect(data.places.all().map(({ name }) => name)).toEqual(['Birch', 'Alder', 'Oak'])
  // Storing nodes on the second layer had given the attic a second plan. Just the own one is left.
  expect(data.floors.get(attic.id).plans).toHaveLength(1)
})

const mapped = networkMapper.mapNetwork({ id: harbourHouse.id, name: 'Harbour House', type: 'Building' })
const node = { settingId: birch.id, name: 'Mine' }
// The calls are wrapped in functions because the table is built while the file loads, before an
// instance runs or anybody has signed in. Some bodies are empty or incomplete on purpose: the 403
// has to come before the body is looked at, as with the empty list of layers.
test.each<[string, () => PromiseLike<unknown>]>([
  ['a location', () => networkService.createNetwork({ name: 'Mine', type: 'Building', parentId: harbourHouse.id })],
  ['its name', () => networkService.updateNetwork({ ...mapped, name: 'Mine' })],
  ['its place', () => networkService.deleteNetwork(harbourHouse.id, millYard.id)],
  [
    'a building',
    () =>
      mapApiService.updateBuilding({
        id: harbourHouse.id,
        name: 'Mine',
        network: null,
        mediaAssets: [],
        _dtoType: 'mapBuilding',
      }),
  ],
  ['a floor', () => mapApiService.createFloor({ name: 'Mine', buildingId: harbourHouse.id })],
  ['its drawing', () => mapApiService.updateFloorLayer(attic.id, { settingId: own.id, contentId: emptyGuid() })],
  ['all of it', () => mapApiService.deleteFloor(attic.id)],
  ['places', () => mapApiService.upsertLayerNodes(attic.id, own.id, mapMapper.mapNodesToLayerSettings([node]))],
  ['fewer places', () => mapApiService.deleteLayerNodes(attic.id, [spot.id])],
  ['zones', () => mapApiService.upsertLayerZones(attic.id, own.id, mapMapper.mapZonesToLayerSetting([quiet]))],
  ['fewer zones', () => mapApiService.deleteLayerZones(attic.id, [quiet.settingId])],
  ['ways', () => mapApiService.upsertLayerPaths(attic.id, own.id, [{}])],
  ['the entrance', () => mapApiService.updateBuildingEntryByLayer(harbourHouse.id, attic.id, own.id, spot.id)],
  ['layers', () => mapApiService.updateMapLayers({ layerSettings: [] })],
  ['fewer layers', () => mapApiService.deleteMapLayer(secret.id)],
  ['colours', () => mapApiService.updateTheme('default', [])],
])('neither an employee nor the administrator of another location changes %s', async (_, change) => {
  for (const person of [jonas, hannah]) {
    await signInAs(person)
    // Promise.resolve makes a real promise of whatever thenable the service returns, as rejects
    // needs one. The status is compared too, so a 404 or a failed validation wouldn't pass for a
    // refusal.
    await expect(Promise.resolve(change())).rejects.toMatchObject({ error: { status: 403 } })
  }
})

test('people choose their home only where it is open to them, also below', async () => {
  // Has no configuration of its own, so what the test sees of it comes from Mill Yard above.
  const loft = location({ name: 'Loft', parentId: millYard.id })
  data.locations.add(loft)
  const open = async () => (await networkService.getHomeLocationsMe({ limit: 9 })).items.map(({ name }) => name)
  // Writes the setting straight into the records, so it works whoever is signed in. Without ids
  // the list of targets is empty, which closes Mill Yard to jonas but not to maya.
  const openMillTo = (...ids: string[]) => {
    const targets = ids.map((targetId) => ({ targetId, targetType: 'User' }))
    const value = { configuration: 'Explicit', targets }
    data.locations.change(millYard.id, { configuration: { restrictHomeNetworkAssignment: { value } } })
  }
  openMillTo()
  expect(await open()).toContain('Mill Yard')
  await signInAs(jonas)
  expect(await open()).toEqual(['Pellandry', 'Harbour House'])
  // Leaving a home out of the list isn't enough: saving it directly has to fail as well.
  await expect(ownProfile.save({ homeNetworkId: loft.id })).rejects.toThrow()
  openMillTo(jonas.id)
  expect(await open()).toEqual(['Pellandry', 'Harbour House', 'Mill Yard', 'Loft'])
})
