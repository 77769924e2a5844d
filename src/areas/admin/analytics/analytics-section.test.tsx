/*
 * Checks the analytics section through its real routes against a test instance: where an owner
 * lands, and that a failing card can be tried again by itself.
 */
import { act, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { definedRoutes } from '~/platform/router/route-table'
import { startInstance } from '~/testing/instance'
import { locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import './routes'

test('owners come to the overview, where one card that fails leaves the others alone', async () => {
  registerRoutes(definedRoutes)
  const { network } = await startInstance({ locations, people: [maya], as: maya })
  // Set before navigating, so the channels' first request already fails while the others are
  // answered.
  network.troubles = [{ request: 'GET /api/v3/channeldirectory', effect: 'fails' }]
  await act(() => routerService.navigate('analytics'))
  expect(router.globals.current.name).toBe('analytics.analytics.overview')

  drawScreens()
  const channels = await screen.findByRole('region', { name: 'Channels' })
  const tryAgain = await within(channels).findByRole('button', { name: 'Try again' })
  // The users' figures have to appear while the trouble still lasts; that shows the cards don't
  // depend on one another.
  const users = screen.getByRole('region', { name: 'Users' })
  expect(await within(users).findByText('Total User')).toBeTruthy()

  // Lifted before the click, so that trying again can succeed.
  network.troubles = []
  await userEvent.click(tryAgain)
  expect(await within(channels).findByText('Total Channels')).toBeTruthy()
})
