import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { __env } from '~/platform/environment'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, maya, millYard } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'
import './directory-page'

registerRoutes(definedRoutes)
beforeEach(() => {
  toasts.clear()
  pretendDesk()
  __env.platformVersion = '99.0.0'
})

const person = (firstName: string, details = {}) =>
  visitor({ firstName, lastName: 'Berg', email: `${firstName.toLowerCase()}@berg.example`, ...details })
const [ida, ben, cleo] = [person('<i>Ida</i>'), person('Ben'), person('Cleo')] as const
const masked = visitor({ firstName: '•••••', lastName: '•••••', isObfuscated: true })

async function open(as = maya, parameters = {}) {
  const instance = await startInstance({
    as,
    people: [maya, jonas, hannah],
    locations,
    visitors: [ida, ben, cleo, masked],
    visits: [
      visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [ida.id] }),
      visit({ hostId: jonas.id, resourceId: millYard.id, visitorIds: [ben.id] }),
      ...[-3, -5].map((days) =>
        visit({
          id: `visit ${days}`,
          hostId: jonas.id,
          resourceId: millYard.id,
          visitorIds: [days === -3 ? cleo.id : ida.id],
          startAt: fromNow({ days }),
          endAt: fromNow({ days, minutes: 60 }),
        }),
      ),
    ],
  })
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('visitors.visitors', parameters))
  drawScreens()
  return instance
}
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))
const listNames = () =>
  screen
    .getAllByRole('row')
    .map((row) => row.getAttribute('aria-label'))
    .filter(Boolean)

test('owners delete one visitor or several, once they have agreed; a masked one can only be deleted', async () => {
  const { data, network } = await open()
  const row = await screen.findByRole('row', { name: /Ida/ })
  await userEvent.click(within(row).getByRole('button', { name: /More|Actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await screen.findByText('<i>Ida</i> Berg', { selector: 'b' })
  // The server deletes her, and nobody hears of it.
  network.troubles = [{ request: 'DELETE /api/v3/visitors/visitors', effect: 'is done, but its answer is lost' }]
  await press('Delete')
  await waitFor(() => expect(screen.queryByRole('row', { name: /Ida/ })).toBeNull())
  expect(toasts.map(({ message }) => message)).toEqual(['The visitor has been deleted.'])

  const maskedRow = screen.getByRole('row', { name: /•/ })
  await userEvent.click(within(maskedRow).getByRole('button', { name: /More|Actions/ }))
  expect((await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)).toEqual(['Delete'])
  await userEvent.keyboard('{Escape}')

  await userEvent.click(within(maskedRow).getByRole('checkbox'))
  await userEvent.click(within(screen.getByRole('row', { name: /Ben/ })).getByRole('checkbox'))
  await press('Delete')
  await screen.findByText('You are about to delete 2 visitors. Do you wish to proceed?')
  network.troubles = [{ request: 'POST /api/v3/visitors/visitors/delete', effect: 'is done, but its answer is lost' }]
  await press('Delete Visitors')
  await waitFor(() => expect(data.visitors.all().map(({ id }) => id)).toEqual([cleo.id]))
  await waitFor(() => expect(screen.queryByRole('toolbar')).toBeNull())
})

test('a location’s administrator finds its visitors', async () => {
  await open(hannah)
  await screen.findByText('Ben Berg')
  screen.getByText('3 visitors')
  expect(screen.queryByRole('tab')).toBeNull()
})

test('the history shows the latest first, and its days don’t stay when people leave it', async () => {
  await open(maya, { tab: 'history', from: fromNow({ days: -10 }).slice(0, 10), until: fromNow({}).slice(0, 10) })
  await screen.findByText('Cleo Berg')
  await waitFor(() => expect(listNames().slice(-2)).toEqual(['Cleo Berg', '<i>Ida</i> Berg']))
  await press('Visits')
  await waitFor(() => expect(router.globals.params).toMatchObject({ tab: 'visits', from: null }))
})

test('a directory that doesn’t load says so, and comes with the next try', async () => {
  const { network } = await open(maya, { search: 'Nobody' })
  await screen.findByText(/0 visitors/)
  network.troubles = [{ request: 'GET /api/v3/visitors/visitors', effect: 'fails' }]
  await act(() => routerService.changeParameters({ search: 'Cleo' }))
  await waitFor(() => expect(toasts.map(({ message }) => message)).toEqual(['Error getting visitors']))
  network.troubles = []
  await press('Try again')
  await screen.findByText('Cleo Berg')
})
