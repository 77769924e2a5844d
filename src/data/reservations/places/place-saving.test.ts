import { afterEach, expect, test, vi } from 'vitest'
import { mapLayer, mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { mapEvents, type MapsEvent } from '~/data/maps/map-events'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { deepCopy } from '~/platform/records'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, ownAccount } from '~/testing/people'
import { reservationApiService as api } from '../reservation-api-service'
import type { ReservationRule } from '../rules/reservation-rule'
import { readPlaces, savePlace, savePlaces } from './place-saving'
import type { Resource } from './resource'
import { resourceEvents } from './resource-events'

const twoHours: ReservationRule = {
  id: 'two hours',
  category: 'Constraint',
  type: 'MaxReservationDuration',
  value: { minutes: 120 },
}
const approval: ReservationRule = {
  id: 'approval',
  category: 'Workflow',
  type: 'Approval',
  value: { approvers: [{ id: maya.id, name: 'Maya', type: 'User' }] },
}
/** With more than any screen shows. */
const notice = {
  id: 'notice',
  category: 'Checkpoint',
  type: 'Notice',
  description: 'Mind the kiln',
  value: { html: '<p>Closed shoes</p>' },
  attendeeUserTypes: ['External'],
  externalSubTypes: { visitor: ['contractor'] },
  targets: [
    { id: 'potters', type: 'UserGroup' as const },
    { id: 'glazers', type: 'UserGroup' as const },
  ],
  colour: 'unknown here',
}
const firstFloor = floor({ name: 'Floor 1', locationId: harbourHouse.id })
const quiet = mapZone({ name: 'Quiet', floorId: firstFloor.id })
const outline = { type: 'Polygon' as const, coordinates: [[{ x: 1, y: 1 }]] } as never
const birch = place({
  name: 'Birch',
  locationId: harbourHouse.id,
  floorId: firstFloor.id,
  facilities: [{ type: 'Whiteboard', name: 'Whiteboard', metadata: { size: 'large' } }],
  reservationRules: [twoHours, approval, notice],
  spots: [{ id: 'spot', zoneId: quiet.id, geoJSON: outline }],
})
const organisation = { locations, floors: [firstFloor], mapZones: [quiet], places: [birch], people: [maya, jonas] }

const read = async ({ id }: { id: string }) => (await api.getResource(id)) as Resource
const edit = async (one: { id: string }, changes: Partial<Resource>) => {
  const before = await read(one)
  return { before, after: { ...deepCopy(before), ...changes } }
}

/** What the client asks for besides reading, with what it sends. */
function watchRequests() {
  const requests = vi.spyOn(globalThis, 'fetch').mockClear()
  return () =>
    requests.mock.calls.flatMap(([url, { method = 'GET', body } = {}]) =>
      method === 'GET' ? [] : [[`${method} ${new URL(String(url)).pathname.split('/')[3]}`, JSON.parse(String(body))]],
    )
}

afterEach(featureService.clearFeatures)

test('looking changes nothing, and a new name sends the name alone', async () => {
  await startInstance({ ...organisation, as: maya })
  const listRequests = watchRequests()
  for (const { id } of [birch, firstFloor, harbourHouse, quiet]) await savePlace(await edit({ id }, {}))
  expect(listRequests()).toEqual([])
  await savePlace(await edit(birch, { name: 'Beech & Birch' }))
  expect(listRequests()).toEqual([['PATCH reservation', { id: birch.id, name: 'Beech & Birch' }]])
})

test('one adds a rule while another changes one, and both stand', async () => {
  const { data } = await startInstance({
    ...organisation,
    locations: locations.map((one) => ({ ...one, reservationRules: [twoHours, notice] })),
    as: maya,
  })
  const [mine, theirs] = [await edit(harbourHouse, {}), await edit(harbourHouse, {})]
  const fourHours = { ...twoHours, value: { minutes: 240 } }
  await savePlace({ ...theirs, after: { ...theirs.after, reservationRules: [fourHours, notice] } })
  const saved = await savePlace({ ...mine, after: { ...mine.after, reservationRules: [twoHours, notice, approval] } })
  expect(saved.reservationRules).toEqual([fourHours, notice, approval])
  expect(data.locations.get(harbourHouse.id).reservationRules).toEqual([fourHours, notice, approval])
})

test('two who each take out one of the last people don’t open a place to everybody', async () => {
  const people = [maya, jonas].map(({ id }) => ({ targetId: id, targetType: 'User' as const }))
  const studio = place({
    name: 'Studio',
    locationId: harbourHouse.id,
    accessControlPermissionSetting: 'Explicit',
    accessControlPermissions: people,
    managementPermissionSetting: 'Inherited',
  })
  const { data } = await startInstance({ ...organisation, places: [studio], as: maya })
  const [mine, theirs] = [await edit(studio, {}), await edit(studio, {})]
  const without = ({ before, after }: typeof mine, id: string) => ({
    before,
    after: { ...after, accessControlPermissions: people.filter(({ targetId }) => targetId !== id) },
  })
  await savePlace(without(theirs, jonas.id))
  await expect(savePlace(without(mine, maya.id))).rejects.toContain('Somebody else has just taken out the others')
  expect(data.places.get(studio.id).accessControlPermissions).toMatchObject([{ targetId: maya.id }])
  await savePlace({ before: mine.before, after: { ...mine.after, accessControlPermissions: [] } })
  expect(data.places.get(studio.id).accessControlPermissions).toEqual([])
})

test('old rules without ids keep apart, too', async () => {
  const [old, other] = [
    { ...twoHours, id: undefined as never },
    { ...approval, id: undefined as never },
  ]
  const { data } = await startInstance({
    ...organisation,
    places: [{ ...birch, reservationRules: [old, other] }],
    as: maya,
  })
  const mine = await edit(birch, {})
  const [first, second] = mine.before.reservationRules ?? []
  await savePlace(await edit(birch, { reservationRules: [first!, second!, notice] }))
  const changed = { ...first!, value: { minutes: 30 } }
  await savePlace({ ...mine, after: { ...mine.after, reservationRules: [changed, second!] } })
  expect(data.places.get(birch.id).reservationRules).toEqual([changed, second, notice])
  expect(second?.id).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/)
})

test('of a checkpoint nothing changes but its description', async () => {
  const { data } = await startInstance({ ...organisation, as: maya })
  const changed = { ...notice, description: 'Mind the glaze' }
  await savePlace(await edit(birch, { reservationRules: [twoHours, approval, changed] }))
  expect(data.places.get(birch.id)).toEqual({
    ...birch,
    reservationRules: [twoHours, approval, changed],
    updatedAt: expect.any(String),
  })
})

test('approvals that an older server hides are still there after its update', async () => {
  const { data } = await startInstance({ ...organisation, as: maya })
  __env.platformVersion = '8.2.0'
  await savePlace(await edit(birch, { reservationRules: [{ ...twoHours, value: { minutes: 60 } }, approval, notice] }))
  __env.platformVersion = '8.3.0'
  expect(data.places.get(birch.id).reservationRules?.[1]).toEqual(approval)
})

test('after a half-failed save only the rest goes out; a new position leaves the zone, a new photo doesn’t', async () => {
  const { data, network } = await startInstance({ ...organisation, as: maya })
  const change = { ...(await edit(birch, { capacity: 12 })), onMap: { geoJSON: outline } }
  network.troubles.push({ request: 'PUT /api/v3/maps', effect: 'fails' })
  await expect(savePlace(change)).rejects.toContain('Failed to save the resource floorplan location/photo.')
  expect(data.places.get(birch.id).capacity).toBe(12)

  network.troubles.length = 0
  const listRequests = watchRequests()
  await savePlace({ ...(await edit(birch, {})), onMap: { photoContentUrl: '' } })
  expect(data.places.get(birch.id).spots?.[0]?.zoneId).toBe(quiet.id)
  await savePlace(change)
  expect(listRequests().map(([request]) => request)).toEqual(['PUT maps', 'PUT maps'])
  expect(data.places.get(birch.id)).toMatchObject({ capacity: 12, spots: [{ id: 'spot', zoneId: undefined }] })
})

test('on floors with layers a new outline goes to its layer', async () => {
  const features = { [PlatformEnums.Features.ReservationMultiLayerFloor.name]: true }
  const [plan, cables] = [mapLayer({ position: 1 }), mapLayer({ position: 2, name: 'Cables' })]
  const spots = [...(birch.spots ?? []), { id: 'on cables', layerId: cables.id, geoJSON: outline }]
  const { data } = await startInstance({
    ...organisation,
    accounts: [{ ...ownAccount, features }],
    mapLayers: [plan, cables],
    places: [{ ...birch, spots }],
    as: maya,
  })
  await featureService.refreshFeatures()
  const moved = { type: 'Polygon', coordinates: [[{ x: 9, y: 9 }]] } as never
  await savePlace({ ...(await edit(birch, {})), onMap: { geoJSON: moved, layerId: cables.id } })
  const after = (data.places.get(birch.id).spots ?? []).map(({ id, geoJSON }) => [id, geoJSON])
  expect(Object.fromEntries(after)).toEqual({ spot: outline, 'on cables': moved })
})

test('many desks get a screen at once, and each keeps what else it has', async () => {
  const desks = Array.from({ length: 120 }, (_, index) => ({ ...birch, id: `desk ${index}`, name: `Desk ${index}` }))
  const { data } = await startInstance({ ...organisation, places: desks, as: maya })
  const listed = await readPlaces([...desks.map(({ id }) => id), 'gone'])
  expect(listed).toHaveLength(desks.length)
  await api.deleteResource('desk 119')
  const screen = { type: 'Screen', name: 'Screen' }
  const listRequests = watchRequests()
  await savePlaces(
    listed.map((before) => ({ before, after: { ...before, facilities: [...before.facilities, screen] } })),
  )
  expect(listRequests()).toHaveLength(1)
  expect(data.places.all().map(({ facilities }) => facilities)).toEqual(
    desks.slice(1).map(() => [...(birch.facilities ?? []), screen]),
  )
})

test('what is emptied is empty afterwards, and a place can go to another building', async () => {
  const { data } = await startInstance({ ...organisation, as: maya })
  await savePlace(await edit(birch, { capacity: undefined, floorId: undefined }))
  expect(data.places.get(birch.id)).toMatchObject({ locationId: harbourHouse.id, floorId: undefined, spots: undefined })
  expect((await read(birch)).capacity).toBeUndefined()
  await savePlace(await edit(birch, { networkId: millYard.id }))
  expect(data.places.get(birch.id).locationId).toBe(millYard.id)
})

test('lists and trees hear of what has changed', async () => {
  await startInstance({ ...organisation, as: maya })
  const heard: unknown[] = []
  const stops = [
    resourceEvents.subscribe(({ type, item }) => heard.push([type, ...item.ids])),
    mapEvents.subscribe((event: MapsEvent) => heard.push([event.type, 'item' in event && event.item])),
  ]
  await savePlace(await edit(firstFloor, { name: 'Ground' }))
  await savePlace(await edit(quiet, { name: 'Loud' }))
  await savePlace(await edit(harbourHouse, { name: 'Quay House' }))
  stops.forEach((stop) => stop())
  expect(heard).toEqual([
    ['Resources.ResourceUpdate', firstFloor.id],
    ['Maps.FloorUpdate', { id: firstFloor.id, name: 'Ground', buildingId: harbourHouse.id }],
    ['Resources.ResourceUpdate', quiet.id],
    ['Maps.FloorUpdate', { id: firstFloor.id, buildingId: harbourHouse.id }],
    ['Resources.ResourceUpdate', harbourHouse.id],
    ['Maps.NetworkUpdate', { id: harbourHouse.id, name: 'Quay House', type: 'Building' }],
  ])
})

test('a lost answer fails nobody, and makes nothing twice', async () => {
  const { data, network } = await startInstance({ ...organisation, as: maya })
  for (const method of ['PATCH', 'POST', 'DELETE']) {
    const request = `${method} /api/v3/reservation/resources`
    network.troubles.push({ request, effect: 'is done, but its answer is lost' })
  }
  const heard: string[] = []
  const stop = resourceEvents.subscribe(({ type }) => heard.push(type.replace('Resources.Resource', '')))
  expect(await savePlace(await edit(birch, { capacity: 3 }))).toMatchObject({ capacity: 3 })
  await savePlaces([await edit(birch, { status: 'Inactive' })])
  expect(data.places.get(birch.id)).toMatchObject({ capacity: 3, status: 'Inactive' })
  const made = await api.createResource({ name: 'Nook', type: 'Room', subType: 'Room', networkId: harbourHouse.id })
  expect(data.places.all().filter(({ name }) => name === 'Nook')).toMatchObject([{ id: made?.id }])
  await api.deleteResource(birch.id)
  expect(data.places.find(birch.id)).toBeUndefined()
  stop()
  expect(heard).toEqual(['Update', 'Update', 'Create', 'Delete'])
})
