import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../../dashboard/routes'
import '../routes'

test('only account owners settle what holds for all displays, and a refused change goes back', async () => {
  registerRoutes(definedRoutes)
  const { data, network, signInAs } = await startInstance({ locations, people: [maya], as: hannah })
  await act(() => routerService.navigate('devices.settings.setting.general'))
  expect(router.globals.current.name).toBe('dashboard')

  await signInAs(maya)
  await act(() => routerService.navigate('devices.settings'))
  drawScreens()
  const updates = await screen.findByRole<HTMLInputElement>('switch', { name: /Automatic updates/ })
  network.troubles = [{ request: 'PATCH /api/v3/devices/configurations/me', effect: 'fails' }]
  await userEvent.click(updates)
  await waitFor(() => expect([...toasts.values()].map(({ type }) => type)).toEqual(['error']))
  expect(updates.checked).toBe(false)

  network.troubles = []
  await userEvent.click(updates)
  await waitFor(() =>
    expect(data.accounts.get(ownAccount.id).deviceDefaults).toEqual({
      softwareUpdatesConfiguration: { isAutomaticUpdatesEnabled: true },
    }),
  )
  expect(updates.checked).toBe(true)
})
