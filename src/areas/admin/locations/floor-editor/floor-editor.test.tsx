import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, expect, test, vi } from 'vitest'
import type { Network } from '~instance/core/network'
import { mapLayer, mapZone } from '~instance/maps/layer'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { featureService } from '~/platform/features/feature-service'
import { harbourHouse, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../routes'
import MapFloorEditor from './floor-editor'

const attic = floor({
  id: 'attic',
  name: 'Attic',
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', metadata: { floorPlanWidth: 400, floorPlanHeight: 300 } }],
})
const desk = (name: string, left?: number) =>
  place({
    id: name,
    name,
    locationId: harbourHouse.id,
    floorId: attic.id,
    type: 'Space',
    subType: 'Desk',
    spots: [{ id: `spot of ${name}`, geoJSON: left === undefined ? null : box(left, 10, 20, 20) }],
  })
const [quiet, loud] = ['Quiet', 'Loud'].map((name, index) =>
  mapZone({ name, floorId: attic.id, geoJSON: box(200 * index, 0, 100, 100) }),
)

const { ReservationMultiLayerFloor } = PlatformEnums.Features

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(400)
})

async function open(...troubles: Network['troubles']) {
  const { data, network } = await startInstance({
    accounts: [{ ...ownAccount, features: { [ReservationMultiLayerFloor.name]: true } }],
    locations,
    floors: [attic],
    places: [desk('2.1', 10), desk('2.10', 40), desk('2.2')],
    mapLayers: [mapLayer({ position: 1 })],
    mapZones: [quiet, loud].filter((zone) => zone !== undefined),
    as: maya,
  })
  await featureService.refreshFeatures()
  network.troubles = troubles
  await act(() => routerService.navigate('map.location.floor', { networkid: harbourHouse.id, floorid: attic.id }))
  drawWithTexts(
    <>
      <MapFloorEditor />
      <DialogHost />
    </>,
  )
  await screen.findByText('Attic')
  return { data, network, user: userEvent.setup() }
}
const name = () => screen.findByRole<HTMLInputElement>('textbox', { name: 'Name' })
const save = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Save plan' })

test('a desk is found by its kind, gets another name, and is stored with it', async () => {
  const { data, user } = await open()
  const waiting = await screen.findByRole('treeitem', { name: 'Not on the plan yet · 1' })
  await user.click(await screen.findByRole('treeitem', { name: 'Desk · 2' }))
  expect(waiting.getAttribute('aria-expanded')).toBe('false')
  await user.click(await screen.findByRole('treeitem', { name: '2.10' }))
  expect(save().disabled, 'opening a panel changes nothing').toBe(true)

  await user.clear(await name())
  expect(save().disabled, 'nobody finds a place without a name').toBe(true)
  await user.type(await name(), 'Window seat')
  await user.click(save())
  await waitFor(() => expect(data.places.get('2.10').name).toBe('Window seat'))
})

test('two zones of one name are told at the field, and people who leave are asked', async () => {
  const { user } = await open()
  await user.click(await screen.findByRole('tab', { name: 'Zones' }))
  await user.click(await screen.findByRole('treeitem', { name: 'Loud' }))
  await user.clear(await name())
  await user.type(await name(), 'quiet')
  expect(await screen.findByText(/Duplicate zone names are not allowed/)).toBeTruthy()
  expect(save().disabled).toBe(true)

  await user.click(screen.getByRole('button', { name: 'Back' }))
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  expect(router.globals.current.name).toBe('map.location.floor')
  await user.click(screen.getByRole('button', { name: 'Discard' }))
  expect(await screen.findByRole('treeitem', { name: 'Loud' })).toBeTruthy()
})

test('“Discard” asks before much is lost', async () => {
  const { user } = await open()
  const remove = async (...names: string[]) => {
    for (const name of names) await user.click(await screen.findByRole('treeitem', { name }))
    await user.click(screen.getByRole('button', { name: 'Remove' }))
  }
  await user.click(await screen.findByRole('treeitem', { name: 'Desk · 2' }))
  await user.click(screen.getByRole('button', { name: 'Choose more' }))
  await remove('2.1', '2.10')
  await remove('Not on the plan yet · 1', '2.2')
  await user.click(screen.getByRole('tab', { name: 'Zones' }))
  await remove('Quiet')
  await remove('Loud')

  await user.click(screen.getByRole('button', { name: 'Discard' }))
  const question = within(await screen.findByRole('dialog', { name: 'Discard 5 changes?' }))
  await user.click(question.getByRole('button', { name: 'Cancel' }))
  expect(save().disabled).toBe(false)
  await user.click(screen.getByRole('button', { name: 'Discard' }))
  await user.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Discard' }))
  expect(await screen.findByRole('treeitem', { name: 'Loud' })).toBeTruthy()
  expect(save().disabled).toBe(true)
})

test('what didn’t load is named and asked for again, and nothing is saved before', async () => {
  const { network, user } = await open({ request: '/zones/settings', effect: 'fails' })
  await user.click(await screen.findByRole('treeitem', { name: 'Desk · 2' }))
  await user.click(await screen.findByRole('treeitem', { name: '2.1' }))
  await user.type(await name(), '!')
  expect(screen.getByRole('alert').textContent).toContain('Its zones didn’t load.')
  expect(save().disabled).toBe(true)
  await user.click(screen.getByRole('tab', { name: 'Zones' }))
  expect(screen.queryByText(/^A zone is/)).toBeNull()

  network.troubles = []
  await user.click(screen.getAllByRole('button', { name: 'Try again' }).at(-1) ?? save())
  await waitFor(() => expect(save().disabled).toBe(false))
})

test('whoever follows a link to a floor that is gone is told so, and finds the others', async () => {
  await startInstance({ locations, as: maya })
  await act(() => routerService.navigate('map.location.floor', { networkid: harbourHouse.id, floorid: attic.id }))
  drawWithTexts(<MapFloorEditor />)
  expect((await screen.findByRole('alert')).textContent).toContain('This floor isn’t there anymore')
  expect(screen.getByRole('link', { name: 'See all' }).getAttribute('href')).toBe('#!/locations')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
})
