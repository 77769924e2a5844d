import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import '~/kit/dialogs'
import { passportEvents } from '~/data/passports/passport-events'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import '../routes'
import MountedPassports from './mounted-passports'

const grant = (permission: string) => [{ targetId: hannah.id, targetType: 'user', name: 'Hannah Vogt', permission }]
const passport = {
  ...newRecord(),
  name: 'Harbour <b>sites</b>',
  applicationName: 'microsoft-sharepoint',
  accountName: 'house@pellandry.example',
  ownerId: maya.id,
  grants: grant('r'),
  usages: [{ sourceId: 'news', sourceName: 'Harbour news', sourceType: 'Connector' as const }],
}
const spare = { ...newRecord(), name: 'Spare', applicationName: 'slack', ownerId: maya.id, grants: grant('rw') }

registerRoutes(definedRoutes)
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  toasts.clear()
  pretendDesk()
  instance = await startInstance({ locations, people: [maya, hannah], passports: [passport, spare], as: maya })
})

async function open(id?: string): Promise<void> {
  await act(() =>
    id ? routerService.navigate('integrations.passport.edit', { id }) : routerService.navigate('integrations.passport'),
  )
  drawScreens()
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('what others need can’t be deleted', async () => {
  await open()
  const menuOf = async (name: RegExp) => {
    await userEvent.click(
      within(await screen.findByRole('row', { name })).getByRole('button', { name: /More|Actions/ }),
    )
    const entries = (await screen.findAllByRole('menuitem')).map(({ textContent }) => textContent)
    await userEvent.keyboard('{Escape}')
    return entries
  }
  expect(await menuOf(/Harbour/)).toEqual(['Edit'])
  expect(await menuOf(/Spare/)).toEqual(['Edit', 'Delete'])
})

test('other pages can mount the list, without an address of its own', async () => {
  drawWithTexts(<MountedPassports />)
  await userEvent.type(await screen.findByRole('searchbox'), 'spare')
  await waitFor(() => expect(screen.queryByRole('row', { name: /Harbour/ })).toBeNull())
  await screen.findByRole('row', { name: /Spare/ })
})

test('somebody who may only use an account sees who else does, and changes nothing', async () => {
  await instance.signInAs(hannah)
  await open(passport.id)
  expect((await screen.findByRole<HTMLInputElement>('textbox', { name: 'Name' })).readOnly).toBe(true)
  expect(screen.queryByRole('button', { name: /Remove|Change|Check/ })).toBeNull()
  await userEvent.click(screen.getByRole('tab', { name: 'People' }))
  await screen.findByRole('row', { name: /Hannah Vogt/ })
  expect(screen.queryByRole('button', { name: 'Add' })).toBeNull()
})

test('removing an account says what will stop; a half-typed name stays when only the renaming fails', async () => {
  await open(passport.id)
  const name = await screen.findByRole<HTMLInputElement>('textbox', { name: 'Name' })
  await userEvent.type(name, ' of old')
  await press('Remove account')
  const question = await screen.findByRole('dialog', { name: 'Remove Account' })
  expect(question.textContent).toMatch(/house@pellandry.example.*will stop working: Harbour news/)

  instance.network.troubles = [{ request: 'PATCH /api/v3/passport', effect: 'fails' }]
  await userEvent.click(within(question).getByRole('button', { name: 'Remove account' }))
  await screen.findByRole('button', { name: 'Connect' })
  expect(name.value).toBe('Harbour <b>sites</b> of old')
  expect(toasts.map(({ type }) => type)).toEqual(['error'])
})

test('people are added with the right to use it, and one failed request leads nobody away', async () => {
  await open(spare.id)
  await userEvent.click(await screen.findByRole('tab', { name: 'People' }))
  await userEvent.type(await screen.findByRole('combobox', { name: /People or groups/ }), 'Maya')
  await userEvent.click(await screen.findByRole('option', { name: /Maya/ }))
  await press('Add')
  await screen.findByRole('row', { name: /Maya.*Can View/ })

  instance.network.troubles = [{ request: `GET /api/v3/passport/passports/${spare.id}`, effect: 'fails' }]
  const type = ConsoleEventEnums.Passports.PassportUpdate
  await act(async () => passportEvents.fireEvent({ type, state: 'success', item: { id: spare.id } }))
  await waitFor(() => expect(console.error).toHaveBeenCalled())
  expect(router.globals.current.name).toBe('integrations.passport.edit')

  instance.network.troubles = []
  instance.data.passports.remove(spare.id)
  await act(() => routerService.navigate('integrations.passport'))
  await act(() => routerService.navigate('integrations.passport.edit', { id: spare.id }))
  await waitFor(() => expect(router.globals.current.name).toBe('integrations.passport'))
})
