/*
 * Runs the tree for choosing a location at three depths: drawn with a user typing and clicking, as
 * a bare store without a component, and as the pure functions that arrange locations and floors.
 * Before each test a fresh instance serves the same six locations; tests that need floors start
 * another one in its place. Data is changed or made to fail on that instance, and the tests then
 * look at which rows show, which are locked, what is chosen and how many requests went out.
 */
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { observable, runInAction, when } from 'mobx'
import { useState } from 'react'
import { beforeEach, expect, it, test, vi } from 'vitest'
import { location } from '~instance/locations/location'
import { mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { toasts } from '~/platform/toasts'
import { holdAccessToken } from '~/testing/access-token'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import type { Network } from '~/data/locations/network'
import type { Floor } from '~/data/maps/floor'
import { mapEvents } from '~/data/maps/map-events'
import type { Zone } from '~/data/maps/zone'
import { drawWithTexts } from '~/testing/texts'
import { type NetworkTreeOptions, arrangeNetworks } from './arrange-networks'
import { arrangeFloors } from './building-floors'
import { NetworkTree } from './network-tree'
import type { ChosenNetwork } from './chosen-network'
import { createNetworkTreeStore } from './network-tree-store'

const { Maps } = ConsoleEventEnums

/**
 * Alpha holds Coast, which holds the loft and the boathouse; beta and gamma stand beside Alpha.
 * Several tests rely on this depth: Coast starts closed, so its two children show only when
 * something opens it.
 */
const alpha = location({ name: 'Alpha', type: 'Default' })
const beta = location({ name: 'beta' })
const gamma = location({ name: 'gamma' })
const coast = location({ name: 'Coast', type: 'Geo', parentId: alpha.id })
const loft = location({ name: 'Salt & Sail loft', parentId: coast.id })
const boathouse = location({ name: 'Boathouse', parentId: coast.id })
/**
 * Gamma comes first here but last in the rows expected below, so the order has to come from the
 * arranging.
 */
const locations = [gamma, alpha, beta, coast, loft, boathouse]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  // Toasts outlive a single test, and some tests count them.
  toasts.clear()
  instance = await startInstance({ locations, as: maya })
})

function draw(options?: NetworkTreeOptions) {
  // Hands each choice back as `network`, as a page would, so that the tree is drawn again with
  // what was just chosen.
  function Host() {
    const [network, setNetwork] = useState<ChosenNetwork>()
    return <NetworkTree options={options} network={network} onChange={(choice) => setNetwork(choice.network)} />
  }
  drawWithTexts(<Host />)
  return userEvent.setup()
}

/**
 * Labels in the order of the page. While searching, a label also names the place, as in
 * "Boathouse, Coast". No rows give an empty list instead of an error.
 */
const rows = () => screen.queryAllByRole('treeitem').map((row) => row.getAttribute('aria-label'))
const rowNamed = (name: RegExp) => screen.findByRole('treeitem', { name })

test('a location that is found by typing stays marked and in sight, without another request', async () => {
  const user = draw()
  await rowNamed(/Alpha/)
  expect(rows()).toEqual(['Alpha', 'Coast', 'beta', 'gamma'])

  // Watched only from here on, after the first load, so that any call counted comes from searching
  // or choosing.
  const requests = vi.spyOn(globalThis, 'fetch')
  await user.type(screen.getByRole('searchbox'), 'SAIL')
  await user.click(await rowNamed(/Salt & Sail loft, Coast/))
  await user.clear(screen.getByRole('searchbox'))
  // Coast was closed at first. It is open now because the choice lies in it, which brings the
  // boathouse into sight too.
  await waitFor(() => expect(rows()).toEqual(['Alpha', 'Coast', 'Boathouse', 'Salt & Sail loft', 'beta', 'gamma']))
  expect(screen.getByRole('treeitem', { selected: true }).textContent).toBe('Salt & Sail loft')
  expect(requests).not.toHaveBeenCalled()
})

test('hosts exclude locations in place, and what is searched for stays', async () => {
  // The options object stays the same throughout; only this array changes. The tree therefore has
  // to notice the push through MobX, not through new props.
  const excludeNetworks = observable<string>([])
  const user = draw({ excludeNetworks, disabledTooltip: 'This one is taken.' })
  await rowNamed(/Alpha/)
  await user.type(screen.getByRole('searchbox'), 'b')
  await waitFor(() => expect(rows()).toEqual(['Boathouse, Coast', 'beta']))
  act(() => runInAction(() => void excludeNetworks.push(beta.id)))
  await waitFor(() => expect(screen.getByRole('treeitem', { name: 'beta' }).ariaDisabled).toBe('true'))
  // The excluded location is locked but stays among the hits, and the search is not reset.
  expect(rows()).toEqual(['Boathouse, Coast', 'beta'])
  await user.click(screen.getByText('beta'))
  expect((await screen.findByRole('tooltip')).textContent).toContain('This one is taken.')
})

test('says when the locations don’t come, and tries again', async () => {
  instance.network.troubles.push({ request: 'GET /api/v3/networks', effect: 'fails' })
  const user = draw()
  expect((await screen.findByRole('alert')).textContent).toContain('Failed to get your networks.')
  // With no tree to show yet, the failure takes its place and isn't announced a second time as a
  // toast.
  expect(toasts).toHaveLength(0)
  // Has to go before the click, so that the second request can succeed.
  instance.network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await rowNamed(/Alpha/)
})

// Each row holds the options, the choice handed in, the name selected at first and the top level.
// Excluding a type only locks it: without Default and Geo, the first free one in tree order is the
// boathouse, below two locked parents. With `prune`, Alpha goes together with everything below it,
// so beta is first. In both rows with `accessibleNetworksOnly` nothing is selected.
it.each<[NetworkTreeOptions, ChosenNetwork | undefined, string | undefined, string[]]>([
  [{}, undefined, 'Alpha', ['Alpha', 'beta', 'gamma']],
  [{ excludeTypes: ['Default', 'Geo'] }, undefined, 'Boathouse', ['Alpha', 'beta', 'gamma']],
  [{ excludeTypes: ['Default'], prune: true }, undefined, 'beta', ['beta', 'gamma']],
  [{ autoSelectFirstNetwork: false }, undefined, undefined, ['Alpha', 'beta', 'gamma']],
  [{ autoSelectFirstNetwork: false }, { id: '' }, 'Alpha', ['Alpha', 'beta', 'gamma']],
  [{ includeAllLocations: true }, undefined, 'All Locations', ['All Locations', 'Alpha', 'beta', 'gamma']],
  [{ rootNetwork: coast.id }, undefined, 'Coast', ['Coast']],
  [{ rootNetwork: coast.id, accessibleNetworksOnly: true }, undefined, undefined, ['Coast']],
  [{ rootNetwork: beta.id, accessibleNetworksOnly: true }, undefined, undefined, ['Alpha', 'beta', 'gamma']],
])('with %j and the choice %j, %s is chosen at first', async (options, chosen, first, top) => {
  const { tree, follow } = createNetworkTreeStore()
  follow(options, chosen)
  // Reading is asynchronous, and before it ends there is neither a selection nor a top level to
  // compare.
  await when(() => tree.arranged !== undefined)
  expect([tree.selection?.name, tree.arranged?.networks.map(({ name }) => name)]).toEqual([first, top])
})

test('reads again only for other locations, or for a choice that nobody knows; old ones stay when that fails', async () => {
  const { tree, follow } = createNetworkTreeStore()
  follow({}, undefined)
  await when(() => tree.arranged !== undefined)
  const requests = vi.spyOn(globalThis, 'fetch')
  // Other options and a choice that is already known are settled with the locations at hand.
  follow({ excludeTypes: ['Geo'] }, { id: gamma.id })
  expect(requests).not.toHaveBeenCalled()

  // Added after the first read, so the store can't know this id and has to ask again.
  const delta = instance.data.locations.add(location({ name: 'Delta' }))
  follow({}, { id: delta.id })
  await when(() => tree.arranged?.lookup.has(delta.id) === true)
  instance.network.troubles.push({ request: 'GET /api/v3/networks', effect: 'fails' })
  follow({}, { id: 'nobody knows' })
  await waitFor(() => expect(toasts).toHaveLength(1))
  // One request for Delta and one that failed. The four nodes are Alpha, beta, Delta and gamma:
  // the tree read before the failure is still on show, which is why this failure is a toast.
  expect([requests.mock.calls.length, tree.shown?.nodes.length]).toEqual([2, 4])
})

test('floors and zones are read when their building opens, and lead to it', async () => {
  // The numbers run against the alphabet: the ground floor with 0 is expected above the attic with
  // 2.
  const attic = floor({ name: 'Attic', number: 2, locationId: beta.id })
  const ground = floor({ name: 'Ground floor', number: 0, locationId: beta.id })
  const quiet = mapZone({ name: 'Quiet & calm', floorId: ground.id })
  instance = await startInstance({ locations, floors: [attic, ground], mapZones: [quiet], as: maya })
  const choices: ChosenNetwork[] = []
  // `excludeNetworks` takes the ids of floors as well as those of locations.
  const options = { includeZones: true, excludeNetworks: [attic.id] }
  // Choices are only collected here, not handed back, so `network` stays as it was given.
  const show = (network?: ChosenNetwork) =>
    drawWithTexts(
      <NetworkTree options={options} network={network} onChange={(choice) => choices.push(choice.network)} />,
    )
  const { unmount } = show()
  const user = userEvent.setup()
  await rowNamed(/beta/)
  expect(rows()).toEqual(['Alpha', 'Coast', 'beta', 'gamma'])

  instance.network.troubles.push({ request: 'GET /api/v3/maps/floors', effect: 'fails' })
  await user.click(screen.getByRole('button', { name: 'Open beta' }))
  const failure = await screen.findByText('This didn’t load. Try again')
  // Unlike a failure of the whole tree, this one gives a toast besides the row that offers another
  // try.
  expect(toasts.map(({ message }) => message)).toEqual(['Error getting floors for the building'])
  instance.network.troubles.length = 0
  await user.click(failure)
  await rowNamed(/Ground floor/)
  expect(screen.getByRole('treeitem', { name: 'Attic' }).ariaDisabled).toBe('true')
  await user.click(screen.getByRole('button', { name: 'Open Ground floor' }))
  // Checked without waiting: the zones are already there when their floor opens.
  expect(rows()).toEqual(['Alpha', 'Coast', 'beta', 'Ground floor', 'Quiet & calm', 'Attic', 'gamma'])

  await user.click(screen.getByText('Ground floor'))
  await user.type(screen.getByRole('searchbox'), 'quiet')
  await user.click(await rowNamed(/Quiet & calm, Ground floor, beta/))
  // Floors and zones both name their building, and a zone names its floor too, so a choice can be
  // placed without looking anything up.
  const place = { networkId: beta.id, networkName: 'beta', floorId: ground.id, floorName: 'Ground floor' }
  const zone = { ...place, id: quiet.id, name: quiet.name, type: 'Zone', zoneId: quiet.id, zoneName: quiet.name }
  expect(choices).toEqual([
    { ...place, id: ground.id, name: 'Ground floor', type: 'Floor', _dtoType: 'mapFloor' },
    { ...zone, _dtoType: 'mapZone' },
  ])

  unmount()
  // A newly drawn tree has read no floors yet. The zone handed in has to lead it to beta and open
  // the way down.
  show(choices[1])
  expect((await screen.findByRole('treeitem', { selected: true })).textContent).toBe('Quiet & calm')
})

test('lists no more than 31 hits', async () => {
  Array.from({ length: 40 }, (_, index) => instance.data.locations.add(location({ name: `Reception ${index}` })))
  const { tree, follow, onSearch } = createNetworkTreeStore()
  follow({}, undefined)
  // The leading space and the small letter must not keep "Reception 0" and the others from being
  // found.
  onSearch(' reception')
  await when(() => tree.shown !== undefined)
  // 40 locations match, 31 are listed, and `hasMore` tells of the rest.
  expect([tree.shown?.nodes.length, tree.shown?.hasMore]).toEqual([31, true])
})

test('floors of a building that somebody doesn’t administer can’t be chosen', () => {
  holdAccessToken({ permissions: ['A.networks.N1.#'] })
  const read = {
    floors: [{ id: 'F', name: 'Floor' } as Floor],
    zones: [{ id: 'Z', name: 'Zone', floorId: 'F' } as Zone],
  }
  // Gives one flag for the floor and one for its zone, in that order, for a building with this id.
  const areLocked = (id: string) =>
    arrangeFloors(read, { id, name: id, disabled: false, subNetworks: [] }, { networkAdminOnly: true }).flatMap(
      (floor) => [floor, ...floor.subNetworks].map(({ disabled }) => disabled),
    )
  expect([areLocked('N1'), areLocked('N2')]).toEqual([
    [false, false],
    [true, true],
  ])
})

test('only where people may create channels, or else where they administer, a location can be chosen', () => {
  const networks = ['N1', 'N2'].map((id) => ({ id, name: id, subNetworks: [] as Network[] }) as Network)
  // N1 is administered, while in N2 only channels may be created, so each right singles out one
  // location.
  holdAccessToken({ permissions: ['A.networks.N1.#', 'A.network.N2.channels.channel.create'] })
  const allowed = (options: NetworkTreeOptions) =>
    arrangeNetworks(networks, options).networks.flatMap(({ id, disabled }) => (disabled ? [] : [id]))
  expect(allowed({ networkAdminOnly: true })).toEqual(['N1'])
  // With both options set, the right to create channels decides alone: N1 drops out although it is
  // administered.
  expect(allowed({ networkAdminOnly: true, channelPublisherOnly: true })).toEqual(['N2'])
})

test('follows what becomes of locations, and only the loss of the choice changes it', async () => {
  const attic = floor({ name: 'Attic', locationId: beta.id })
  instance = await startInstance({ locations, floors: [attic], as: maya })
  const chosen: (string | undefined)[] = []
  const network = { id: coast.id }
  drawWithTexts(
    <NetworkTree
      network={network}
      options={{ includeFloors: true }}
      onChange={(choice) => chosen.push(choice.network.name)}
    />,
  )
  await rowNamed(/Coast/)
  await userEvent.setup().click(screen.getByRole('button', { name: 'Open beta' }))
  await rowNamed(/Attic/)

  // The data changes before the event is fired, so whatever is read because of the event is
  // already new.
  instance.data.locations.change(gamma.id, { name: 'Delta', parentId: alpha.id })
  mapEvents.fireEvent({ type: Maps.BatchNetworkUpdate, state: 'success', successItems: [gamma], failedItems: [] })
  // Gamma has moved below Alpha under its new name, and beta is still open with its floor.
  await waitFor(() => expect(rows()).toEqual(['Alpha', 'Coast', 'Delta', 'beta', 'Attic']))
  instance.data.floors.remove(attic.id)
  mapEvents.fireEvent({ type: Maps.FloorDelete, state: 'success', item: attic.id })
  await waitFor(() => expect(screen.queryByText('Attic')).toBeNull())
  // Neither a move nor a lost floor elsewhere may touch the choice, which is Coast.
  expect(chosen).toEqual([])

  for (const { id } of [coast, loft, boathouse]) instance.data.locations.remove(id)
  const successItems = [loft, boathouse, coast]
  mapEvents.fireEvent({ type: Maps.BatchNetworkDelete, state: 'success', successItems, failedItems: [] })
  await waitFor(() => expect(screen.queryByText('Coast')).toBeNull())
  // Three locations went at once, yet the change is reported a single time, with Alpha, which held
  // Coast.
  expect(chosen).toEqual(['Alpha'])
})

test('a floor that only its id names is found, and rights that come late reach the floors on show', async () => {
  const [attic, cellar] = [
    floor({ name: 'Attic', locationId: beta.id }),
    floor({ name: 'Cellar', locationId: beta.id }),
  ]
  instance = await startInstance({ locations, floors: [attic, cellar], as: maya })
  // Does nothing until the rights are asked for; then it becomes the function that lets the
  // waiting request finish.
  let answer: (response: Response) => void = () => {}
  const send = globalThis.fetch
  // Holds back only the request for permissions. Everything else goes on to the instance started
  // above, so this has to come after it.
  globalThis.fetch = (input, init) =>
    String(input instanceof Request ? input.url : input).includes('resources/me/permissions')
      ? new Promise((resolve) => (answer = resolve))
      : send(input, init)
  const options = { includeFloors: true, excludeManagementPermission: true }
  drawWithTexts(<NetworkTree network={{ id: attic.id, type: 'Floor' }} options={options} onChange={() => {}} />)
  expect((await screen.findByRole('treeitem', { selected: true })).textContent).toBe('Attic')
  const isLocked = () => screen.getByRole('treeitem', { name: 'Cellar' }).ariaDisabled === 'true'
  // While the rights are unknown, a floor counts as free; the answer then locks it without another
  // click.
  expect(isLocked()).toBe(false)
  answer(Response.json({ items: [{ resourceId: cellar.id, isManagementAllowed: false }], size: 1 }))
  await waitFor(() => expect(isLocked()).toBe(true))
})

test('what lies below an excluded branch can’t be chosen either', () => {
  const campus = { id: 'C', name: 'Campus', subNetworks: [{ id: 'B', name: 'Building', subNetworks: [] as Network[] }] }
  const others = { id: 'D', name: 'Depot', subNetworks: [] as Network[] }
  const { lookup } = arrangeNetworks([campus, others] as Network[], { excludeBranches: ['C'] })
  // The lookup lists a parent before what lies below it. Only C is excluded by name, and B is
  // locked through it, while D beside it stays free.
  expect([...lookup.values()].map(({ id, disabled }) => [id, disabled])).toEqual([
    ['C', true],
    ['B', true],
    ['D', false],
  ])
})
