import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import {
  calendarPassport,
  type CalendarAccount,
  type CalendarProvider,
} from '~instance/calendar-providers/calendar-provider'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import '~/parts/locations/dialogs'
import { modalService, openDialogs } from '~/platform/dialogs'
import { emptyGuid } from '~/platform/guids'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { nameByAccount } from './accounts'
// Loaded before the first test, whose time it would take.
import './change-passport'
import './changes-confirmation'
import './delete-provider'
import './manage-provider'
import './rooms/configure-resources-filter'

const room = (name: string, buildingId: string) => ({
  id: name,
  name,
  email: `${name}@a.example`,
  buildingId,
  floorId: `${buildingId}-0`,
})
const account: CalendarAccount = {
  ...newRecord(),
  type: 'almanac',
  appDisplayName: 'Almanac',
  appAccountName: 'pellandry.example',
  syncType: 'Resource',
  buildings: ['The mill', 'The kiln'].map((id) => ({ id, name: id, floors: [{ id: `${id}-0`, name: 'Ground' }] })),
  rooms: [room('Slip', 'The mill'), room('Loom', 'The mill'), room('Stokehole', 'The kiln')],
}
const daybook: CalendarAccount = {
  ...account,
  ...newRecord(),
  type: 'daybook',
  appDisplayName: 'Daybook',
  syncType: 'Calendar',
}
const tidetable: CalendarAccount = { ...account, ...newRecord(), type: 'tidetable', appDisplayName: 'Tidetable' }
const almanac: CalendarProvider = {
  ...newRecord(),
  name: 'Almanac',
  type: 'almanac',
  syncType: 'Resource',
  passportId: account.id,
  isEventSynced: true,
  eventSyncDurationInMinutes: 10_080,
  mappings: [
    {
      providerResourceId: 'The mill',
      providerResourceType: 'Building',
      targetType: 'Location',
      targetId: millYard.id,
      targetOption: 'ImportToExistingTarget',
    },
    {
      providerResourceId: 'The mill-0',
      providerResourceType: 'Floor',
      targetType: 'Location',
      targetId: millYard.id,
      targetOption: 'ImportWithoutTarget',
    },
    {
      providerResourceId: 'The kiln',
      providerResourceType: 'Building',
      targetType: 'Location',
      targetId: emptyGuid(),
      targetOption: 'None',
    },
  ],
}
const slip = place({
  name: 'Slip',
  locationId: millYard.id,
  isExternal: true,
  provider: { id: almanac.id },
  providerResource: { resourceEmailAddress: 'Slip@a.example' },
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeAll(() => {
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  instance = await startInstance({
    as: maya,
    locations,
    floors: [floor({ name: 'Ground floor', locationId: harbourHouse.id })],
    places: [slip],
    passports: [account, daybook, tidetable].map(calendarPassport),
    calendarProviders: [almanac],
    bookings: [
      {
        ...newRecord(),
        reservationId: 'wool',
        resourceIds: [slip.id],
        attendees: [],
        title: 'Wool',
        startAt: fromNow({ days: 1 }),
        endAt: fromNow({ days: 1, minutes: 30 }),
      },
    ],
  })
  drawWithTexts(<DialogHost />)
})
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

/** Opens its settings, or those of a new one. */
function setUp(model?: ReservationProvider) {
  const answer = modalService.ask({ component: 'reservationManageProvider', resolve: { model } })
  return { answer, user: userEvent.setup() }
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))
const choose = async (field: string | RegExp, option: RegExp) => {
  await press(field)
  await userEvent.click(await screen.findByRole('option', { name: option }))
}
const read = async () => (await providerClient.getProvider(almanac.id))!

test('connects a calendar once, goes on with one left halfway, and leads to a building without a place', async () => {
  const { id: passportId, type } = tidetable
  const halfway = { ...newRecord(), name: 'Tidetable', type, syncType: 'Resource', passportId }
  instance.data.calendarProviders.add(halfway)
  const { answer, user } = setUp()
  const connect = async (name: RegExp) => {
    await user.click(await screen.findByRole('combobox', { name: /Account/ }))
    await user.click(await screen.findByRole('option', { name }))
    await press('Next')
  }
  await connect(/Almanac/)
  const question = within(await screen.findByRole('dialog', { name: 'Connect it once more?' }))
  await user.click(question.getByRole('button', { name: 'Cancel' }))
  expect(instance.data.calendarProviders.all()).toHaveLength(2)
  await connect(/Tidetable/)
  await press(/^The mill/)
  await choose(/Do not import/, /existing location/)
  await press(/^The mill/)
  await press('Next')
  const field = await screen.findByRole('button', { name: /Choose a location/ })
  await waitFor(() => expect(document.activeElement).toBe(field))

  await user.click(field)
  const tree = within(await screen.findByRole('dialog', { name: 'Which building is it?' }))
  await user.click(await tree.findByRole('treeitem', { name: /Harbour House/ }))
  await user.click(tree.getByRole('button', { name: 'Choose location' }))
  await choose(/Import Ground/, /existing floor/)
  await choose(/Floor here for Ground/, /Ground floor/)
  await press('Next')
  await screen.findByText('2 rooms can be booked here')

  await press('Add filter')
  await choose(/Rooms by/, /^Name/)
  await user.type(screen.getByRole('textbox', { name: /Values/ }), 'loo, kiln{Enter}')
  await press('Save')
  await screen.findByText('1 room can be booked here')
  await press(/^Remove Name contains/)
  await screen.findByText('2 rooms can be booked here')
  await press('Next')
  await press('Import')
  expect(await answer).toMatchObject({ id: halfway.id, mappings: [{ targetId: harbourHouse.id }, {}], rules: [] })
})

test('whoever only looks isn’t asked; letting go of all says what goes, and nothing is saved unseen', async () => {
  setUp(await read())
  await press('Next')
  await press('Next')
  await press('Close')
  await waitFor(() => expect(openDialogs).toHaveLength(0))

  const { answer } = setUp(await read())
  await press(/^The mill/)
  await choose(/Import to an existing location/, /Do not import/)
  await press('Next')
  await press('Next')
  instance.network.troubles.push({ request: '/delta', effect: 'fails' })
  await press('Import')
  await waitFor(() => expect(toasts[0]?.message).toContain('nothing was saved'))
  expect((await read()).mappings).toEqual(almanac.mappings)

  instance.network.troubles.length = 0
  vi.spyOn(providerClient, 'calculateProviderChanges').mockReturnValueOnce(Promise.resolve({}) as never)
  await press('Import')
  await screen.findByText(/Nobody could say which ones/)
  await press('Cancel')

  await press('Import')
  await screen.findByText('Mill Yard, 1 coming reservation goes, too')
  expect(screen.getByText(/so all rooms go/)).toBeTruthy()
  await press('Remove 1 room')
  expect((await answer)?.mappings).toEqual(almanac.mappings?.slice(2))
})

test('a calendar for bookings alone takes two steps, and its time span can be changed', async () => {
  const { answer, user } = setUp()
  await user.click(await screen.findByRole('combobox', { name: /Account/ }))
  await user.click(await screen.findByRole('option', { name: /Daybook/ }))
  await press('Next')
  await press('Save')
  const made = await answer
  expect(made).toMatchObject({ syncType: 'calendar', isEventSynced: true, eventSyncDurationInMinutes: 43_200 })

  const later = setUp(made)
  await choose(/1 month/, /2 weeks/)
  await press('Save')
  expect(await later.answer).toMatchObject({ eventSyncDurationInMinutes: 20_160 })
})

test('two calendars of one kind are told apart by their accounts', async () => {
  const other = instance.data.passports.add(
    calendarPassport({ ...account, ...newRecord(), appAccountName: 'ferry.example' }),
  )
  instance.data.calendarProviders.add({ ...almanac, ...newRecord(), passportId: other.id })
  instance.data.calendarProviders.add({ ...almanac, ...newRecord(), name: 'Tidetable' })
  const providers = await nameByAccount((await providerClient.getProviders()).items)
  expect(providers.map(({ name }) => name).toSorted()).toEqual([
    'Almanac, ferry.example',
    'Almanac, pellandry.example',
    'Tidetable',
  ])
})

test('whoever gives a calendar another account is asked first if another one is connected to that', async () => {
  const { network, data } = instance
  const ferry = data.passports.add(calendarPassport({ ...account, ...newRecord(), appAccountName: 'ferry.example' }))
  const other = data.calendarProviders.add({ ...almanac, ...newRecord(), passportId: ferry.id })
  const component = 'reservationProviderChangePassportModal'
  const answer = modalService.ask({ component, resolve: { model: await read() } })
  await choose(/Account/, /ferry/)
  network.troubles.push({ request: 'PATCH', effect: 'is done, but its answer is lost' })
  for (const decision of ['Cancel', 'Connect once more']) {
    await press('Save')
    const question = within(await screen.findByRole('dialog', { name: 'Connect it once more?' }))
    expect((await read()).passportId).toBe(account.id)
    await userEvent.click(question.getByRole('button', { name: decision }))
  }
  await screen.findByRole('alert')

  // From now on, only the calendar itself has that account.
  data.calendarProviders.remove(other.id)
  network.troubles = []
  await press('Save')
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(await answer).toMatchObject({ id: almanac.id, passportId: ferry.id })
})

test('a calendar goes only without rooms, whatever buildings it leaves out', async () => {
  const deletion = modalService.openCustom({
    component: 'reservationDeleteProviderModal',
    resolve: { model: await read() },
  })
  await screen.findByText(/It still has 1 room here/)
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Delete' }).disabled).toBe(true)
  instance.data.places.remove(slip.id)
  await press('Cancel')
  await expect(deletion).rejects.toBeUndefined()

  const again = modalService.openCustom({
    component: 'reservationDeleteProviderModal',
    resolve: { model: await read() },
  })
  await screen.findByText(/In the calendar itself, all stays/)
  await press('Delete')
  await again
})
