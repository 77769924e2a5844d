import { act, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { fromNow } from '~instance/core/times'
import { place } from '~instance/places/place'
import { booking } from '~instance/reservations/booking'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { hannah, harbourHouse, jonas, locations, millYard } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../routes'

test('administrators count the bookings of their location, for a place that the address keeps', async () => {
  const birch = place({ name: 'Birch', locationId: harbourHouse.id })
  const kiln = place({ name: 'Kiln room', locationId: millYard.id })
  const loom = place({ name: 'Loom', locationId: millYard.id })
  const bookings = [birch, kiln, kiln, loom].map(({ id }) =>
    booking({ resourceIds: [id], attendeeIds: [jonas.id], createdAt: fromNow({ minutes: -1 }) }),
  )
  registerRoutes(definedRoutes)
  await startInstance({ locations, places: [birch, kiln, loom], bookings, people: [jonas], as: hannah })
  await act(() => routerService.navigate('reservations.analytics', { place: kiln.id }))
  drawScreens()
  const findCard = async (name: string) => within(await screen.findByRole('region', { name }))

  const workspaces = await findCard('Most Reserved Workspaces')
  expect(await workspaces.findByText('Kiln room')).toBeTruthy()
  expect(workspaces.queryByText('Loom')).toBeNull()
  expect(screen.queryByRole('region', { name: 'Most Reserved Buildings' })).toBeNull()

  await userEvent.click(screen.getByRole('button', { name: /Kiln room/ }))
  await userEvent.click(await screen.findByRole('button', { name: 'All places' }))
  expect(await (await findCard('Most Reserved Workspaces')).findByText('Loom')).toBeTruthy()
  expect(screen.queryByText('Birch')).toBeNull()
  expect(screen.getByRole('region', { name: 'Most Reserved Buildings' })).toBeTruthy()
  expect(router.globals.params.place ?? null).toBeNull()
})
