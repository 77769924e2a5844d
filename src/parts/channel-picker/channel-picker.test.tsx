import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { deviceTemplate } from '~instance/playlists/playlist'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { TemplateZone } from '~/data/playlists/device-template'
import DialogHost from '~/kit/overlays/dialog-host'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '~/kit/dialogs'
import './dialogs'

const { Content, Playlist } = RAZEnums.ZoneType
const [lobby, canteen, quay] = ['Lobby', 'Canteen', 'Quay'].map((name) => channel({ name, networkId: millYard.id }))
const zones = [{ zoneId: 'main', name: 'Main', type: Playlist, isDefault: true }]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const given = { channels: [lobby!, canteen!, quay!], locations: [{ ...millYard, parentId: undefined }] }
  instance = await startInstance({ ...given, deviceTemplates: [deviceTemplate({ name: 'Halves', zones })], as: maya })
  drawWithTexts(<DialogHost />)
})

const pick = (options = {}) => {
  const model: Parameters<typeof modalHelper.openChannelPicker>[0] = {
    selectedItems: [],
    playoutProperties: {},
    existingItems: [quay!],
    options: { enableCreateChannel: true, saveBtnText: 'Add', ...options },
  }
  return { model, end: modalHelper.openChannelPicker(model).catch(() => 'cancelled') }
}
const tick = async (name: string) => userEvent.click(await screen.findByRole('row', { name: new RegExp(name) }))

test('channels are chosen, and one is made on the spot, only when people confirm', async () => {
  const cancelled = pick()
  await tick('Lobby')
  await userEvent.click(screen.getByRole('button', { name: 'Cancel' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Leave without saving' }))
  await cancelled.end
  expect(cancelled.model.selectedItems).toEqual([])

  const { model, end } = pick()
  for (const name of ['Lobby', 'Quay', 'Canteen']) await tick(name)
  await userEvent.click(screen.getByRole('tab', { name: 'Create new' }))
  await userEvent.type(screen.getByRole('textbox', { name: 'Name' }), 'Kiln')
  instance.network.troubles.push({ request: 'POST /api/v3/channelplaylist', effect: 'fails' })
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  await expect.poll(() => screen.getByRole('button', { name: 'Add' }).ariaBusy).not.toBe('true')
  expect(model.selectedItems).toEqual([])

  instance.network.troubles.length = 0
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  await end
  expect(model.selectedItems.map(({ name }) => name)).toEqual(['Lobby', 'Canteen', 'Kiln'])
  expect(instance.data.channels.all().map(({ name }) => name)).toContain('Kiln')
})

test('a folder goes where a playlist plays, also when nobody has chosen a zone', async () => {
  const picture = { zoneId: 'picture', name: 'Picture', type: Content, isDefault: true, settings: { maxItems: 1 } }
  const notices = { zoneId: 'notices', name: 'Notices', type: Playlist }
  const divide = (zones: TemplateZone[]) =>
    instance.data.channels.change(lobby!.id, { deviceTemplate: deviceTemplate({ name: 'Picture and more', zones }) })
  divide([picture])
  const { model, end } = pick({ disableContentZone: true })
  await tick('Lobby')
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  await expect.poll(() => toasts.at(-1)?.message).toBe('No zone that plays folders was found in <b>Lobby</b>.')

  instance.network.troubles = [{ request: 'GET /api/v3/channelplaylist', effect: 'fails' }]
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  await expect.poll(() => toasts.at(-1)?.message).toBe('The zones of <b>Lobby</b> didn’t load. Please try again.')

  instance.network.troubles = []
  divide([picture, notices])
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  await end
  expect(model.selectedItems).toMatchObject([{ name: 'Lobby', zoneId: 'notices' }])
})
