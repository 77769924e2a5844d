import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { userGroup } from '~instance/user-groups/user-group'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import { notificationConfigurationClient } from '~/data/reservations/settings/notification-configuration-client'
import { isForbidden } from '~/platform/requests/request-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya, millYard, ownAccount, top } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../../dashboard/routes'
import '~/kit/dialogs'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  toasts.clear()
  pretendDesk()
})
const settingsIn = ({ data }: Awaited<ReturnType<typeof startInstance>>) =>
  data.accounts.get(ownAccount.id).reservations
const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }))

test('two owners change different settings, and both stand', async () => {
  const instance = await startInstance({ locations, as: maya })
  await act(() => routerService.navigate('reservations.settings.general'))
  drawScreens()
  await userEvent.click(await screen.findByRole('checkbox', { name: /Visits/ }))

  instance.data.accounts.change(ownAccount.id, {
    reservations: {
      defaultSensitivity: 'Private',
      resourceReservationConfiguration: { isBuildingReservationEnabled: false },
    },
  })
  await save()
  await waitFor(() =>
    expect(settingsIn(instance)).toMatchObject({
      defaultSensitivity: 'Private',
      resourceReservationConfiguration: { isBuildingReservationEnabled: false, isVisitorReservationEnabled: false },
    }),
  )
  // The page shows them, too.
  await waitFor(() => expect(screen.getByRole<HTMLInputElement>('checkbox', { name: /Passes/ }).checked).toBe(false))
})

test('an emptied duration can’t be saved, and settings that can’t be read have no form', async () => {
  const instance = await startInstance({ locations, as: maya })
  instance.data.accounts.change(ownAccount.id, { reservations: { defaultWorkspaceReservationDuration: 45 } })
  instance.network.troubles = [{ request: 'GET /api/v3/reservation/configurations/me', effect: 'fails' }]
  await act(() => routerService.navigate('reservations.settings.general'))
  drawScreens()
  const again = await screen.findByRole('button', { name: 'Try again' })
  expect(screen.queryByRole('switch')).toBeNull()

  instance.network.troubles = []
  await userEvent.click(again)
  const minutes = await screen.findByRole<HTMLInputElement>('textbox', { name: 'Minutes' })
  expect(minutes.value).toBe('45')
  await userEvent.clear(minutes)
  await userEvent.tab()
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Save' }).disabled).toBe(true)
  await userEvent.type(minutes, '50')
  await save()
  await waitFor(() => expect(settingsIn(instance)?.defaultWorkspaceReservationDuration).toBe(50))
})

test('a location’s administrator finds what belongs to locations only', async () => {
  await startInstance({ locations, people: [maya], as: hannah })
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('reservations.settings.general'))
  expect(router.globals.current.name).toBe('reservations.settings.notifications')
})

test('somebody made concierge may do so on the server, and of several people all are named before they lose it', async () => {
  const potters = userGroup({ name: 'Potters' })
  const instance = await startInstance({ locations, people: [maya, jonas], userGroups: [potters], as: maya })
  await act(() => routerService.navigate('reservations.settings.concierge'))
  drawScreens()
  await userEvent.click(await screen.findByRole('button', { name: 'Add concierge' }))
  const who = await screen.findByRole('combobox', { name: /Who/ })
  for (const name of ['Jonas', 'Potters']) {
    // One after the other, as people type.
    // oxlint-disable-next-line no-await-in-loop
    await userEvent.type(who, name)
    // oxlint-disable-next-line no-await-in-loop
    await userEvent.click(await screen.findByRole('option', { name: new RegExp(name) }))
  }
  await userEvent.click(screen.getByRole('checkbox', { name: 'Cancel' }))
  // The server saves it, and nobody hears of it.
  instance.network.troubles = [
    { request: 'POST /api/v3/reservation/userpermissions', effect: 'is done, but its answer is lost' },
  ]
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))

  const row = await screen.findByRole('row', { name: /Jonas Lindqvist and Potters/ })
  expect(instance.data.concierges.all()).toMatchObject([
    {
      locationId: top.id,
      permissions: ['Create', 'Edit'],
      targets: [
        { id: jonas.id, type: 'User' },
        { id: potters.id, type: 'UserGroup' },
      ],
    },
  ])
  await userEvent.click(within(row).getByRole('button', { name: /More|Actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Delete' }))
  await screen.findByText(/about to delete the concierge/)
  screen.getByText('Jonas Lindqvist and Potters', { selector: 'b' })
  await userEvent.click(screen.getByRole('button', { name: 'Delete' }))
  await screen.findByText('Nobody is concierge here yet')
  expect(instance.data.concierges.all()).toEqual([])
})

test('whom a colleague has made concierge meanwhile stays one, and who has lost it doesn’t get it back', async () => {
  const asTarget = ({ id }: typeof maya) => ({ id, type: 'User' as const })
  const all = { ...newRecord(), locationId: top.id, permissions: ['Create'], targets: [maya, jonas].map(asTarget) }
  const { data } = await startInstance({ locations, people: [maya, jonas, hannah], concierges: [all], as: maya })
  await act(() => routerService.navigate('reservations.settings.concierge'))
  drawScreens()
  await userEvent.click(await screen.findByRole('row', { name: /Maya Okafor and Jonas Lindqvist/ }))
  await userEvent.click(await screen.findByRole('checkbox', { name: 'Cancel' }))
  data.concierges.change(all.id, { targets: [maya, hannah].map(asTarget) })
  await save()
  await waitFor(() => expect(data.concierges.get(all.id).permissions).toEqual(['Create', 'Cancel']))
  expect(data.concierges.get(all.id).targets).toEqual([maya, hannah].map(asTarget))
})

test('the server refuses what people may not settle', async () => {
  const { signInAs } = await startInstance({ locations, people: [maya, jonas], as: hannah })
  const { patchConfigurations } = configurationClient
  const { createNetworkNotificationConfiguration: settle } = notificationConfigurationClient
  const areForbidden = async (requests: PromiseLike<unknown>[]) => {
    const answers = await Promise.allSettled(requests)
    return answers.map((answer) => answer.status === 'rejected' && isForbidden(answer.reason))
  }
  const grant = { locationId: millYard.id, targets: [{ id: jonas.id, type: 'User' }] }
  const changes = () => [
    patchConfigurations({ isConferencingEnabled: true }),
    settle(millYard.id, { notificationTemplate: {} }),
    conciergeClient.createUserPermission(grant),
  ]
  expect(await areForbidden(changes())).toEqual([true, false, false])
  await signInAs(jonas)
  expect(await areForbidden(changes())).toEqual([true, true, true])
})
