import { cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { concierge } from '~instance/concierges/concierge'
import type { Organisation } from '~instance/core/data'
import { fromNow } from '~instance/core/times'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { asColumn, asPersonColumn, createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { conciergeUIService } from '~/data/reservations/calendar/concierge-ui-service'
import { listViewTypes, readViewType, saveViewType } from '~/data/reservations/calendar/view-types'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { EaReservationListView } from './booking-list'
import { doSearch } from './calendar-search'

registerDialogs({ reservationSidebarModal: () => Promise.resolve({ default: () => null }) })
afterEach(cleanup)

const alder = place({ name: 'Alder', locationId: harbourHouse.id })
const cedar = place({ name: 'Cedar', locationId: harbourHouse.id })
const inAlder = { resourceIds: [alder.id], attendeeIds: [maya.id] }
const firing = booking({ ...inAlder, title: 'Firing' })
const glazing = booking({
  ...inAlder,
  title: 'Glazing',
  startAt: fromNow({ days: 2 }),
  endAt: fromNow({ days: 2, minutes: 30 }),
  unavailableReason: 'Conflict',
})

const start = (more: Organisation = {}) =>
  startInstance({
    locations,
    places: [alder, cedar],
    people: [maya, jonas],
    bookings: [firing, glazing],
    concierges: [concierge({ personId: jonas.id, locationId: harbourHouse.id })],
    as: jonas,
    ...more,
  })

async function showPlaces() {
  const { items } = await conciergeClient.getMyConciergeResources()
  return createCalendarFilters('Concierge', { viewType: 'list', resources: items.map(asColumn) })
}

test('the list has a heading for each day, and a way out of clashes once it is known who may change them', async () => {
  await start()
  drawWithTexts(<EaReservationListView filters={await showPlaces()} />)
  expect(await screen.findByText('Today')).toBeTruthy()
  expect(screen.getAllByText(/^(Today|\w+day, .*)$/)).toHaveLength(2)
  expect(screen.queryByRole('button', { name: 'Solve: Glazing' })).toBeNull()
  await conciergeUIService.init()
  expect(await screen.findByRole('button', { name: 'Solve: Glazing' })).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Solve: Firing' })).toBeNull()
})

test('a concierge checks people in without standing at the place', async () => {
  const scan = { id: 'scan', category: 'Constraint', type: 'InPersonQRCodeActions', value: { actions: ['CheckIn'] } }
  const willow = place({ name: 'Willow', locationId: harbourHouse.id, reservationRules: [scan] })
  const times = { startAt: fromNow({ minutes: 5 }), endAt: fromNow({ minutes: 35 }) }
  const tea = booking({ title: 'Tea', resourceIds: [willow.id], attendeeIds: [maya.id], ...times })
  const { data } = await start({ places: [willow], bookings: [tea] })
  await conciergeUIService.init()
  drawWithTexts(<EaReservationListView filters={await showPlaces()} />)
  await userEvent.click(await screen.findByRole('button', { name: 'Check in: Tea' }))
  await waitFor(() => expect(data.bookings.get(tea.id).checkedInAt).toBeDefined())
  await userEvent.click(screen.getByRole('button', { name: /Tea.*Maya/ }))
  expect(openDialogs.at(-1)?.props.resolve).toMatchObject({ model: { options: { skipQrCodeCheck: true } } })
})

test('a search shows what the others found when one fails, and people may change it', async () => {
  const { network } = await start()
  await conciergeUIService.init()
  const filters = await showPlaces()
  const [bookings, places] = await doSearch('a', filters)
  expect(bookings?.items.map(({ name }) => name)).toEqual(['Glazing', 'Firing'])
  expect(bookings?.items[0]?.event?.calendarPermission).toMatchObject({ canEdit: true, canCancel: true })
  expect(places?.items.map(({ name }) => name)).toEqual(['Alder', 'Cedar'])

  network.troubles.push({ request: 'GET /api/v3/reservation/concierge/resources/me', effect: 'fails' })
  expect((await doSearch('a', filters)).map(({ groupName }) => groupName)).toEqual(['Reservations'])
  network.troubles.push({ request: 'GET /api/v3/reservation/concierge/events/me', effect: 'fails' })
  await expect(doSearch('a', filters)).rejects.toThrow()
})

test('a phone shows a month as a week without forgetting it, and managers have a list only where it is on', async () => {
  await start()
  saveViewType('Concierge', 'month')
  expect(readViewType('Concierge', false)).toBe('week')
  expect(readViewType('Concierge', true)).toBe('month')
  saveViewType('Manager', 'list')
  expect(readViewType('Manager', true)).toBe('day')
  expect(listViewTypes('Manager', true)).toEqual(['day', 'week', 'month'])
})

test('a manager reads whose reservations these are, where there is a list for teams', async () => {
  const team = ['Ada', 'Ben'].map((firstName) => person({ firstName, lastName: 'Reed', managerId: jonas.id }))
  const features = { [FeatureEnums.Feature.ModuleReservationsManagerListView]: true }
  const bookings = team.map(({ id }, index) =>
    booking({ resourceIds: [index ? cedar.id : alder.id], attendeeIds: [id], title: 'Alder' }),
  )
  await start({ people: team, bookings, accounts: [{ ...ownAccount, features }] })
  await featureService.refreshFeatures()
  expect(listViewTypes('Manager', false)).toContain('list')
  const resources = team.map(({ id, displayName }) => asPersonColumn({ id, name: displayName }))
  drawWithTexts(<EaReservationListView filters={createCalendarFilters('Manager', { viewType: 'list', resources })} />)
  expect(await screen.findByText('Ada Reed')).toBeTruthy()
  expect(screen.getByText('Ben Reed · Cedar')).toBeTruthy()
})
