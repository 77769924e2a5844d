import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { webcrypto } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { locations, maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawScreens } from '~/testing/screens'
import '~/kit/dialogs'
import '../../dashboard/routes'
import '../dialogs'
import '../routes'

registerRoutes(definedRoutes)
beforeEach(() => {
  // jsdom knows no checksums.
  vi.stubGlobal('crypto', webcrypto)
  toasts.clear()
  pretendDesk()
})

const listen = openPort()

async function open(isAIEnabled: boolean) {
  const instance = await startInstance({
    as: maya,
    locations,
    aiConfiguration: { isAIEnabled, enableTranslations: true },
    aiTerms: { versions: [{ type: 'eula', version: '2', body: '<p>It can be wrong.</p>' }] },
  })
  await listen()
  await act(() => routerService.navigate('dashboard'))
  await act(() => routerService.navigate('appconfig.ai'))
  drawScreens()
  return instance
}
const toggle = async (name: RegExp) => userEvent.click(await screen.findByRole('switch', { name }))
const isOn = (name: RegExp) => screen.getByRole<HTMLInputElement>('switch', { name }).checked
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))

test('AI is switched on only by somebody who has signed its terms', async () => {
  const { data } = await open(false)
  await toggle(/Let people use AI/)
  await screen.findByText('It can be wrong.')
  await press('Cancel')
  expect(isOn(/Let people use AI/)).toBe(false)

  await toggle(/Let people use AI/)
  await userEvent.type(await screen.findByRole('textbox', { name: /Your full name/ }), 'Maya Okafor')
  await press('Accept')
  await waitFor(() => expect(isOn(/Let people use AI/)).toBe(true))
  expect(data.aiSignatures.all()).toMatchObject([{ version: '2', text: expect.stringMatching(/^Maya Okafor\n20/) }])
  await screen.findByText(/Accepted by you/)
  await press('Save')
  await waitFor(() => expect(data.settings.aiConfiguration?.isAIEnabled).toBe(true))
})

test('without AI all else is off, and what wasn’t saved can be saved again', async () => {
  const { data, network } = await open(true)
  await toggle(/Let people use AI/)
  network.troubles = [{ request: 'PATCH /api/v3/contentfeed/configurations', effect: 'fails' }]
  await press('Save')
  await waitFor(() =>
    expect(toasts.map(({ message }) => message)).toEqual(['Failed to save artificial intelligence configuration']),
  )
  expect(data.settings.aiConfiguration).toEqual({ isAIEnabled: false, enableTranslations: false })
  await screen.findByText('3 changes.')
  network.troubles = []
  await press('Save')
  await waitFor(() => expect(screen.queryByText(/changes?\./)).toBeNull())
  expect(isOn(/Reading aloud/)).toBe(false)
  expect(data.settings.contentFeedConfiguration?.narration?.value).toBe('Off')
})

test('whoever changes one switch leaves the others as somebody else has set them meanwhile', async () => {
  const { data } = await open(true)
  await toggle(/Reading aloud/)
  data.settings.aiConfiguration = { isAIEnabled: true, enableTranslations: false }
  await press('Save')
  await waitFor(() => expect(isOn(/Translations/)).toBe(false))
  expect(data.settings.aiConfiguration).toEqual({ isAIEnabled: true, enableTranslations: false })

  await toggle(/Summaries and tags/)
  data.settings.aiConfiguration = { isAIEnabled: false, enableTranslations: false }
  await press('Save')
  await waitFor(() => expect(isOn(/Let people use AI/)).toBe(false))
  expect(data.settings.aiConfiguration.isAIEnabled).toBe(false)
})
