/*
 * Walks through the notification page as an account owner and as somebody who doesn't see the
 * account's switches, against a pretended instance whose network can be told to fail. `open`
 * starts the instance, goes to the page and hands back the stored data, so the steps act on the
 * screen and most checks look at what was saved. Some steps change that data directly, as another
 * person would, and the page then has to cope with it.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import type { Network } from '~instance/core/network'
import { newRecord } from '~instance/core/table'
import { floor } from '~instance/places/floor'
import '~/kit/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, millYard, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../../../dashboard/routes'
import '../../dialogs'
import '../../routes'

registerRoutes(definedRoutes)
const chat = { ...newRecord(), name: 'House chat', isForNotifications: false }
const loft = floor({ name: 'Loft', locationId: millYard.id })

beforeEach(() => {
  toasts.clear()
  pretendDesk()
})

/**
 * `troubles` are set once the instance has started, so they hit the page's own requests.
 * `readSaved` looks into the stored data afresh on each call, which `waitFor` depends on.
 */
async function open(as: typeof maya, troubles: Network['troubles'] = []) {
  const instance = await startInstance({ locations, floors: [loft], passports: [chat], people: [maya], as })
  instance.network.troubles = troubles
  // The router is shared by the tests in here. Going to another page first makes the next step a
  // real change of page even if the last test ended there.
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('reservations.settings.notifications'))
  drawScreens()
  return { ...instance, readSaved: () => instance.data.accounts.get(ownAccount.id).reservations?.notification }
}
const save = () => userEvent.click(screen.getByRole('button', { name: 'Save' }))

test('options of outside calendars go out alone, once, while other fields are half typed', async () => {
  const { readSaved } = await open(maya)
  await userEvent.click(await screen.findByRole('switch', { name: /Weekly digest/ }))
  await userEvent.click(screen.getByRole('checkbox', { name: 'New reservation' }))
  await userEvent.click(screen.getByRole('checkbox', { name: 'Canceled reservation' }))
  // The exact match shows that the digest, switched but not saved, stayed behind. Nobody has
  // pressed Save: the options go out by themselves half a second after the last click.
  await waitFor(() =>
    expect(readSaved()).toEqual({
      providerNotificationConfigurations: [{ notificationOption: 'Created' }, { notificationOption: 'Cancelled' }],
    }),
  )
  await save()
  await waitFor(() => expect(readSaved()).toMatchObject({ isWeeklyDigestEnabled: true }))
  // Saving the draft must not wipe the options, which it doesn't carry.
  expect(readSaved()?.providerNotificationConfigurations).toHaveLength(2)
})

test('when one of two services fails, only the rest is still to be saved', async () => {
  const { data, network, readSaved } = await open(maya)
  await userEvent.click(await screen.findByRole('switch', { name: /Weekly digest/ }))
  await userEvent.click(screen.getByRole('combobox', { name: 'Chat' }))
  await userEvent.click(await screen.findByRole('option', { name: /House chat/ }))
  // The number of unsaved changes: the digest and the chat. After the save that half fails, one is
  // left.
  await screen.findByText(/^2 /)
  network.troubles = [{ request: 'PUT /api/v3/enterprisemessaging/configurations/me', effect: 'fails' }]
  await save()
  await waitFor(() => expect(readSaved()).toMatchObject({ isWeeklyDigestEnabled: true }))
  await screen.findByText(/^1 /)

  network.troubles = []
  await save()
  await waitFor(() => expect(data.passports.get(chat.id).isForNotifications).toBe(true))
})

test('e-mails can be changed while the service for chats is away', async () => {
  const troubles = [{ request: 'GET /api/v3/enterprisemessaging', effect: 'fails' as const }]
  const { readSaved } = await open(maya, troubles)
  await userEvent.click(await screen.findByRole('switch', { name: /Weekly digest/ }))
  // Its passport couldn't be read, so a warning stands in place of the picker.
  expect(screen.queryByRole('combobox', { name: 'Chat' })).toBeNull()
  await save()
  await waitFor(() => expect(readSaved()).toMatchObject({ isWeeklyDigestEnabled: true }))
})

test('a floor gets texts of its own, and an event that nobody here knows keeps its own', async () => {
  const { data, network } = await open(hannah)
  expect(screen.queryByRole('switch')).toBeNull()
  // No event of `getNotificationEvents` has this key, so the page has no label for it and must
  // hand it back untouched.
  const strange = { templateGroupKey: 'TideWarning', title: 'High water', additionalTextPosition: 'None' }
  data.reservationNotifications.add({
    ...newRecord(),
    id: loft.id,
    networkType: 'Floor',
    notificationTemplate: { isEmailNotificationEnabled: true, eventConfigurations: [strange] },
  })
  // Leaves and comes back, so that the page reads again and finds the floor's new texts.
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('reservations.settings.notifications'))
  await userEvent.click(await screen.findByRole('row', { name: /Loft/ }))
  const dialog = within(await screen.findByRole('dialog'))
  await userEvent.click(await dialog.findByRole('button', { name: 'Add an email' }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Reminder' }))
  await userEvent.type(await dialog.findByRole('textbox', { name: 'Title' }), 'Mind the stairs')

  // Meanwhile somebody else writes another one.
  const { notificationTemplate } = data.reservationNotifications.get(loft.id)
  // Stored after the dialog was opened, so the dialog hasn't seen it.
  const created = { templateGroupKey: 'Created', title: 'It’s yours', additionalTextPosition: 'None' }
  data.reservationNotifications.change(loft.id, {
    notificationTemplate: { ...notificationTemplate, eventConfigurations: [created, strange] },
  })
  // Saving has to read the current texts first. While that fails, the dialog stays open with an
  // alert and with what was typed, and the second try goes through.
  network.troubles = [{ request: 'GET /api/v3/reservation/networkconfigurations', effect: 'fails' }]
  await userEvent.click(dialog.getByRole('button', { name: 'Save' }))
  await dialog.findByRole('alert')
  network.troubles = []
  await userEvent.click(dialog.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  const { eventConfigurations = [], ...rest } = data.reservationNotifications.get(loft.id).notificationTemplate
  // Beside the events, nothing of the floor's template may change or be added.
  expect(rest).toEqual({ isEmailNotificationEnabled: true })
  // Texts without a title are left aside. Reminder lands between the two others: the known events
  // stand in the order of `getNotificationEvents` here, and the unknown one comes last.
  expect(eventConfigurations.filter(({ title }) => title)).toMatchObject([
    created,
    { templateGroupKey: 'Reminder', title: 'Mind the stairs' },
    strange,
  ])
})

test('the texts of an event stay in sight while somebody writes them anew', async () => {
  const { data } = await open(hannah)
  const reminder = { templateGroupKey: 'Reminder', title: 'See you soon', additionalTextPosition: 'None' }
  data.reservationNotifications.add({
    ...newRecord(),
    id: loft.id,
    networkType: 'Floor',
    notificationTemplate: { eventConfigurations: [reminder] },
  })
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('reservations.settings.notifications'))
  await userEvent.click(await screen.findByRole('row', { name: /Loft/ }))
  const dialog = within(await screen.findByRole('dialog'))
  await userEvent.click(await dialog.findByRole('button', { name: 'Reminder' }))
  const title = dialog.getByRole('textbox', { name: 'Title' })
  // For a moment the title is empty, and the event must not vanish from the dialog because of
  // that.
  await userEvent.clear(title)
  await userEvent.type(title, 'Mind the stairs')
  expect(dialog.getByRole('textbox', { name: 'Title' })).toHaveProperty('value', 'Mind the stairs')
})
