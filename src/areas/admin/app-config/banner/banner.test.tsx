/*
 * Drives the banner page from a stored picture banner to a web page and compares the account's
 * portal afterwards. The instance changes the accent colour while the form is open, so the test
 * also shows that saving sends the banner alone.
 */
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { kilnside, newAccount, ottilie, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../routes'

registerRoutes(definedRoutes)

test('a banner keeps only what it shows, and nothing else of the brand changes', async () => {
  pretendDesk()
  // The `channelId` has no use for a banner of pictures. It is here to see that saving drops it.
  const banner = { type: 'Content' as const, contents: [{ contentId: 'kiln' }], channelId: 'news' }
  const { data } = await startInstance({
    as: ottilie,
    locations: [kilnside],
    accounts: [ownAccount, { ...newAccount, portal: { accentColor: '#112233', banner } }],
  })
  const portal = () => data.accounts.get(newAccount.id).portal
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('appconfig.banner'))
  drawScreens()
  await userEvent.click(await screen.findByRole('button', { name: 'Remove Pictures' }))
  const save = await screen.findByRole<HTMLButtonElement>('button', { name: 'Save' })
  // The only picture is gone, and a banner of type Content can't be saved without one.
  expect(save.disabled).toBe(true)

  await userEvent.click(screen.getByRole('button', { name: /At the top of the home page/ }))
  await userEvent.click(await screen.findByRole('option', { name: 'A web page' }))
  const address = await screen.findByRole('textbox', { name: /^Address/ })
  // The text has a dot, so the form's check for one lets it through, and it is `isWebAddress` that
  // has to refuse it.
  await userEvent.type(address, 'javascript:alert(1.5)')
  expect(save.disabled).toBe(true)
  await userEvent.clear(address)
  await userEvent.type(address, 'HTTPS://kilnside.example/today')
  // Happens after the form has read the portal. If the form sent the whole portal back, the old
  // colour #112233 would return.
  data.accounts.change(newAccount.id, { portal: { ...portal(), accentColor: '#445566' } })
  await userEvent.click(save)
  await waitFor(() =>
    expect(portal()).toMatchObject({
      accentColor: '#445566',
      banner: { type: 'Link', url: expect.stringMatching(/^https:\/\/kilnside.example\/today$/i) },
    }),
  )
  // `toMatchObject` overlooks extra keys, so that these two are gone needs checks of its own.
  expect(portal()?.banner).not.toHaveProperty('channelId')
  expect(portal()?.banner).not.toHaveProperty('contents')
})
