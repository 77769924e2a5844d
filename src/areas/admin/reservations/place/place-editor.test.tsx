import { fireEvent, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { mapZone } from '~instance/maps/layer'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationApiService as api } from '~/data/reservations/reservation-api-service'
import { reservationsUIService } from '~/data/reservations/reservations-ui-service'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance, whenAnswered } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, millYard, ownAccount, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import '~/kit/dialogs'
import '~/parts/targets/dialogs'
// Here already, so that no test waits for the code of the dialogs.
import './edit-network-resource'
import { createNewPlace } from './new-place'
import { createPlaceEditor } from './place-editor'

const limit = (id: string, minutes: number): ReservationRule => ({
  id,
  category: 'Constraint',
  type: 'MaxReservationDuration',
  value: { minutes },
})
const [first, second] = ['Floor 1', 'Floor 2'].map((name, index) =>
  floor({ name, locationId: harbourHouse.id, reservationRules: [limit(name, 60 * (index + 1))] }),
) as [ReturnType<typeof floor>, ReturnType<typeof floor>]
const quiet = mapZone({ name: 'Quiet', floorId: first.id })
const inHouse = { locationId: harbourHouse.id, floorId: first.id }
const birch = place({ name: 'Birch', ...inHouse, spots: [{ id: 'birch', zoneId: quiet.id }] })
const desk = place({ name: 'Desk 1', ...inHouse, type: 'Space', subType: 'Desk' })
const printer = place({ name: 'Printer', ...inHouse, type: 'POI', subType: 'Printer' })
const elsewhere = place({ name: 'Elder', locationId: millYard.id, isExternal: true, provider: { id: 'almanac' } })

const features = Object.fromEntries(
  [PlatformEnums.Features.ReservationSubLocationAdministration, PlatformEnums.Features.ReservationHybridCalendar].map(
    ({ name }) => [name, true],
  ),
)

let instance: Awaited<ReturnType<typeof startInstance>>
let listRequests: () => unknown[]
beforeEach(async () => {
  pretendDesk()
  instance = await startInstance({
    accounts: [{ ...ownAccount, features }],
    locations,
    floors: [first, second],
    mapZones: [quiet],
    places: [birch, desk, printer, elsewhere],
    people: [maya, jonas],
    as: maya,
  })
  await featureService.refreshFeatures()
  const sent = vi.spyOn(globalThis, 'fetch')
  listRequests = () =>
    sent.mock.calls.flatMap(([url, { method = 'GET', body } = {}]) => {
      const [, , , service] = new URL(String(url)).pathname.split('/')
      return method === 'GET' ? [] : [[method, service, JSON.parse(String(body))]]
    })
})
afterEach(async () => {
  await closeDialogs()
  featureService.clearFeatures()
})

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('looking at all that can be settled asks nothing and sends nothing', async () => {
  drawWithTexts(<DialogHost />)
  const open = {
    component: 'reservationEditNetworkResource',
    resolve: { model: { id: top.id, type: 'Default' } },
  } as const
  const edited = [birch, desk, printer, elsewhere, first, quiet, harbourHouse]
  const ways = [
    ...edited.map((item) => () => reservationsUIService.openEditResourceModal(item)),
    () => modalService.openCustom(open),
  ]
  for (const openDialog of ways) {
    const leaving = openDialog().then(
      () => 'answered',
      (reason) => reason,
    )
    for (const tab of await screen.findAllByRole('tab', { hidden: true })) fireEvent.click(tab)
    expect(screen.getByText('Save').closest('button')?.disabled).toBe(true)
    fireEvent.click(screen.getByText('Cancel'))
    expect(await leaving).toBeUndefined()
    await waitFor(() => expect(screen.queryByText('Cancel')).toBeNull())
  }
  expect(listRequests()).toEqual([])
})

test('a place is opened to one person, and never to everybody because nobody is named', async () => {
  drawWithTexts(<DialogHost />)
  void reservationsUIService.openEditResourceModal(desk, 'permissions')
  await userEvent.click(await screen.findByRole('radio', { name: /Only certain people/ }))
  const save = screen.getByRole<HTMLButtonElement>('button', { name: 'Save' })
  expect(save.disabled).toBe(true)
  await press('Add people or groups')
  await userEvent.click(await screen.findByText('Jonas Lindqvist'))
  await press('Apply')
  await waitFor(() => expect(save.disabled).toBe(false))
  await userEvent.click(save)
  const people = [{ name: 'Jonas Lindqvist', targetId: jonas.id, targetType: 'User' }]
  await waitFor(() =>
    expect(instance.data.places.get(desk.id)).toMatchObject({
      accessControlPermissionSetting: 'Explicit',
      accessControlPermissions: people,
    }),
  )

  void reservationsUIService.openEditResourceModal(desk, 'permissions')
  await press('Remove Jonas Lindqvist')
  expect(screen.getByRole<HTMLInputElement>('radio', { name: /Only certain people/ }).checked).toBe(true)
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Save' }).disabled).toBe(true)
})

const read = async ({ id }: { id: string }) => (await api.getResource(id)) as Resource
const to = ({ id, name }: { id: string; name: string }) => ({
  id,
  name,
  type: 'Floor',
  networkId: harbourHouse.id,
  floorId: id,
  floorName: name,
})
const listInherited = ({ place: { inheritedReservationRules = [] } }: ReturnType<typeof createPlaceEditor>) =>
  inheritedReservationRules.map(({ id, sourceName }) => [id, sourceName])

test('a place that moves gets what holds there, by the last place alone', async () => {
  const before = await read(birch)
  const editor = createPlaceEditor(before)
  await editor.move(to(second))
  expect(listInherited(editor)).toEqual([['Floor 2', 'Floor 2']])
  void editor.move({ id: millYard.id, name: 'Mill Yard' })
  await editor.move(to(second))
  await whenAnswered()
  expect(listInherited(editor)).toEqual([['Floor 2', 'Floor 2']])

  await editor.move(to(first))
  expect(listInherited(editor)).toEqual([['Floor 1', 'Floor 1']])
  expect(editor.isChanged).toBe(false)
})

test('after a half-failed save only the rest goes out, and a name can be taken back', async () => {
  const editor = createPlaceEditor(await read(birch))
  editor.change({ name: 'Beech' })
  editor.changeOnMap({ photoContentUrl: '' })
  instance.network.troubles.push({ request: 'PUT /api/v3/maps', effect: 'fails' })
  expect(await editor.save()).toBeUndefined()
  instance.network.troubles.length = 0
  editor.change({ name: 'Birch' })
  expect(await editor.save()).toMatchObject({ name: 'Birch' })
  expect(listRequests()).toMatchObject([
    ['PATCH', 'reservation', { name: 'Beech' }],
    ['PUT', 'maps', {}],
    ['PATCH', 'reservation', { name: 'Birch' }],
    ['PUT', 'maps', {}],
  ])
})

test('a new place is made once, also when it isn’t on the plan yet', async () => {
  const onCreated = vi.fn()
  const editor = createPlaceEditor(createNewPlace(to(first)), onCreated)
  await waitFor(() => expect(listInherited(editor)).toEqual([['Floor 1', 'Floor 1']]))
  editor.change({ name: 'Nook' })
  editor.changeOnMap({ geoJSON: { type: 'Feature', geometry: { type: 'Point', coordinates: [10, 20] } } as never })
  instance.network.troubles.push({ request: 'PUT /api/v3/maps', effect: 'fails' })
  expect(await editor.save()).toBeUndefined()
  expect(onCreated).toHaveBeenCalledOnce()
  instance.network.troubles.length = 0
  expect(await editor.save()).toMatchObject({ name: 'Nook', floorId: first.id })
  expect(instance.data.places.all().filter(({ name }) => name === 'Nook')).toHaveLength(1)
})

test('a new place from a region waits until a building is chosen', async () => {
  const editor = createPlaceEditor(createNewPlace({ id: 'coast', name: 'Coast', type: 'Geo' }))
  editor.change({ name: 'Nook' })
  expect([editor.place.networkId, editor.isComplete]).toEqual([undefined, false])
  await editor.move(to(first))
  expect(editor.isComplete).toBe(true)
})
