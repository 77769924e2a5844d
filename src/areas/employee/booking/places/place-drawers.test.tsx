import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs } from '~/platform/dialogs'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
// As values too, so that no test waits for their code.
import '../drawer-host'
import './workspace-drawer'
import './building-drawer'
import './picked-place-drawer'
import '../form/single-booking-drawer'

const atTheDoor = { id: 'code', category: 'Constraint', type: 'InPersonQRCodeActions', value: { actions: ['Create'] } }
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const alder = place({ name: 'Alder', locationId: harbourHouse.id, reservationRules: [atTheDoor] })
const kitchen = place({ name: 'Kitchen', type: 'POI', subType: 'Kitchen', locationId: harbourHouse.id })
const all = { startAt: fromNow({ days: -1 }), endAt: fromNow({ days: 2 }) }

let data: Awaited<ReturnType<typeof startInstance>>['data']

beforeEach(async () => {
  openDialogs.clear()
  const bookings = [booking({ resourceIds: [alder.id], attendeeIds: [maya.id], ...all })]
  ;({ data } = await startInstance({ as: jonas, people: [maya], locations, places: [birch, alder, kitchen], bookings }))
  drawWithTexts(<DialogHost />)
})

test('a free place leads to its booking, with the time that somebody had in mind', async () => {
  reservationSidebarHelper.openWorkspaceSidebar({ id: birch.id }, { duration: 90 })
  await screen.findByText(/^Free/)
  await userEvent.click(await screen.findByRole('button', { name: 'Book' }))
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({
    model: { item: { id: birch.id }, options: { duration: 90 } },
  })
})

test('says how places stand, and offers to book only what can be booked from here', async () => {
  reservationSidebarHelper.openWorkspaceSidebar({ id: alder.id })
  await screen.findByText('Taken for the rest of the day')
  expect(screen.queryByRole('button', { name: 'Book' })).toBeNull()
  reservationSidebarHelper.openWorkspaceSidebar({ id: alder.id }, { isAllDay: true })
  await screen.findByText('Taken')
})

test('where only building passes are on, no place in a building can be booked', async () => {
  const reservations = { resourceReservationConfiguration: { isBuildingReservationEnabled: true } }
  data.accounts.change(ownAccount.id, { reservations })
  await browseReservationUIService.refreshReservationConfiguration()
  reservationSidebarHelper.openWorkspaceSidebar({ id: birch.id })
  await screen.findByText(/^Free/)
  reservationSidebarHelper.openMobileResourceSidebar(onPlan)
  await screen.findByRole('button', { name: 'More' })
  expect(screen.queryByRole('button', { name: /^Book/ })).toBeNull()
})

test.each(['openWorkspaceSidebar', 'openBuildingSidebar'] as const)('%s says when the place is gone', async (open) => {
  reservationSidebarHelper[open]({ id: 'd487130f-f0c7-4613-8c64-7e4d605160bd' })
  await screen.findByRole('dialog', { name: 'This place isn’t there anymore.' })
})

test('a place that nobody can book is there all the same', async () => {
  reservationSidebarHelper.openWorkspaceSidebar({ id: kitchen.id })
  await screen.findByRole('dialog', { name: 'Kitchen' })
  expect(screen.queryByRole('button', { name: 'Book' })).toBeNull()
  expect(screen.queryByText(/^(Free|Taken)/)).toBeNull()
})

test('a pass for another day can be had where today is too late, also from a page that has been open for long', async () => {
  const aDayAhead = { id: 'ahead', category: 'Constraint', type: 'MinAdvanceBooking', value: { minutes: 1440 } }
  data.locations.change(harbourHouse.id, { reservationRules: [aDayAhead] })
  const now = toWallClock(Date.now())
  const endDate = now.set({ hour: 23, minute: 59 })
  reservationSidebarHelper.openBuildingSidebar(harbourHouse, { startDate: now.subtract({ hours: 1 }), endDate })
  await userEvent.click(await screen.findByRole('button', { name: 'Book a building pass' }))
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({ model: { options: { isBuildingPass: true } } })
})

const onPlan = {
  id: birch.id,
  name: 'Birch',
  type: 'Room',
  isReservable: true,
  reservableStatus: 'Available',
  capacity: 4,
}
const tomorrow = toWallClock(Date.now()).add({ days: 1 }).set({ hour: 10, minute: 0, second: 0, millisecond: 0 })

async function pickBirch() {
  await userPreferenceHelper.refreshPreferences()
  reservationSidebarHelper.openMobileResourceSidebar(onPlan, { startDate: tomorrow, duration: 60 })
  return screen.findByRole('button', { name: 'Book tomorrow, 10:00 AM - 11:00 AM' })
}

test('on the plan, a free place says how many fit in, and is booked at once, and only once', async () => {
  const button = await pickBirch()
  screen.getByText('4 seats')
  await userEvent.dblClick(button)
  await waitFor(() => expect(openDialogs).toHaveLength(0))
  expect(data.bookings.all().filter(({ organizerId }) => organizerId === jonas.id)).toHaveLength(1)
})

test('on the plan, whoever is too late sees the form, which says so', async () => {
  const button = await pickBirch()
  data.bookings.add(booking({ resourceIds: [birch.id], attendeeIds: [maya.id], ...all }))
  await userEvent.click(button)
  await screen.findByText('Birch can’t be booked then.')
})

test('on the plan, a taken place leads to its day, where people see when it is free', async () => {
  const taken = { ...onPlan, id: alder.id, name: 'Alder', reservableStatus: 'Unavailable' }
  reservationSidebarHelper.openMobileResourceSidebar(taken)
  await userEvent.click(await screen.findByRole('button', { name: 'More' }))
  await screen.findByText('Taken for the rest of the day')
})
