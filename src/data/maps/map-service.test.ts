/*
 * Tests the service behind the map screens: its tree of locations, its dialogs, its events,
 * uploads and exports. Each test starts a fresh instance with a small tree, signed in as an owner,
 * and empties the toasts and open dialogs that live outside the instance. Nobody sits in front of
 * the dialogs, so a test starts an action without awaiting it, answers the topmost dialog, and
 * only then awaits the result. What happened is checked both in the service's answers and in the
 * data of the instance.
 */
import { beforeEach, expect, test } from 'vitest'
import { madeDaysAgo } from '~instance/core/times'
import type { Location } from '~instance/locations/location'
import { box } from '~instance/maps/shapes'
import { person } from '~instance/people/person'
import type { Place } from '~instance/places/place'
import { type DialogProps, openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { emptyGuid } from '~/platform/guids'
import { sessionService } from '~/platform/session/session-service'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import type { MapsEvent } from './map-events'
import { mapService } from './map-service'

const { NetworkCreate, NetworkUpdate, NetworkDelete, BatchNetworkDelete, FloorUpdate } = ConsoleEventEnums.Maps

const location = (id: string, type: Location['type'], parentId?: string): Location => ({
  id,
  name: `The ${id}`,
  type,
  parentId,
  ...madeDaysAgo(9),
})
/**
 * Region and island have no parent and are the two roots. The mill has a floor and the shed has
 * none, which decides below which of them can be deleted.
 */
const locations = [
  location('region', 'Geo'),
  location('campus', 'Campus', 'region'),
  location('mill', 'Building', 'campus'),
  location('shed', 'Building', 'campus'),
  location('island', 'Geo'),
]
const floors = [{ id: 'loft', name: 'Loft', number: 1, locationId: 'mill', ...madeDaysAgo(9) }]
/**
 * The ampersand in the name shows in the export whether names are written as people typed them.
 */
const place: Place = {
  id: 'desk',
  name: 'R&D',
  type: 'Space',
  subType: 'Desk',
  locationId: 'mill',
  floorId: 'loft',
  capacity: 1,
  description: '',
  spots: [{ id: 'spot', geoJSON: box(50, 225, 66, 46) }],
  ...madeDaysAgo(9),
}

/**
 * The owner holds the right "#", and the guest has none, so the same action can be tried with and
 * without it.
 */
const owner = person({ firstName: 'Ama', lastName: 'Osei', rights: ['#'], homeNetworkId: 'region' })
const guest = person({ firstName: 'Bo', lastName: 'Lund', homeNetworkId: 'region' })

/**
 * Dialogs have to be registered to be opened, but what they show doesn't matter here, so each is
 * an empty component.
 */
const nothing = async () => ({ default: () => null })
registerDialogs({ renameModal: nothing, mapEditNetworkModal: nothing, mapDeleteNetworkModal: nothing })
/** In place of the person in front of the dialog. */
const answer = (value: string | true) => openDialogs.at(-1)?.props.close(value as never)

let instance: Awaited<ReturnType<typeof startInstance>>
// Toasts and dialogs are shared by the whole module, and left-over ones would be counted or
// answered by the next test.
beforeEach(async () => {
  instance = await startInstance({ locations, floors, places: [place], people: [owner, guest], as: owner })
  await sessionService.refreshUserSession()
  toasts.clear()
  openDialogs.clear()
})

/**
 * Narrows the type and fails with a clear message, in place of a later error about undefined.
 */
const known = <T>(value: T | undefined): T => value ?? expect.fail('It isn’t there.')
/**
 * Looks only below the region, so the island can't be found with it.
 */
const find = async (id: string) =>
  known((await mapService.getNetworkTree({ rootNetworkId: 'region' })).networkLookup.get(id))

test('the tree nests locations, knows their buildings, and leads back up', async () => {
  const tree = await mapService.getNetworkTree({ rootNetworkId: emptyGuid(), enableMultiLocations: true })
  expect(tree.networks.map(({ id }) => id)).toEqual(['region', 'island'])
  const mill = known(tree.networkLookup.get('mill'))
  expect(mill.building?.metadata).toEqual({ floorCount: '1', poiCount: '1' })
  // `toBe` asks for the same object: `getNetwork` answers from the tree that was loaded before.
  expect(mapService.getNetwork('mill')).toBe(mill)

  const way = mapService.getNetworkBreadcrumbs(mill)
  // The last step has no link, as it is the location one is already at.
  expect(way.map(({ name, uiSref }) => [name, uiSref?.params])).toEqual([
    ['The region', { networkid: 'region' }],
    ['The campus', { networkid: 'campus' }],
    ['The mill', undefined],
  ])
  // A building alone has its own record too.
  expect((await mapService.getNetworkTree({ rootNetworkId: 'mill' })).networks[0]?.building?.id).toBe('mill')
})

// A location without a parent can't be deleted, and a campus takes only buildings. The order of
// the words is the order of the menu.
test.each([
  [{ id: 'region', type: 'Geo' }, 'edit export sep1 addGeo addCampus addBuilding'],
  [{ id: 'campus', type: 'Campus', parentId: 'region' }, 'edit delete export sep1 addBuilding'],
  [{ id: 'mill', type: 'Building', parentId: 'campus' }, 'edit delete export'],
  [{ id: 'loft', type: 'Floor', parentId: 'mill' }, 'editFloor deleteFloor exportFloor'],
  [{ id: 'quiet', type: 'Zone', parentId: 'loft' }, ''],
])('%j can %j', (node, actions) => {
  expect(Object.keys(mapService.getNetworkContextMenu(node)).join(' ')).toBe(actions)
})

test('two subscribers hear of locations that are made, renamed and deleted', async () => {
  const heard: [MapsEvent[], MapsEvent[]] = [[], []]
  const stops = heard.map((events) => mapService.subscribe((event) => events.push(event)))

  // Not awaited yet: the promise waits for the dialog, so awaiting it here would never end.
  const creating = mapService.createNetworkModal({ type: 'Building', parentId: 'campus' })
  const naming = openDialogs.at(-1)?.props as unknown as DialogProps<'renameModal'>
  // The callback does what the dialog would do on confirming, and it gets the name as typed.
  // Closing the dialog comes afterwards, with the same name.
  await naming.resolve.model.options?.callback?.('Salt & Sail loft', undefined)
  answer('Salt & Sail loft')
  await creating
  const created = known(instance.data.locations.all().find(({ name }) => name === 'Salt & Sail loft'))
  const node = known(mapService.getNetwork(created.id))
  expect(node.building?.name).toBe('Salt & Sail loft')

  const editing = mapService.editNetworkModal(node)
  answer(true)
  await editing
  const deleting = mapService.deleteNetworkModal(node)
  answer('')
  // A single location comes back as the very node that was passed in; a list gives two lists
  // instead, as a later test shows.
  expect(await deleting).toBe(node)

  // Both stop before the comparison, so that nothing later can reach the lists.
  stops.forEach((stop) => stop())
  expect(heard[0].map(({ type, state }) => [type, state])).toEqual([
    [NetworkCreate, 'success'],
    [NetworkUpdate, 'success'],
    [NetworkDelete, 'start'],
    [NetworkDelete, 'success'],
  ])
  expect(heard[1]).toEqual(heard[0])
  expect(instance.data.locations.find(created.id)).toBeUndefined()
})

test('a location whose answer got lost is there once, and one that is gone counts as deleted', async () => {
  // The server does the work, but the client sees a failure and can't tell whether anything
  // happened.
  const lose = (request: string) =>
    instance.network.troubles.push({ request, effect: 'is done, but its answer is lost' })
  lose('POST /api/v3/networks')
  const creating = mapService.createNetworkModal({ type: 'Campus', parentId: 'region' })
  const naming = openDialogs.at(-1)?.props as unknown as DialogProps<'renameModal'>
  await naming.resolve.model.options?.callback?.('Quay', undefined)
  answer('Quay')
  await creating
  const made = instance.data.locations.all().filter(({ name }) => name === 'Quay')
  // A client that merely sent the request again would have made a second "Quay".
  expect(made).toHaveLength(1)

  const quay = known(mapService.getNetwork(made[0]?.id))
  lose(`DELETE /api/v3/networks/${quay.id}`)
  const deleting = mapService.deleteNetworkModal(quay)
  answer('')
  expect(await deleting).toBe(quay)

  // The floor is already gone when the failure arrives, and `deleteFloor` still has to resolve.
  lose('DELETE /api/v3/maps/floors/loft')
  await mapService.deleteFloor('loft')
  expect(instance.data.floors.find('loft')).toBeUndefined()
})

test('of three that are deleted at once, the one that stays is named', async () => {
  const events: MapsEvent[] = []
  const stop = mapService.subscribe((event) => events.push(event))
  const chosen = await Promise.all(['mill', 'shed'].map(find))
  const island = (await mapService.getNetworkTree({ rootNetworkId: 'island' })).networks
  // A list goes the way of a batch: one location that fails doesn't reject the promise but lands
  // in `failedItems`.
  const deleting = mapService.deleteNetworkModal([...chosen, ...island])
  answer('')
  const result = await deleting
  stop()
  // There is a floor in the mill, and nobody has said where it goes.
  expect(result?.failedItems.map(({ id }) => id)).toEqual(['mill'])
  // Sorted, because the test doesn't depend on which deletion ends first.
  expect(result?.successItems.map(({ id }) => id).toSorted()).toEqual(['island', 'shed'])
  expect(events.at(-1)).toEqual({ type: BatchNetworkDelete, state: 'success', ...result })
})

test('whoever thinks better of it, or hasn’t the right, changes nothing', async () => {
  const shed = await find('shed')
  const dismissed = mapService.deleteNetworkModal(shed)
  // Dismissing isn't an error: the promise resolves to `undefined`, and no location is deleted.
  void openDialogs.at(-1)?.props.dismiss('cancel')
  expect(await dismissed).toBeUndefined()

  await instance.signInAs(guest)
  const refused = mapService.deleteNetworkModal(shed)
  answer('')
  // The guest gets as far as the dialog; the refusal comes once it is answered.
  await expect(refused).rejects.toThrow()
  expect(instance.data.locations.all()).toHaveLength(locations.length)
})

test('a floor tells how it is after saving', async () => {
  const told = new Promise<MapsEvent>((resolve) => {
    // The subscriber leaves after its first event, so `told` holds that one and ignores later
    // ones.
    const stop = mapService.subscribe((event) => {
      resolve(event)
      stop()
    })
  })
  await mapService.updateFloor({ id: 'loft', name: 'Attic' })
  // Only the name was sent, so the floor number 1 shows that the event carries more than the
  // change.
  expect(await told).toMatchObject({ type: FloorUpdate, state: 'success', item: { name: 'Attic', floorNumber: 1 } })
})

test('a plan that was uploaded is measured and becomes a content; one that can’t be read makes no floor', async () => {
  // The drawing has no width or height, only a `viewBox`, from which 940 and 620 have to be read.
  const content = new TextEncoder().encode('<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 940 620"/>')
  const file = { id: 'file', name: 'plan.svg', type: 'image/svg+xml', content }
  const workspace = { id: 'uploads', personId: owner.id, files: [file], listing: [], archives: [], ...madeDaysAgo(0) }
  instance.data.workspaces.add(workspace)
  const address = (id: string) => `${window.location.origin}/api/v3/workspace/uploads/files/${id}/plan.svg`

  // The floor takes the name of the file without its ending: "Cellar.svg" gives "Cellar".
  const floor = await mapService.uploadToLibraryAndCreateFloor(address('file'), 'Cellar.svg', 'mill')
  expect(floor).toMatchObject({ name: 'Cellar', metadata: { floorPlanWidth: 940, floorPlanHeight: 620 } })
  expect(await (await fetch(floor.floorPlanUrl)).text()).toContain('<svg')

  await expect(mapService.uploadToLibraryAndCreateFloor(address('none'), 'Roof.svg', 'mill')).rejects.toThrow()
  // The loft and the cellar. The file "none" isn't in the workspace, and the failed upload must
  // not leave a floor behind.
  expect(instance.data.floors.all()).toHaveLength(2)
})

test('an export holds all that lies below a location, or nothing', async () => {
  const saved: { name: string; content: unknown }[] = []
  // Catches the download at the link that is clicked for it. `preventDefault` keeps the browser
  // from following it, and the content is decoded from the address itself.
  const save = (event: Event) => {
    if (!(event.target instanceof HTMLAnchorElement)) return
    event.preventDefault()
    const { download: name, href } = event.target
    saved.push({ name, content: JSON.parse(decodeURIComponent(href.replace('data:text/json;charset=utf-8,', ''))) })
  }
  document.addEventListener('click', save)
  await mapService.exportNetwork('region')
  // Added only after the first export, so that the same export succeeds once and then fails at the
  // places of a single floor.
  instance.network.troubles.push({ request: 'GET /api/v3/maps/floors/loft/pointofinterests', effect: 'fails' })
  await mapService.exportNetwork('region')
  document.removeEventListener('click', save)

  // One file from two exports: the second must not save the part that it could read.
  expect(saved.map(({ name }) => name)).toEqual(['The region.json'])
  const building = {
    name: 'The mill',
    metadata: { floorCount: '1' },
    floors: [{ name: 'Loft', pointOfInterests: [{ name: 'R&D', buildingId: 'mill' }] }],
  }
  // Lists have to match in length and order, so the campus holds exactly the mill and the shed,
  // and the shed an empty list of floors.
  expect(saved[0]?.content).toMatchObject({
    subNetworks: [{ name: 'The campus', subNetworks: [building, { name: 'The shed', floors: [] }] }],
  })
  expect(JSON.stringify(saved)).not.toMatch(/_dtoType|parentId|deviceCount/)
  // The one toast belongs to the failed export; the first one, with a single place, had nothing to
  // warn about.
  expect(toasts.map(({ type }) => type)).toEqual(['error'])
})
