import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import type { Delegate } from '~instance/delegates/delegate'
import { newRecord } from '~instance/core/table'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { changeDelegates } from '~/data/reservations/people/change-delegates'
import { reservationApiService } from '~/data/reservations/reservation-api-service'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isForbidden } from '~/platform/requests/request-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dialogs'
import '../../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  pretendDesk()
  ovQueryClient.clear()
})

const booksFor = (id: string, ...delegateeIds: string[]): Delegate => ({ ...newRecord(), id, delegateeIds })
const birch = place({ name: 'Birch', locationId: harbourHouse.id })
const start = (delegates: Delegate[] = [], as = maya) =>
  startInstance({ locations, people: [maya, hannah, jonas, zainab], places: [birch], delegates, as })
const open = async () => {
  await act(() => routerService.navigate('reservations.settings.delegates'))
  drawScreens()
}
const choose = async (field: RegExp, name: string) => {
  await userEvent.type(await screen.findByRole('combobox', { name: field }), name)
  await userEvent.click(await screen.findByRole('option', { name: new RegExp(name) }))
}

test('a delegate books for their colleague, and nobody else does', async () => {
  const { network, signInAs } = await start()
  await open()
  await screen.findByText('Nobody books for others yet')
  await userEvent.click(screen.getAllByRole('button', { name: 'Add delegates' })[0]!)
  await choose(/For whom/, 'Hannah')
  await choose(/Who may book/, 'Hannah')
  screen.getByText('Everybody may book for themselves already.')
  await userEvent.keyboard('{Backspace}')
  await choose(/Who may book/, 'Jonas')
  // The server saves it, and nobody hears of it.
  network.troubles = [{ request: 'POST /api/v3/reservation/delegates', effect: 'is done, but its answer is lost' }]
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await screen.findByRole('row', { name: /Hannah Vogt.*Jonas Lindqvist/ })
  network.troubles = []

  const bookForHannah = (hour: number) => {
    const at = (minutes: number) => new Date(Date.now() + (hour * 60 + minutes) * 60_000).toISOString()
    return reservationApiService.createReservation({
      resources: [{ id: birch.id }],
      organizer: { id: hannah.id },
      startAt: at(0),
      endAt: at(30),
    })
  }
  await signInAs(jonas)
  await bookForHannah(1)
  await signInAs(zainab)
  expect(isForbidden(await bookForHannah(2).catch((reason: unknown) => reason))).toBe(true)
})

test('two administrators change one person’s delegates at once, and all changes stand', async () => {
  const { data } = await start([booksFor(hannah.id, jonas.id)])
  const before = [jonas.id]
  await changeDelegates(hannah.id, { before, after: [jonas.id, maya.id] })
  await changeDelegates(hannah.id, { before, after: [zainab.id] })
  expect(new Set(data.delegates.get(hannah.id).delegateeIds)).toEqual(new Set([maya.id, zainab.id]))

  // Somebody who seems to have none gets more, and whoever has none left is out of the list.
  await changeDelegates(hannah.id, { before: [], after: [jonas.id] })
  expect(data.delegates.get(hannah.id).delegateeIds).toHaveLength(3)
  await changeDelegates(hannah.id, { before: data.delegates.get(hannah.id).delegateeIds, after: [] })
  expect(data.delegates.all()).toEqual([])
})

test('administrators of a location find its people, page by page, and take delegates away', async () => {
  const potters = Array.from({ length: 21 }, (_, number) =>
    person({ firstName: 'Potter', lastName: `${number + 1}`, homeNetworkId: millYard.id }),
  )
  const { data } = await startInstance({
    locations,
    people: [maya, jonas, ...potters],
    // One of them has left the organisation.
    delegates: [booksFor(maya.id, jonas.id), ...potters.map(({ id }) => booksFor(id, jonas.id, 'gone'))],
    as: hannah,
  })
  await open()
  await screen.findByText('Potter 1')
  expect(screen.queryByText(/Maya|Potter 21/)).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Page 2' }))
  const last = await screen.findByRole('row', { name: /Potter 21/ })
  await userEvent.click(within(last).getByRole('button', { name: /More|Actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Delete' }))
  await waitFor(() => expect(data.delegates.all()).toHaveLength(21))
  // The page that it was on is gone with it.
  await screen.findByText('Potter 1')
})
