import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { broadcast, onDisplays, rulesFor } from '~instance/broadcasts/broadcast'
import { device } from '~instance/devices/device'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { clearLoginDetails } from '~/platform/session/login-details'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../dialogs'
import '../routes'

const flood = broadcast(
  { title: 'The path is under water' },
  { run: undefined, apiTriggerConfiguration: { passcode: 'TIDE' } },
)

registerRoutes(definedRoutes)
const open = async (parameters: { id?: string; command?: string }) => {
  await act(() => routerService.navigate('guests.broadcast.activation', parameters))
  return drawScreens()
}

test('a link that starts a broadcast wants its passcode, and starts it only once', async () => {
  const { data, network } = await startInstance({ locations, people: [maya], broadcasts: [flood], as: jonas })
  clearLoginDetails()
  network.troubles = [
    { request: `POST /api/v3/broadcasts/public/${flood.id}/activate`, effect: 'is done, but its answer is lost' },
  ]
  await open({ id: flood.id, command: 'activate' })
  const isRunning = () => data.broadcasts.get(flood.id).run !== undefined

  await userEvent.type(await screen.findByRole('textbox', { name: 'Passcode' }), 'wrong{Enter}')
  await waitFor(() => expect(toasts.map(({ message }) => message)).toEqual(['Invalid passcode']))
  await userEvent.type(await screen.findByRole('textbox', { name: 'Passcode' }), 'TIDE{Enter}')
  await screen.findByText('This broadcast is running now.')
  expect([isRunning(), router.globals.params.command]).toEqual([true, null])
  expect(toasts.map(({ message }) => message)).toEqual(['The broadcast has been activated.'])

  await userEvent.click(await screen.findByRole('button', { name: 'Deactivate broadcast' }))
  await userEvent.click(await screen.findByRole('button', { name: 'OK' }))
  await waitFor(() => expect(isRunning()).toBe(false))
  await act(() => routerService.reload())
  await userEvent.click(await screen.findByRole('button', { name: 'Cancel' }))
  expect(isRunning()).toBe(false)
})

test('only administrators see whom it reaches', async () => {
  const drill = broadcast(
    { title: 'Fire drill' },
    {
      apiTriggerConfiguration: { isTokenRequired: true },
      deviceTargetConfiguration: onDisplays(rulesFor('NetworkId', harbourHouse.id), 'ScreenTakeover'),
      userTargetConfiguration: { rules: [], displayOptions: {} },
    },
  )
  const devices = [device({ name: 'Entrance', networkId: harbourHouse.id })]
  const { signInAs } = await startInstance({ locations, people: [maya, jonas], devices, broadcasts: [drill], as: maya })
  const first = await open({ id: drill.id })
  await screen.findByText('1 · Screen Takeover')
  screen.getByText('0')
  first.unmount()

  await signInAs(jonas)
  const second = await open({ id: drill.id })
  await screen.findByRole('button', { name: 'Deactivate broadcast' })
  expect(screen.queryByText('Whom it reaches')).toBeNull()
  second.unmount()

  clearLoginDetails()
  await open({ id: drill.id })
  await screen.findByText('Please login to continue')
})
