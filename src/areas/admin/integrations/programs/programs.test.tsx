import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { account } from '~instance/accounts/account'
import '~/kit/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { setGlobalConfigData } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya, ownAccount, zainab } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'

const { IntegrationsConnectors, IntegrationsWebhooks } = FeatureEnums.Feature

registerRoutes(definedRoutes)
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  toasts.clear()
  pretendDesk()
  instance = await startInstance({
    accounts: [account({ ...ownAccount, features: { [IntegrationsConnectors]: true, [IntegrationsWebhooks]: true } })],
    people: [maya, zainab],
    as: maya,
  })
  setGlobalConfigData({ platformVersion: '8.3.0' })
  await featureService.refreshFeatures()
})

async function open(state: 'integrations.apitoken' | 'integrations.webhook'): Promise<void> {
  await act(() => routerService.navigate(state))
  drawScreens()
}
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }))

test('a publisher makes a token for themselves, sees it only when asked, and revokes it', async () => {
  await instance.signInAs(zainab)
  await open('integrations.apitoken')
  await userEvent.click((await screen.findAllByRole('button', { name: 'Add token' }))[0]!)
  const form = await screen.findByRole('dialog', { name: 'Add token' })
  expect(within(form).queryByRole('combobox')).toBeNull()
  await userEvent.type(within(form).getByRole('textbox', { name: /Client/ }), 'Clock <b>1</b>')
  await press('Create token')

  const dialog = await screen.findByRole('dialog', { name: 'Clock <b>1</b>' })
  const [stored] = instance.data.apiTokens.all()
  expect(stored?.userId).toBe(zainab.id)
  const values = () =>
    within(dialog)
      .getAllByRole<HTMLInputElement>('textbox')
      .map(({ value }) => value)
  expect(values()).not.toContain(stored?.refreshToken)
  await press('Show the token')
  expect(values()).toContain(stored?.refreshToken)
  await userEvent.click(within(dialog).getByRole('switch', { name: /API key/ }))
  await press('Save')
  await waitFor(() => expect(instance.data.apiTokens.all()[0]?.isApiKeyEnabled).toBe(true))

  const row = await screen.findByRole('row', { name: /Clock.*(in 12 months|next year)/ })
  await userEvent.click(within(row).getByRole('button', { name: /More|Actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Revoke' }))
  const question = await screen.findByRole('dialog', { name: 'Revoke Confirmation' })
  expect(question.textContent).toContain('the Clock <b>1</b> token')
  await userEvent.click(within(question).getByRole('button', { name: 'Revoke' }))
  await screen.findByRole('row', { name: /Clock.*Revoked/ })
})

test('a webhook needs a whole address and an event, and only what is new is sent', async () => {
  await open('integrations.webhook')
  await userEvent.click((await screen.findAllByRole('button', { name: 'Add webhook' }))[0]!)
  const form = within(await screen.findByRole('dialog', { name: 'Add webhook' }))
  await userEvent.type(form.getByRole('textbox', { name: /Name/ }), 'Kettle')
  await userEvent.type(form.getByRole('textbox', { name: /Address/ }), 'kitchen.example/hook')
  await userEvent.click((await form.findAllByRole('checkbox'))[0]!)
  expect(form.getByRole<HTMLButtonElement>('button', { name: 'Add' }).disabled).toBe(true)
  await userEvent.clear(form.getByRole('textbox', { name: /Address/ }))
  await userEvent.type(form.getByRole('textbox', { name: /Address/ }), 'https://kitchen.example/hook')
  await userEvent.click(form.getByRole('button', { name: 'Add' }))

  await userEvent.click(await screen.findByRole('row', { name: /Kettle.*None yet/ }))
  const [stored] = instance.data.webhooks.all()
  // Somebody else changes its events meanwhile, and its address answers no more.
  instance.data.webhooks.change(stored!.id, { typeIds: ['visitor.added'], lastRequestStatus: 'Failed' })
  const editor = within(await screen.findByRole('dialog', { name: 'Edit webhook' }))
  await userEvent.type(editor.getByRole('textbox', { name: /Name/ }), ' 2')
  await userEvent.click(editor.getByRole('button', { name: 'Save' }))
  within(await screen.findByRole('row', { name: /Kettle 2/ })).getByText('Failed')
  expect(instance.data.webhooks.all()[0]?.typeIds).toEqual(['visitor.added'])

  await userEvent.click(screen.getByRole('row', { name: /Kettle 2/ }))
  instance.data.webhooks.change(stored!.id, { typeIds: ['visitor.added', 'user.added'] })
  const again = within(await screen.findByRole('dialog', { name: 'Edit webhook' }))
  await userEvent.click(await again.findByRole('checkbox', { name: 'A post is pinned' }))
  await userEvent.click(again.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.webhooks.all()[0]?.typeIds?.toSorted()).toEqual([
      'post.pinned',
      'user.added',
      'visitor.added',
    ]),
  )
})
