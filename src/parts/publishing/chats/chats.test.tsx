import { screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import type { ChannelChat } from '~instance/chats/chat-messages'
import { newRecord } from '~instance/core/table'
import { content } from '~instance/library/content'
import type { Passport } from '~instance/passports/passport'
import { contentIn, deviceTemplate } from '~instance/playlists/playlist'
import type { AppPublishingConfiguration } from '~/data/publishing/app-publishing'
import { publishingService } from '~/data/publishing/publishing-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { toasts } from '~/platform/toasts'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import RazPublishingFormApp from './chat-form'

const lunch = channel({ name: 'Lunch' })
const screens = channel({
  name: 'Screens',
  deviceTemplate: deviceTemplate({
    name: 'Halves',
    zones: ['Left', 'Right'].map((name) => ({ zoneId: name, name, type: 'playlist' })),
    layouts: [],
  }),
})
const soups = Array.from({ length: 6 }, (_, index) => content({ name: `Soup ${index}` }))
const items = soups.map((soup) => contentIn(lunch, soup))

const app = (name: string, chats: string[], createdAt: string): Passport => ({
  ...newRecord(),
  createdAt,
  applicationName: name.toLowerCase(),
  name,
  accountName: name,
  chats: chats.map((chat) => ({ id: `${name} ${chat}`, name: chat, parentTargetName: 'Pellandry' })),
})
const rooms = Array.from({ length: 45 }, (_, index) => `room ${index}`)
const [gong, bell] = [app('Gong', rooms, '2026-05-02T10:00:00Z'), app('Bell', ['tower'], '2026-05-01T10:00:00Z')]

/** All parts of its messages are off, and something is settled that the dialog doesn't show. */
const settled: AppPublishingConfiguration = {
  allowedContentTypes: ['image'],
  allowedPostTypes: ['Content'],
  timeZone: 'Europe/Lisbon',
  blocks: {
    headline: { display: 'None' },
    article: { display: 'None' },
    thumbnail: { display: 'None' },
    channel: { display: 'None' },
  },
}
const chat = (targetName: string, configuration?: AppPublishingConfiguration): ChannelChat => ({
  ...newRecord(),
  channelId: lunch.id,
  appId: bell.id,
  targetId: targetName,
  targetName,
  configuration,
})
const [kitchen, hall, yard] = [chat('kitchen', settled), chat('hall'), chat('yard')]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  toasts.clear()
  await closeDialogs()
  instance = await startInstance({
    channels: [lunch, screens],
    contents: soups,
    playlistSources: items,
    passports: [gong, bell],
    channelChats: [kitchen, hall, yard],
    chatMessages: items.map(({ id }) => ({ ...newRecord(), chatId: kitchen.id, playlistItemId: id })),
    as: maya,
  })
})

async function open(isReadOnly = false, source = lunch) {
  drawWithTexts(
    <>
      <RazPublishingFormApp source={{ id: source.id, sourceObj: source }} isReadOnly={isReadOnly} />
      <DialogHost />
    </>,
  )
  await screen.findByText(source === lunch ? 'kitchen' : /No chat hears/)
  return userEvent.setup()
}

test('one of many chats is found by typing, and another app has only its own', async () => {
  const user = await open()
  await user.click(screen.getByRole('button', { name: 'Add a chat' }))
  const field = () => screen.findByRole('combobox', { name: 'Chat' })
  await user.type(await field(), '44')
  await screen.findByRole('option', { name: /room 44/ })

  await user.keyboard('{Escape}')
  await user.click(screen.getByRole('button', { name: /Gong/ }))
  await user.click(await screen.findByRole('option', { name: 'Bell' }))
  await user.click(await field())
  await user.click(await screen.findByRole('option', { name: 'Pellandry / tower' }))
  expect(screen.queryByRole('option', { name: /room/ })).toBeNull()

  await user.click(await screen.findByRole('button', { name: 'Add' }))
  await screen.findByText('Pellandry / tower')
  expect(instance.data.channelChats.all().at(-1)).toMatchObject({
    appId: bell.id,
    targetName: 'tower',
    configuration: {
      allowedContentTypes: ['card', 'image', 'video'],
      contentDeletedAction: 'Delete',
      blocks: { bot: { name: 'Lunch' }, article: { display: 'Abbreviation' }, channel: { display: 'Show' } },
    },
  })
})

test('of a chat’s settings only the edited one changes, also when a colleague has changed others meanwhile', async () => {
  const user = await open()
  await user.click(screen.getByRole('button', { name: 'Configure kitchen' }))
  await user.click(await screen.findByRole('checkbox', { name: 'Videos' }))
  const blocks = { ...settled.blocks, article: { display: 'Full' as const } }
  instance.data.channelChats.change(kitchen.id, { configuration: { ...settled, blocks, timeZone: 'Asia/Tokyo' } })
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.channelChats.get(kitchen.id).configuration).toEqual({
      ...settled,
      blocks,
      timeZone: 'Asia/Tokyo',
      allowedContentTypes: ['image', 'video'],
    }),
  )
})

test('where nothing was settled about messages, a part that goes leaves the others on', async () => {
  const user = await open()
  await user.click(screen.getByRole('button', { name: 'Configure hall' }))
  await user.click(await screen.findByRole('checkbox', { name: 'Headline' }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() =>
    expect(instance.data.channelChats.get(hall.id).configuration?.blocks).toMatchObject({
      headline: { display: 'None' },
      article: { display: 'Abbreviation' },
      thumbnail: { display: 'Show' },
      channel: { display: 'Show' },
    }),
  )
})

test('of a screen with several zones, people choose those that are posted', async () => {
  const user = await open(false, screens)
  await user.click(screen.getByRole('button', { name: 'Add a chat' }))
  await user.click(await screen.findByRole('combobox', { name: 'Chat' }))
  await user.click(await screen.findByRole('option', { name: /room 7/ }))
  const add = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Add' })
  const zones = await screen.findByRole('button', { name: /zones/ })
  expect(add().disabled).toBe(true)
  await user.click(zones)
  await user.click(await screen.findByRole('option', { name: /Right/ }))
  await user.keyboard('{Escape}')
  await user.click(add())
  await waitFor(() => expect(instance.data.channelChats.all().at(-1)?.configuration?.zoneIds).toEqual(['Right']))
})

test('a channel that can’t be read says so, and can be tried again', async () => {
  const user = await open()
  instance.network.isDown = true
  await user.click(screen.getByRole('button', { name: 'Configure kitchen' }))
  await screen.findByText('The channel didn’t load.')
  instance.network.isDown = false
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByRole('checkbox', { name: 'Videos' })
})

test('of several chats those go that can, and one message tells of the others', async () => {
  const user = await open()
  instance.network.troubles.push({ request: hall.id, effect: 'fails' })
  for (const name of ['kitchen', 'hall', 'yard'])
    await user.click(screen.getByRole('checkbox', { name: `Select ${name}` }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Remove' }))
  await screen.findByText(/publishing to 3 chats/)
  await user.click(within(screen.getByRole('dialog')).getByRole('button', { name: 'Remove' }))
  await waitFor(() => expect(screen.queryByText('kitchen')).toBeNull())
  await screen.findByText('hall')
  expect(toasts.map(({ message }) => message)).toEqual(['Error removing one or more chats'])
})

test('five messages are posted again with one request', async () => {
  const user = await open()
  const send = vi.spyOn(publishingService, 'sendPostHistoryCommand')
  const before = instance.data.chatMessages.all().map(({ id }) => id)
  await user.click(screen.getByRole('button', { name: 'What was posted' }))
  await screen.findByText('Soup 5')
  for (const { name } of soups.slice(0, 5)) await user.click(screen.getByRole('checkbox', { name: `Select ${name}` }))
  await user.click(within(screen.getByRole('toolbar')).getByRole('button', { name: 'Repost' }))
  await waitFor(() => expect(instance.data.chatMessages.all().filter(({ id }) => before.includes(id))).toHaveLength(1))
  expect(send).toHaveBeenCalledOnce()
  await waitFor(() => expect(screen.queryByRole('toolbar')).toBeNull())
})

test('whoever can only look can’t change anything', async () => {
  await open(true)
  expect(screen.queryByRole('checkbox')).toBeNull()
  expect(screen.queryByRole('button', { name: /Add|Remove|Configure/ })).toBeNull()
})
