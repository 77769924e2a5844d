import { act, cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ComponentProps, useState } from 'react'
import { afterEach, expect, test } from 'vitest'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { showsColleaguesOnPlans } from '~/data/reservations/availability/reservation-filters-helper'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/parts/reservations/dialogs'
import '../dialogs'
import { ReservationSidebarResourceList } from './reservation-sidebar-resource-list'

const scan = { id: 'scan', category: 'Constraint', type: 'InPersonQRCodeActions', value: { actions: ['Create'] } }
const [alder, birch, cedar, elder] = ['Alder', 'Birch', 'Cedar', 'Elder'].map((name) =>
  place({ name, locationId: harbourHouse.id, ...(name === 'Elder' && { reservationRules: [scan] }) }),
) as [ReturnType<typeof place>, ...ReturnType<typeof place>[]]

const startDate = toWallClock(Date.now(), 'UTC').add({ days: 2 }).set({ hour: 9, minute: 0, second: 0, millisecond: 0 })
const time = { startDate, endDate: startDate.add({ hours: 1 }), timeZone: 'UTC' }
const meeting = booking({
  resourceIds: [birch!.id],
  attendeeIds: [jonas.id],
  startAt: time.startDate.toDate('UTC').toISOString(),
  endAt: time.endDate.toDate('UTC').toISOString(),
})

type ListProps = ComponentProps<typeof ReservationSidebarResourceList>
const answers: string[][] = []

/** The places of a booking, as its drawer holds them. */
function Places({ first, options }: { first: readonly ReservableResource[]; options: Partial<ListProps['options']> }) {
  const [resources, setResources] = useState(first)
  const change = (places: readonly ReservableResource[]) => {
    answers.push(places.map(({ name }) => name))
    setResources(places)
  }
  return (
    <ReservationSidebarResourceList
      resources={resources}
      options={{ maxAllowedResources: 10, ...time, ...options }}
      onChange={change}
    />
  )
}

async function open(names: string[], options: Partial<ListProps['options']> = {}) {
  const { items } = await availabilityClient.getReservableResourcesPost({ types: ['room'], limit: 9 })
  const first = names.map((name) => items.find((item) => item.name === name)!)
  drawWithTexts(
    <>
      <Places first={first} options={options} />
      <DialogHost />
    </>,
  )
  return userEvent.setup()
}

const start = (details = {}) =>
  startInstance({
    locations,
    places: [alder, birch!, cedar!, elder!],
    people: [jonas, maya],
    bookings: [meeting],
    as: jonas,
    ...details,
  })
const rowOf = (name: string) => screen.findByRole('row', { name })
const textOf = async (name: string) => (await rowOf(name)).textContent

afterEach(async () => {
  await act(async () => void (await reservationSidebarHelper.closeAllSidebars()))
  cleanup()
  answers.length = 0
})

test('it takes as many places as there is room for, and each row says why it can’t be chosen', async () => {
  await start()
  const user = await open(['Alder'], { maxAllowedResources: 3 })
  await user.click(screen.getByRole('button', { name: 'Add another place' }))
  expect(await textOf('Alder')).toContain('Already selected')
  expect(await textOf('Elder')).toContain('scan the code')
  expect(await textOf('Birch')).toContain('Taken')

  await user.click(within(await rowOf('Elder')).getByText('Elder'))
  expect(screen.getByRole('status').textContent).toContain('scan the code')
  await user.click(screen.getByRole('checkbox', { name: 'Select Birch' }))

  // Ticks outlive another search.
  await user.type(screen.getByRole('searchbox'), 'Cedar')
  await waitFor(() => expect(screen.queryByRole('row', { name: 'Birch' })).toBeNull())
  await user.click(screen.getByRole('checkbox', { name: 'Select Cedar' }))
  await user.clear(screen.getByRole('searchbox'))
  await user.click(await screen.findByRole('button', { name: 'Choose 2 places' }))
  await waitFor(() => expect(answers).toEqual([['Alder', 'Birch', 'Cedar']]))
  screen.getByText('A reservation holds 3 places at most.')
})

test('a tap brings the ticked ones along, but no more than fit', async () => {
  await start({ places: [alder, birch!, cedar!, place({ name: 'Dogwood', locationId: harbourHouse.id })] })
  const user = await open(['Alder'], { maxAllowedResources: 3 })
  await user.click(screen.getByRole('button', { name: 'Add another place' }))
  await rowOf('Birch')
  await user.click(screen.getByRole('checkbox', { name: 'Select Birch' }))
  await user.click(screen.getByRole('checkbox', { name: 'Select Cedar' }))
  const full = 'No more places fit into this reservation'
  expect(await textOf('Dogwood')).toContain(full)
  await user.click(await rowOf('Dogwood'))
  expect(screen.getByRole('status').textContent).toBe(full)
  expect(answers).toEqual([])

  await user.click(screen.getByRole('checkbox', { name: 'Select Birch' }))
  await user.click(await rowOf('Dogwood'))
  await waitFor(() => expect(answers).toEqual([['Alder', 'Cedar', 'Dogwood']]))
})

test('whoever only narrows their search for a room still sees colleagues on plans', async () => {
  await start()
  const user = await open(['Alder'])
  await user.click(screen.getByRole('button', { name: 'Add another place' }))
  await user.click(await screen.findByRole('button', { name: /Filters/ }))
  await user.click(await screen.findByRole('radio', { name: 'Free' }))
  await user.click(screen.getByRole('button', { name: 'Show' }))
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Show' })).toBeNull())
  expect(showsColleaguesOnPlans()).toBe(true)
})

test('a booking that is being changed isn’t in its own way', async () => {
  await start()
  const user = await open(['Alder'], { excludeEventId: meeting.id, excludeReservationId: meeting.reservationId })
  await user.click(screen.getByRole('button', { name: 'Add another place' }))
  expect(await textOf('Birch')).toContain('Free')
})

test('a pass changes its building with one tap, for all of its days', async () => {
  const passes = { resourceReservationConfiguration: { isBuildingReservationEnabled: true } }
  const oneDay = { id: 'day', category: 'Constraint', type: 'MaxReservationDuration', value: { minutes: 1440 } }
  const [top, , millYard] = locations
  await start({
    accounts: [{ ...ownAccount, reservations: passes }],
    locations: [top, { ...harbourHouse, reservationRules: [oneDay] }, millYard],
  })
  const days = { ...time, endDate: startDate.add({ days: 1 }), isBuildingPass: true, maxAllowedResources: 1 }
  const user = await open(['Alder'], days)
  await user.click(screen.getByRole('button', { name: 'Choose another building' }))
  expect(await textOf('Harbour House')).not.toContain('Free')
  await user.click(await rowOf('Mill Yard'))
  await waitFor(() => expect(answers).toEqual([['Mill Yard']]))
})

test('of the places in an outside calendar the last one stays, and so does the one that the booking is kept in', async () => {
  const outside = { provider: { id: 'almanac' } }
  await start({ places: [{ ...alder, ...outside }, { ...birch!, ...outside }, cedar!] })
  const user = await open(['Alder', 'Birch', 'Cedar'], { preventRemoveAllProviderResources: true })
  const remove = (name: string) => screen.queryByRole('button', { name: `Remove: ${name}` })
  await user.click(remove('Alder')!)
  expect(remove('Birch')).toBeNull()
  expect(remove('Cedar')).not.toBeNull()
})

test('for visitors it offers rooms and open spaces that hold them, but no desks', async () => {
  const space = (name: string, subType: string, capacity: number) =>
    place({ name, locationId: harbourHouse.id, type: 'Space', subType, capacity })
  await start({ places: [alder, space('Terrace', 'Lounge', 8), space('Desk 1', 'Desk', 1)] })
  drawWithTexts(<DialogHost />)
  const visit = { ...time, types: ['Room', 'Space'], minCapacity: 2, defaultBuildingId: harbourHouse.id }
  act(() => void reservationSidebarHelper.openResourceFinderSidebar([], visit).result.catch(() => {}))
  await rowOf('Terrace')
  expect(screen.getAllByRole('row').map((row) => row.getAttribute('aria-label'))).toEqual(['Alder', 'Terrace'])
})
