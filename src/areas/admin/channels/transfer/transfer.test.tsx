import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { library } from '~instance/library/content'
import { modalHelper } from '~/data/dialogs/modal-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import PaneHost from '~/kit/overlays/pane-host'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { modalService } from '~/platform/dialogs'
import { openPanes, notificationPaneService } from '~/platform/panes'
import { translateKitText } from '~/platform/texts/kit-texts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya, millYard } from '~/testing/people'
import '../dialogs'
import '~/parts/locations/dialogs'

const lunch = channel({ name: 'Lunch', networkId: harbourHouse.id })
const houses = [harbourHouse, millYard].map((house) => ({ ...house, parentId: undefined }))

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const libraries = [library({ name: 'Canteen' })]
  instance = await startInstance({ channels: [lunch], locations: houses, libraries, as: maya })
  render(
    <HalcyraTranslationsProvider translate={translateKitText}>
      <DialogHost />
      <PaneHost />
    </HalcyraTranslationsProvider>,
  )
})
afterEach(() => [...openPanes].forEach(({ id }) => notificationPaneService.removePane(id)))

const codeField = () => screen.findByRole<HTMLInputElement>('textbox', { name: 'Import code' })
const names = () => instance.data.channels.all().map(({ name }) => name)

async function exportLunch(): Promise<string> {
  void modalHelper.openChannelExportModal({ channels: [lunch] })
  const { value } = await codeField()
  await userEvent.click(screen.getAllByRole('button', { name: 'Close' }).at(-1)!)
  return value
}

test('an exported channel comes in by its code', async () => {
  const code = await exportLunch()
  void modalService.ask({ component: 'channelImportModal', resolve: {} })
  await userEvent.type(await codeField(), `${code}{Enter}`)
  await screen.findByText('Lunch')
  await expect.poll(() => screen.getByRole<HTMLButtonElement>('button', { name: 'Import' }).disabled).toBe(false)
  await userEvent.click(screen.getByRole('button', { name: 'Import' }))
  await expect.poll(names, { timeout: 8000 }).toEqual(['Lunch', 'Lunch'])
  await expect.poll(() => openPanes.length, { timeout: 8000 }).toBe(0)
})

test('a code that leads to nothing says so, and another one can be typed', async () => {
  const code = await exportLunch()
  instance.data.channels.remove(lunch.id)
  void modalService.ask({ component: 'channelImportModal', resolve: {} })
  for (const [typed, reason] of [
    ['javascript:alert(1)', /export url is invalid/],
    [`${code}0`, /export url is invalid/],
    [code, /no longer valid/],
  ] as const) {
    await userEvent.clear(await codeField())
    await userEvent.type(await codeField(), `${typed}{Enter}`)
    expect(await screen.findByText(reason)).toBeDefined()
  }
})
