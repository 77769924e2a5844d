import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { library } from '~instance/library/content'
import { channelEvents } from '~/data/channels/channel-events'
import { channelImportService } from '~/data/channels/channel-import-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import PaneHost from '~/kit/overlays/pane-host'
import '~/parts/locations/dialogs'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { openPanes, notificationPaneService } from '~/platform/panes'
import { startInstance } from '~/testing/instance'
import { harbourHouse, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'

const lunch = channel({ name: 'Lunch', networkId: harbourHouse.id })
const houses = [harbourHouse, millYard].map((house) => ({ ...house, parentId: undefined }))

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const libraries = [library({ name: 'Canteen' })]
  instance = await startInstance({ channels: [lunch], locations: houses, libraries, as: maya })
  drawWithTexts(
    <>
      <DialogHost />
      <PaneHost />
    </>,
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
  await expect.poll(names).toEqual(['Lunch', 'Lunch'])
  await expect.poll(() => openPanes.length).toBe(0)
})

test('an exported group comes in with its channels, also when it has none', async () => {
  const groups = [
    channelGroup({ name: 'Canteen', networkId: harbourHouse.id, channelIds: [lunch.id] }),
    channelGroup({ name: 'Nothing yet', networkId: harbourHouse.id, channelIds: [] }),
  ]
  for (const group of groups) {
    instance.data.channelGroups.add(group)
    const { importUrl = '' } = await channelImportService.createChannelManifest({ channelGroups: [group] })
    const heard: string[] = []
    const stop = channelEvents.subscribe(({ type }) => heard.push(type))
    const model = { importLink: importUrl, networkId: millYard.id, channelGroupIds: [] }
    notificationPaneService.addPane({ id: group.id, component: 'channelImportPane', model })
    await expect.poll(() => heard).toContain(ConsoleEventEnums.Channels.ChannelGroupCreate)
    await expect.poll(() => openPanes.length).toBe(0)
    stop()
    expect(new Set(heard).size).toBe(heard.length)
    const arrived = instance.data.channelGroups.all().find(({ networkId }) => networkId === millYard.id)
    expect(arrived?.channelIds).toHaveLength(group.channelIds.length)
    if (arrived) instance.data.channelGroups.remove(arrived.id)
  }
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
