import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { onDay } from '~instance/core/times'
import { place } from '~instance/places/place'
import { type Booking, booking } from '~instance/reservations/booking'
import { eventActions } from '~/data/reservations/bookings/event-actions'
import '~/kit/dialogs'
import '~/parts/reservations/dialogs'
import { announceReturn } from '~/platform/browser/coming-back'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import '../routes'
import { ResourceReservations } from './resource-reservations'

const [birch, kiln] = [
  place({ name: 'Birch', locationId: harbourHouse.id }),
  place({ name: 'Kiln room', locationId: millYard.id }),
] as [ReturnType<typeof place>, ReturnType<typeof place>]

const book = (title: string, day: number, details: Partial<Booking> = {}) =>
  booking({
    title,
    resourceIds: [birch.id],
    attendeeIds: [jonas.id],
    startAt: onDay(day, '09:00'),
    endAt: onDay(day, '10:00'),
    ...details,
  })
const recurrence = {
  pattern: { type: 'Daily', interval: 1 },
  range: { type: 'Numbered', numberOfOccurrences: 2 },
} as const
const bookings = [
  book('Last year’s glazes', -2),
  book('Called off', -1, { cancelledAt: onDay(-3, '09:00') }),
  book('Colours', 1),
  book('Keys', 2, { isSynchronising: true }),
  book('Drawings', 3, { recurrence, reservationId: 'drawings' }),
  book('More drawings', 4, { recurrence, reservationId: 'drawings' }),
  book('Firing', 5, { resourceIds: [kiln.id], unavailableReason: 'Conflict' }),
]

let instance: Awaited<ReturnType<typeof startInstance>>
const start = async (as = { ...maya, homeNetworkId: top.id }) => {
  instance = await startInstance({ locations, places: [birch, kiln], bookings, people: [jonas], as })
}

beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(200)
})
beforeEach(() => start())
afterEach(async () => {
  toasts.clear()
  await closeDialogs()
})

async function open(parameters: Parameters<typeof routerService.navigate<'reservations.reservations'>>[1] = {}) {
  await act(() => routerService.navigate('reservations.reservations', parameters))
  drawScreens()
  return userEvent.setup()
}
const listed = () =>
  screen
    .queryAllByRole('row')
    .flatMap((row) => bookings.find(({ title = '' }) => within(row).queryByText(title))?.title ?? [])
const expectListed = (...titles: string[]) => waitFor(() => expect(listed()).toEqual(titles))
const toCome = ['Colours', 'Keys', 'Drawings', 'More drawings', 'Firing']

test('begins with today; what is over stands in the history, the newest first', async () => {
  const user = await open()
  await expectListed(...toCome)
  await user.click(screen.getByRole('button', { name: 'Status' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'Conflict' }))
  await expectListed('Firing')
  await user.click(screen.getByRole('button', { name: 'History' }))
  await expectListed('Called off', 'Last year’s glazes')
  expect(screen.queryByRole('button', { name: 'Status' })).toBeNull()
})

test('the address says which days and which location, and of those the filters choose', async () => {
  const user = await open({
    from: onDay(-2, '12:00').slice(0, 10),
    until: onDay(1, '12:00').slice(0, 10),
    location: harbourHouse.id,
  })
  await expectListed('Last year’s glazes', 'Called off', 'Colours')
  await user.click(screen.getByRole('button', { name: 'Status' }))
  await user.click(await screen.findByRole('menuitemradio', { name: 'Completed' }))
  await screen.findByRole('button', { name: /1 of 3/ })
})

test('follows what is booked and changed', async () => {
  await open()
  await expectListed(...toCome)
  const request = { resources: [{ id: birch.id }], startAt: onDay(6, '09:00'), endAt: onDay(6, '10:00') }
  await act(() => eventActions.createReservation({ ...request, title: 'Called off' }))
  await expectListed(...toCome, 'Called off')

  // By somebody else, while people were elsewhere.
  instance.data.bookings.remove(bookings[2]!.id)
  act(announceReturn)
  await expectListed(...toCome.slice(1), 'Called off')
})

test('cancels many at once, of a series only the chosen day; what is refused is named and stays ticked', async () => {
  const user = await open()
  for (const name of ['Colours', 'Keys', 'Drawings']) {
    await user.click(await screen.findByRole('checkbox', { name: `Select ${name}` }))
  }
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Cancel reservation' }))
  await user.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Cancel reservations' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/1 of 3 weren’t canceled.*Keys .*: A calendar elsewhere/))
  const cancelled = instance.data.bookings.all().filter(({ cancelledAt }) => cancelledAt)
  expect(cancelled.map(({ title }) => title)).toEqual(['Called off', 'Colours', 'Drawings'])
  expect(screen.getAllByRole('row', { selected: true })).toHaveLength(1)
})

test('what is cancelled or over can be deleted, what an outside calendar has too only here', async () => {
  instance.data.bookings.change(bookings[2]!.id, { calendarEventId: 'elsewhere' })
  const user = await open({ from: onDay(-2, '12:00').slice(0, 10) })
  const readMenu = async (title: string) => {
    await user.click(
      within(await screen.findByRole('row', { name: new RegExp(title) })).getByRole('button', { name: /More/ }),
    )
    return (await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)
  }
  expect(await readMenu('Colours')).toEqual(['View', 'Cancel reservation', 'Delete here only'])
  await user.keyboard('{Escape}')
  expect(await readMenu('glazes')).toEqual(['View', 'Delete'])
  await user.click(screen.getByRole('menuitem', { name: 'Delete' }))
  await user.click(await screen.findByRole('button', { name: 'Delete reservation' }))
  await expectListed('Called off', ...toCome)
})

test('in the editor of a place there is only what is booked of it', async () => {
  drawWithTexts(<ResourceReservations place={kiln} />)
  await expectListed('Firing')
})

test('whoever administers one location finds only its reservations', async () => {
  await start(hannah)
  await open()
  await expectListed('Firing')
})
