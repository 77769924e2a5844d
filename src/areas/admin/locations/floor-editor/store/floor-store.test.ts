import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { content } from '~instance/library/content'
import { mapLayer, mapZone } from '~instance/maps/layer'
import { box, point } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place, type Place } from '~instance/places/place'
import { mapEvents } from '~/data/maps/map-events'
import type { PlanPoint, PlanShape } from '~/data/maps/map-item'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { MapEnums } from '~/platform/enums/map-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, ownAccount } from '~/testing/people'
import { createFloorStore, type FloorStore } from './floor-store'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

const { FloorPlanDefaultZoom, FloorPlanHeight, FloorPlanWidth, ScalePixels } = MapEnums.FloorMetadata
const { ReservationMultiLayerFloor, ReservationPathfinding } = PlatformEnums.Features
const layered = { [ReservationMultiLayerFloor.name]: true, [ReservationPathfinding.name]: true }

const drawing = content({ name: 'Plan', picture: 'floor-plan.svg' })
const sharper = content({ name: 'Sharper plan', picture: 'top-floor-plan.svg' })
const corridor: PlanPoint[] = [
  [0, 100],
  [400, 100],
]
const ways = (...lines: PlanPoint[][]): PlanShape => ({
  type: 'Feature',
  geometry: { type: 'MultiLineString', coordinates: lines },
})
const attic = floor({
  id: 'attic',
  name: 'Attic',
  locationId: harbourHouse.id,
  plans: [
    {
      id: 'plan',
      contentId: drawing.id,
      metadata: { [FloorPlanWidth]: 1128, [FloorPlanHeight]: 744, [ScalePixels]: 0.05 },
      path: { id: 'path', settingId: 'path', geoJSON: ways(corridor) },
    },
  ],
})
const [own, secret] = [mapLayer({ position: 1 }), mapLayer({ position: 2, name: 'R&D' })]
const quiet = mapZone({ name: 'Quiet', floorId: attic.id, geoJSON: box(0, 0, 100, 100) })
const there = (name: string, x: number, more: Partial<Place> = {}) =>
  place({
    id: name,
    name,
    locationId: harbourHouse.id,
    floorId: attic.id,
    capacity: 4,
    spots: [{ id: `spot of ${name}`, geoJSON: box(x, 10, 20, 20), zoneId: x < 100 ? quiet.id : null }],
    ...more,
  })

let instance: Awaited<ReturnType<typeof startInstance>>
async function start(features: Record<string, boolean> = layered) {
  instance = await startInstance({
    accounts: [{ ...ownAccount, features }],
    locations,
    floors: [attic],
    places: [there('Birch', 10), there('Oak', 200), there('Elm', 300)],
    mapZones: [quiet],
    mapLayers: [own, secret],
    contents: [drawing, sharper],
    as: maya,
  })
  await featureService.refreshFeatures()
}
beforeEach(() => start())

async function open(): Promise<FloorStore> {
  const store = createFloorStore(attic.id)
  await store.load()
  expect(store.failures).toEqual([])
  return store
}

const idOf = (store: FloorStore, name: string) => store.pois.find((poi) => poi.name === name)?.id ?? `no ${name}`
const describe = ({ pois }: FloorStore) =>
  Object.fromEntries(
    pois.map(({ name, zoneName, geoJSON }) => [name, [zoneName, geoJSON?.geometry.coordinates.flat(3)[0]]]),
  )

function drawZone(store: FloorStore, shape: PlanShape, name?: string): string {
  store.onAddZoneClick()
  const id = store.onFpeNewItem(shape) ?? ''
  store.stopDrawing()
  if (name) store.changeZone(id, { name })
  return id
}

function drawDesk(store: FloorStore, x: number): string {
  store.onAddPoiClick({ type: 'Space', subType: 'Desk' })
  const id = store.onFpeNewItem(box(x, 10, 5, 5)) ?? ''
  store.stopDrawing()
  return id
}

/** Whoever removes places is asked first. */
async function saveRemoval(store: FloorStore): Promise<boolean> {
  const saving = store.saveClick()
  await expect.poll(() => openDialogs.length).toBe(1)
  openDialogs[0]?.props.close(true as never)
  return saving
}

test('what people make of a floor is there for the next who opens it', async () => {
  const store = await open()
  drawZone(store, box(190, 0, 100, 100))
  const desk = drawDesk(store, 250)
  store.changePois([desk], { name: 'Desk & chair', metadata: { capacity: 1 } })
  store.removePois([idOf(store, 'Elm')])
  store.changeMetadata({ [ScalePixels]: null, [FloorPlanDefaultZoom]: '2.0000' })
  store.changePath(ways(corridor, [corridor[0] ?? [0, 0], [0, 300]]))
  store.changeEntrance(desk)
  store.select(desk)
  expect(store.changes).toBe(6)
  expect(await saveRemoval(store)).toBe(true)
  expect(store.isDirty).toBe(false)
  expect(store.entrance).toEqual({ poiId: idOf(store, 'Desk & chair') })
  expect(store.selection).toEqual([idOf(store, 'Desk & chair')])

  const next = await open()
  expect(describe(next)).toEqual({ Birch: ['Quiet', 10], 'Desk & chair': ['Zone 1', 250], Oak: ['Zone 1', 200] })
  expect(next.entrance).toEqual(store.entrance)
  expect(next.path?.geometry.coordinates).toHaveLength(2)
  expect(next.plan?.metadata).toMatchObject({ [FloorPlanDefaultZoom]: '2.0000', [FloorPlanWidth]: 1128 })
  expect(next.plan?.metadata).not.toHaveProperty(ScalePixels)
})

test('whoever drops all changes has the floor as it was, and nothing is left to save', async () => {
  const store = await open()
  const before = [store.plan, store.pois, store.zones, store.path, store.entrance]
  store.changePois([idOf(store, 'Birch')], { name: 'Beech', geoJSON: point(300, 50) })
  store.removePois([idOf(store, 'Oak')])
  store.changeEntrance(drawDesk(store, 40))
  store.removeZone(quiet.id)
  drawZone(store, box(0, 0, 400, 400))
  store.changePath(undefined)
  store.changePlan({ status: 'inactive', floorPlanContentId: null, floorPlanUrl: null })
  expect(store.saveDisabled).toBe(false)
  store.cancelClick()
  expect([store.plan, store.pois, store.zones, store.path, store.entrance]).toEqual(before)
  expect([store.isDirty, store.changes, store.saveDisabled]).toEqual([false, 0, true])
})

test('whoever removes a zone that people book is asked first, and may think better of it', async () => {
  instance.data.mapZones.change(quiet.id, { isReservable: true })
  const store = await open()
  store.removeZone(quiet.id)
  const saving = store.saveClick()
  await expect.poll(() => openDialogs.length).toBe(1)
  openDialogs[0]?.props.dismiss('cancel')
  expect([await saving, store.saveDisabled]).toEqual([false, false])
  expect(instance.data.mapZones.all()).toHaveLength(1)
  expect(await saveRemoval(store)).toBe(true)
  expect(instance.data.mapZones.all()).toEqual([])
})

test('one moves a room, another renames it, and a third draws a zone around it', async () => {
  const [mover, namer, drawer] = [await open(), await open(), await open()]
  mover.onItemEditShapeEvent(idOf(mover, 'Birch'), box(220, 10, 20, 20))
  namer.changePois([idOf(namer, 'Birch')], { name: 'Beech' })
  drawZone(drawer, box(150, 0, 200, 100), 'Loud')
  for (const store of [mover, namer, drawer]) expect(await store.saveClick()).toBe(true)
  const next = await open()
  expect(describe(next)).toEqual({ Beech: ['Loud', 220], Oak: ['Loud', 200], Elm: ['Loud', 300] })
})

test('a zone doesn’t take the name that somebody else has given to theirs meanwhile', async () => {
  const [first, second] = [await open(), await open()]
  drawZone(first, box(200, 0, 50, 50))
  const zone = drawZone(second, box(300, 0, 50, 50))
  await first.saveClick()
  expect(await second.saveClick()).toBe(false)
  expect(second.findNameFault(zone)).toBe('doubled')
  second.changeZone(zone, { name: 'Elms' })
  expect(await second.saveClick()).toBe(true)
  expect((await open()).zones.map(({ name }) => name)).toEqual(['Elms', 'Quiet', 'Zone 1'])
})

test('a desk that one deletes while another renames it stays deleted, and the second is told', async () => {
  const [first, second] = [await open(), await open()]
  first.removePois([idOf(first, 'Oak')])
  second.changePois([idOf(second, 'Oak')], { name: 'Ash <3' })
  second.changePois([idOf(second, 'Elm')], { description: 'By the window' })
  second.select(idOf(second, 'Oak'))
  await saveRemoval(first)
  expect(await second.saveClick()).toBe(true)
  expect(toasts.map(({ message }) => message)).toContainEqual(expect.stringContaining('<b>Oak</b>'))
  expect([second.pois.map(({ name }) => name), second.selection]).toEqual([['Birch', 'Elm'], []])
  expect(instance.data.places.all().map(({ name }) => name)).not.toContain('Ash <3')
})

test.each(['zones/settings/batchupsert', 'nodes/settings/batchupsert', 'nodes/settings'])(
  'the line breaks at %s, and after the next try each new zone and desk exists once',
  async (request) => {
    const store = await open()
    drawZone(store, box(500, 0, 50, 50), 'North')
    drawZone(store, box(600, 0, 50, 50), 'South')
    const desks = [drawDesk(store, 510), drawDesk(store, 610)]
    instance.network.troubles.push({ request, effect: 'is done, but its answer is lost' })
    expect(await store.saveClick()).toBe(false)
    instance.network.troubles.length = 0
    expect(store.isDirty).toBe(true)

    // People go on meanwhile.
    store.onItemEditShapeEvent(store.pois.find(({ zoneName }) => zoneName === 'South')?.id ?? '', box(620, 10, 5, 5))
    desks.push(drawDesk(store, 520))
    expect(await store.saveClick()).toBe(true)
    expect(store.isDirty).toBe(false)
    const next = await open()
    expect(next.zones.map(({ name }) => name).toSorted()).toEqual(['North', 'Quiet', 'South'])
    const drawn = next.pois.filter(({ name }) => name === 'Desk')
    expect(
      drawn.map(({ zoneName, geoJSON }) => [zoneName, geoJSON?.geometry.coordinates.flat(3)[0]]).toSorted(),
    ).toEqual([
      ['North', 510],
      ['North', 520],
      ['South', 620],
    ])
    expect(drawn.every(({ zoneId }) => next.zones.some(({ id }) => id === zoneId))).toBe(true)
  },
)

test('lists hear of a new drawing on the default layer, and of another number of places', async () => {
  const store = await open()
  const heard = vi.fn()
  onTestFinished(mapEvents.subscribe(heard))
  const save = async (change: () => unknown) => {
    change()
    await store.saveClick()
    return heard.mock.calls.splice(0).length
  }
  expect(await save(() => store.changePois(['spot of Oak'], { name: 'Ash' }))).toBe(0)
  expect(await save(() => drawDesk(store, 250))).toBe(1)
  expect(await save(() => store.changePlan({ status: 'inactive' }))).toBe(1)
  await store.onLayerChange(secret.id)
  expect(await save(() => store.changePlan({ status: 'inactive' }))).toBe(0)
})

test('what was stored before its answer got lost can still be removed', async () => {
  const store = await open()
  const desk = drawDesk(store, 510)
  instance.network.troubles.push({ request: 'nodes/settings/batchupsert', effect: 'is done, but its answer is lost' })
  expect(await store.saveClick()).toBe(false)
  instance.network.troubles.length = 0
  store.removePois([desk])
  expect(store.isDirty).toBe(false)
})

test('when saving fails during a change of layers, people stay with their changes', async () => {
  toasts.clear()
  const store = await open()
  const desk = drawDesk(store, 510)
  instance.network.troubles.push({ request: 'nodes/settings/batchupsert', effect: 'fails' })
  const change = store.onLayerChange(secret.id)
  await expect.poll(() => openDialogs.length).toBe(1)
  openDialogs[0]?.props.close(true as never)
  expect(await change).toBe(false)
  expect(store.currentLayerId).toBe(own.id)
  expect(store.pois[0]?.id).toBe(desk)
  expect(store.isDirty).toBe(true)
  expect(toasts.map(({ type }) => type)).toEqual(['error'])

  instance.network.troubles.length = 0
  expect(await store.saveClick()).toBe(true)
  expect(toasts.map(({ type }) => type)).toEqual([])
  expect(await store.onLayerChange(secret.id)).toBe(true)
  expect([store.pois, store.zones, store.path]).toEqual([[], [], undefined])
})

test('once another picture is stored, where things lie on it can’t be dropped any more', async () => {
  const store = await open()
  store.changePlan({ floorPlanContentId: sharper.id, floorPlanUrl: '/sharper' })
  store.onItemEditShapeEvent(idOf(store, 'Oak'), box(400, 20, 40, 40))
  instance.network.troubles.push({ request: 'nodes/settings/batchupsert', effect: 'fails' })
  expect(await store.saveClick()).toBe(false)
  store.cancelClick()
  expect([store.changes, describe(store).Oak]).toEqual([1, ['', 400]])

  instance.network.troubles.length = 0
  expect(await store.saveClick()).toBe(true)
  store.changePois([idOf(store, 'Oak')], { name: 'Ash' })
  store.cancelClick()
  expect(store.isDirty).toBe(false)
})

test('before the ways, changed places are saved or dropped, or people stay', async () => {
  const store = await open()
  const ask = async (answer: (dialog: (typeof openDialogs)[number]) => unknown) => {
    const isThere = store.menuClick('path')
    await expect.poll(() => openDialogs.length).toBe(1)
    if (openDialogs[0]) answer(openDialogs[0])
    return isThere
  }
  drawZone(store, box(190, 0, 100, 100))
  drawDesk(store, 250)
  expect(await ask(({ props }) => props.dismiss('escape key press'))).toBe(false)
  expect(store.pois).toHaveLength(4)
  expect(await ask(({ props }) => props.dismiss('cancel'))).toBe(true)
  expect(describe(store)).toEqual({ Birch: ['Quiet', 10], Oak: ['Zone 1', 200], Elm: ['', 300] })
  expect(store.zones).toHaveLength(2)

  // Whoever would rather keep a place stays with it.
  store.removePois([idOf(store, 'Elm')])
  const isThere = ask(({ props }) => props.close(true as never))
  await expect.poll(() => openDialogs[0]?.props.resolve).toMatchObject({ title: 'Remove 1 place?' })
  openDialogs[0]?.props.dismiss('cancel')
  expect([await isThere, store.saveDisabled]).toEqual([false, false])
})

test('a list that could not be read is not empty: nothing is saved until it is there', async () => {
  instance.network.troubles.push({ request: 'zones/settings', effect: 'fails' })
  const store = createFloorStore(attic.id)
  await store.load()
  expect(store.failures).toEqual(['zones'])
  const desk = drawDesk(store, 50)
  expect([store.saveDisabled, await store.saveClick()]).toEqual([true, false])
  instance.network.troubles.length = 0
  await store.load()
  expect([store.failures, store.saveDisabled]).toEqual([[], false])
  expect(store.pois.find(({ id }) => id === desk)?.zoneName).toBe('Quiet')
})

test('names that are missing or doubled are said of their record, and keep everything from being saved', async () => {
  const store = await open()
  const zone = drawZone(store, box(190, 0, 100, 100), 'QUIET')
  store.changePois([idOf(store, 'Oak')], { name: '   ' })
  expect([zone, quiet.id, 'Oak', 'Elm'].map(store.findNameFault)).toEqual(['doubled', 'doubled', undefined, undefined])
  expect(store.findNameFault(idOf(store, '   '))).toBe('missing')
  expect([store.isMenuInvalid('zone'), store.isMenuInvalid('resources'), store.saveDisabled]).toEqual([
    true,
    true,
    true,
  ])
})

test('a sharper picture takes places, zones, ways and the scale along', async () => {
  const store = await open()
  expect(await store.replaceDrawing(new URL('/demo/floor-plan.svg', window.location.href).href)).toBe(true)
  expect(describe(store)).toEqual({ Birch: ['Quiet', 20], Oak: ['', 400], Elm: ['', 600] })
  expect(store.path?.geometry.coordinates).toEqual([
    [
      [0, 200],
      [800, 200],
    ],
  ])
  expect(store.plan?.metadata).toMatchObject({ [FloorPlanWidth]: 2256, [ScalePixels]: '0.025' })
  expect(store.changes).toBe(1)

  // Whoever drops another change to a place keeps it where it lies on the new picture.
  store.changePois([idOf(store, 'Oak')], { name: 'Ash', geoJSON: point(10, 10) })
  expect(store.changes).toBe(2)
  const isThere = store.menuClick('path')
  await expect.poll(() => openDialogs.length).toBe(1)
  void openDialogs[0]?.props.dismiss('cancel')
  expect(await isThere).toBe(true)
  expect([describe(store).Oak, store.changes]).toEqual([['', 400], 1])
})

test.each(['desk', 'drawing'])(
  'a desk is where it was drawn when somebody else replaces the drawing: %s first',
  async (first) => {
    const [drawer, replacer] = [await open(), await open()]
    await replacer.replaceDrawing(new URL('/demo/floor-plan.svg', window.location.href).href)
    replacer.changePlan({ floorPlanContentId: sharper.id })
    drawDesk(drawer, 250)
    drawer.onItemEditShapeEvent(idOf(drawer, 'Elm'), box(350, 10, 20, 20))
    for (const store of first === 'desk' ? [drawer, replacer] : [replacer, drawer]) {
      expect(await store.saveClick()).toBe(true)
    }
    expect(describe(await open())).toEqual({ Birch: ['Quiet', 20], Desk: ['', 500], Elm: ['', 700], Oak: ['', 400] })
  },
)

test('a sharper drawing whose answer gets lost takes everything along once', async () => {
  const store = await open()
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2256 1488"></svg>'
  const file = { id: 'sharp', name: 'sharp.svg', type: 'image/svg+xml', content: new TextEncoder().encode(svg) }
  const uploads = { ...newRecord(), personId: maya.id, files: [file], listing: [], archives: [] }
  const { id } = instance.data.workspaces.add(uploads)
  await store.replaceDrawing(`${window.location.origin}/api/v3/workspace/${id}/files/sharp/sharp.svg`, id)
  instance.network.troubles.push({
    request: 'POST /api/v3/maps/floors/attic/layers/settings',
    effect: 'is done, but its answer is lost',
  })
  expect(await store.saveClick()).toBe(false)
  instance.network.troubles.length = 0
  expect(await store.saveClick()).toBe(true)
  expect(describe(await open())).toEqual({ Birch: ['Quiet', 20], Elm: ['', 600], Oak: ['', 400] })
})

test('on a drawing of another shape, people look before their changes are saved', async () => {
  const [drawer, replacer] = [await open(), await open()]
  replacer.changePlan({ floorPlanContentId: sharper.id, floorPlanUrl: '/sharper' })
  replacer.changeMetadata({ [FloorPlanHeight]: 1128 })
  replacer.onItemEditShapeEvent(idOf(replacer, 'Oak'), box(20, 400, 20, 20))
  await replacer.saveClick()
  const desk = drawDesk(drawer, 250)
  expect(await drawer.saveClick()).toBe(false)
  expect(describe(drawer)).toMatchObject({ Oak: ['', 20], Desk: [undefined, 250] })
  drawer.onItemEditShapeEvent(desk, box(30, 400, 5, 5))
  expect(await drawer.saveClick()).toBe(true)
})

test('a floor with a single plan is stored as well, and its drawing can go', async () => {
  await start({})
  const store = await open()
  drawZone(store, box(190, 0, 100, 100))
  drawDesk(store, 250)
  store.removePois([idOf(store, 'Elm')])
  store.changePlan({ floorPlanContentId: null, floorPlanUrl: null })
  await store.onSaveFloorName('Loft')
  expect(await saveRemoval(store)).toBe(true)
  const next = await open()
  expect(describe(next)).toEqual({ Birch: ['Quiet', 10], Desk: ['Zone 1', 250], Oak: ['Zone 1', 200] })
  expect([next.floor?.name, next.plan?.floorPlanUrl, next.plan?.metadata]).toEqual([
    'Loft',
    null,
    expect.not.objectContaining({ [FloorPlanWidth]: 1128 }),
  ])
})
