import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { fromNow } from '~instance/core/times'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { drawWidget } from '~/testing/home-widget'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, millYard, top } from '~/testing/people'
import HomeLocationWidget from './home-location-widget'
import MapWidget from './map-widget'
import UpcomingReservationsWidget from './upcoming-reservations-widget'

const secondFloor = floor({
  name: 'Floor 2',
  locationId: harbourHouse.id,
  plans: [{ id: 'plan', contentId: 'drawing' }],
})
const birch = place({ name: 'Birch', locationId: harbourHouse.id, floorId: secondFloor.id })
const desk = place({ name: 'Desk 2.15', locationId: harbourHouse.id, type: 'Space', subType: 'Desk' })
const anHourIn = (resourceId: string, minutes: number) => ({
  resourceIds: [resourceId],
  attendeeIds: [jonas.id],
  startAt: fromNow({ minutes }),
  endAt: fromNow({ minutes: minutes + 60 }),
})
const organisation: Organisation = {
  locations,
  // Nobody has drawn the one above it.
  floors: [secondFloor, floor({ name: 'Floor 3', locationId: harbourHouse.id })],
  places: [birch, desk],
  bookings: [
    booking({ title: 'Call with the mill', ...anHourIn(birch.id, -20), checkedInAt: fromNow({ minutes: -20 }) }),
    booking(anHourIn(desk.id, -5)),
    booking({ title: 'Kitchen range review', ...anHourIn(birch.id, 45) }),
    booking({ title: 'Handles, round two', ...anHourIn(birch.id, 300), isSynchronising: true }),
  ],
}

const nothing = async () => ({ default: () => null })
registerDialogs({ confirmationModal: nothing, reservationPlacesMapViewModal: nothing })

test('bookings that didn’t load come with another try, and one that ends leaves the list', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { fetch } = globalThis
  globalThis.fetch = () => Promise.reject(new TypeError('Failed to fetch'))
  const { told } = drawWidget(UpcomingReservationsWidget, 'UpcomingReservations', {})
  await screen.findByText(/didn’t load/)
  await waitFor(() => expect(told).toEqual(['loaded']))

  globalThis.fetch = fetch
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  const call = (await screen.findByText('Call with the mill')).closest('li')
  if (!call) throw new Error('The call isn’t in the list.')
  await userEvent.click(within(call).getByRole('button', { name: /^End/ }))
  openDialogs.at(-1)?.props.close(true)
  await waitFor(() => expect(screen.queryByText('Call with the mill')).toBeNull())
  expect(screen.getByText('Kitchen range review')).toBeTruthy()
})

test('people check in with one tap; what is on its way to another calendar waits', async () => {
  await startInstance({ ...organisation, as: jonas })
  drawWidget(UpcomingReservationsWidget, 'UpcomingReservations', {})
  await userEvent.click(await screen.findByRole('button', { name: /^Check in/ }))
  await screen.findByRole('button', { name: /^End: Desk/ })
  const waiting = screen.getByText('Handles, round two').closest('li')
  // It can only be opened.
  expect(waiting && within(waiting).getAllByRole('button')).toHaveLength(1)
})

test('the map shows the floor where somebody works', async () => {
  await startInstance({ ...organisation, as: jonas })
  await userPreferenceHelper.refreshPreferences()
  drawWidget(MapWidget, 'Map', {}, { locationId: harbourHouse.id })
  await userEvent.click(await screen.findByRole('button', { name: /Floor 2/ }))
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({
    filters: { location: { id: harbourHouse.id }, defaultFloorId: secondFloor.id, isReservable: 'true,false' },
  })
})

test.each([
  ['the home page’s own', { locationId: millYard.id, locationType: 'Building' }, 'Mill Yard'],
  ['where people work, if the page serves a region', { locationId: top.id, locationType: 'Geo' }, 'Harbour House'],
])('the building is %s', async (_, page, name) => {
  await startInstance({ ...organisation, as: jonas })
  await userPreferenceHelper.refreshPreferences()
  const { told } = drawWidget(HomeLocationWidget, 'HomeLocation', {}, page)
  await screen.findByText(name)
  screen.getByRole('button', { name: 'Floor plans' })
  expect(told).toEqual(['loaded'])

  drawWidget(MapWidget, 'Map', {}, page)
  if (name === 'Harbour House') await screen.findByRole('button', { name: /Floor 2/ })
})
