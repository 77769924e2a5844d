import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { programmeGuide } from '~instance/channels/programme-guide'
import { person } from '~instance/people/person'
import { deviceTemplate } from '~instance/playlists/playlist'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { liveChannelService } from '~/data/channels/live-channel-service'
import { consoleState } from '~/platform/console-state'
import { RAZEnums, type SignsType } from '~/platform/enums/raz-enums'
import { generateGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { drawScreens } from '~/testing/screens'
import { harbourHouse, locations, maya, top } from '~/testing/people'
import { readLiveConfiguration, saveConfiguration } from './live-configuration'
import '~/kit/dialogs'
import '../dialogs'
import '../routes'

const { ChannelType, ResourceType, SignsType, ZoneType } = RAZEnums

const guides = [
  programmeGuide({ name: 'Compass', stations: ['harbour-tv', 'tide-radio'] }),
  programmeGuide({ name: 'Almanac', stations: ['moon-news'] }),
]
const quay = channel({ name: 'Quay', type: ChannelType.Live, networkId: harbourHouse.id })
const zones = [
  { zoneId: 'big', name: 'Big', type: ZoneType.Playlist, isDefault: true },
  { zoneId: 'small', name: 'Small', type: ZoneType.Playlist },
]
const halves = deviceTemplate({
  name: 'Two halves',
  zones,
  layouts: [{ name: 'Halves', targets: [{ width: 1920, height: 1080, zones: [] }] }],
})
const lunch = channel({
  name: 'Lunch',
  networkId: harbourHouse.id,
  deviceTemplate: { ...halves, id: 'copy', templateId: halves.id },
  publishTo: [{ targetId: '', targetType: ResourceType.Portal, name: 'Public' }],
})
const [water, food] = ['By the water', 'Food'].map((name) => channelGroup({ name, networkId: top.id, channelIds: [] }))
const sign = (type: SignsType) =>
  channel({
    name: `${type} sign`,
    type: ChannelType.Sign,
    networkId: harbourHouse.id,
    signs: { type, scheduleEnabled: type === SignsType.DataOnly, layouts: [] },
  })
const signs = Object.values(SignsType).map(sign)
const editor = person({
  firstName: 'Emre',
  lastName: 'Kaya',
  homeNetworkId: harbourHouse.id,
  rights: signs.map(({ id }) => `channels.channel.${id}.rw`),
})

let instance: Awaited<ReturnType<typeof startInstance>>
beforeAll(() => {
  registerRoutes(definedRoutes)
  pretendDesk()
  // All tabs have room.
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(900)
})
beforeEach(async () => {
  toasts.clear()
  instance = await startInstance({
    channels: [lunch, quay, ...signs],
    channelGroups: [water!, food!],
    deviceTemplates: [halves],
    programmeGuides: guides,
    locations,
    people: [editor],
    as: maya,
  })
})

async function open(...where: Parameters<typeof routerService.navigate>) {
  await act(() => routerService.navigate(...where))
  drawScreens()
  return userEvent.setup()
}
const stored = (id: string) => instance.data.channels.get(id)
const saveButton = () => screen.findByRole<HTMLButtonElement>('button', { name: 'Save' })
const choose = async (user: ReturnType<typeof userEvent.setup>, field: RegExp, option: string) => {
  await user.click(await screen.findByRole('button', { name: field }))
  await user.click(await screen.findByRole('option', { name: option }))
}

test.each([
  ['a publisher', maya, SignsType.Advanced, ['Edit', 'Actions', 'Preview', 'Publish', 'Settings']],
  ['a publisher', maya, SignsType.Basic, ['Publish', 'Settings']],
  ['a publisher', maya, SignsType.DataOnly, ['Edit', 'Publish', 'Settings', 'Schedule']],
  ['an editor', editor, SignsType.Advanced, ['Edit', 'Preview', 'Publish']],
  ['an editor', editor, SignsType.DataOnly, ['Edit', 'Publish', 'Schedule']],
])('%s has the right tabs for an advanced channel: %#', async (_, somebody, type, tabs) => {
  await instance.signInAs(somebody)
  await open('channels.edit', { id: sign(type).id })
  await screen.findByTitle('Overview')
  expect(screen.getAllByRole('tab').map(({ textContent }) => textContent)).toEqual(tabs)
})

test('whoever opens the console by a link to a channel that is gone sees that it is', async () => {
  change(consoleState, { isScreenDrawn: false })
  await open('channels.edit.playlist.edit', { id: generateGuid() })
  await screen.findByText('This channel isn’t here anymore')
  await waitFor(() => expect(consoleState.isScreenDrawn).toBe(true))
})

test('pages of the server lead on and keep unsaved changes; nobody else is heard', async () => {
  const { id } = sign(SignsType.Advanced)
  const user = await open('channels.edit', { id })
  const frame = await screen.findByTitle<HTMLIFrameElement>('Overview')
  const say = (data: unknown, origin = window.location.origin) =>
    act(async () => {
      window.dispatchEvent(new MessageEvent('message', { data, origin, source: frame.contentWindow }))
    })
  await say({ message: 'redirect', data: 'players' }, 'https://elsewhere.example')
  await say({ message: 'redirect', data: 'Players' })
  expect(router.globals.current.name).toBe('channels.edit.sign.overview')
  await say({ message: 'Dirty', data: true })
  act(() => void routerService.navigate('channels.edit.sign.edit', { id }).catch(() => {}))
  await user.click(await screen.findByRole('button', { name: 'Continue editing' }))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(router.globals.current.name).toBe('channels.edit.sign.overview')
  await say({ message: 'dirty', data: false })
  await say({ message: 'REDIRECT', data: 'players' })
  await screen.findByTitle('Where it plays')
})

test('a live channel takes two streams and a station, then none', async () => {
  const user = await open('channels.edit.live.edit', { id: quay.id })
  await user.type(await screen.findByRole('textbox', { name: 'Address of the stream' }), 'https://quay.example/a')
  await user.click(screen.getByRole('button', { name: 'Add a stream' }))
  const second = within(screen.getByRole('group', { name: 'Stream 2' }))
  await user.type(second.getByRole('textbox'), 'https://quay.example/b')

  await choose(user, /Provider/, 'Compass')
  await screen.findByRole('button', { name: /harbour-tv/ })
  await choose(user, /Provider/, 'Almanac')
  await screen.findByRole('button', { name: /moon-news/ })
  const number = screen.getByRole('textbox', { name: 'Channel number' })
  await user.click(number)
  await user.paste('010')
  expect((await saveButton()).disabled).toBe(true)
  await user.clear(number)
  await user.type(number, '10')
  await user.click(await saveButton())
  const uris = () => stored(quay.id).live?.streams?.map((stream) => 'uri' in stream && stream.uri)
  await expect.poll(uris).toEqual(['https://quay.example/a', 'https://quay.example/b'])
  expect(stored(quay.id).live).toMatchObject({ epgSourceId: 'moon-news', channelNumber: '10' })

  // The stations of a provider that is given up come too late.
  await choose(user, /Provider/, 'Compass')
  await choose(user, /Provider/, 'None')
  await user.click(await saveButton())
  await expect.poll(() => stored(quay.id).live?.epgProviderId).toBe(RAZEnums.Guid.Empty)
  expect(stored(quay.id).live?.epgSourceId).toBe('')
})

test('of two people who each add a stream, neither undoes the other’s', async () => {
  const before = readLiveConfiguration((await liveChannelService.getLiveChannel(quay.id))!)
  const add = (uri: string) =>
    saveConfiguration(quay.id, { before, after: { ...before, streams: [{ type: 'hls', uri }] } })
  await add('https://quay.example/a')
  await add('https://quay.example/b')
  const uris = stored(quay.id).live?.streams?.map((stream) => 'uri' in stream && stream.uri)
  expect(uris).toEqual(['https://quay.example/a', 'https://quay.example/b'])
})

test('what a page can’t offer stays published until somebody removes it', async () => {
  const user = await open('channels.edit.playlist.publish', { id: lunch.id })
  await user.click(await screen.findByRole('tab', { name: /People/ }))
  await user.type(await screen.findByRole('combobox', { name: 'People' }), 'harbour')
  await user.click(await screen.findByRole('option', { name: /Harbour House/ }))
  await user.click(screen.getByRole('button', { name: 'Add' }))
  await user.click(await screen.findByRole('button', { name: 'Publish' }))
  const targets = () => stored(lunch.id).publishTo.map(({ targetType, name }) => [targetType, name])
  const both = [
    [ResourceType.Portal, 'Public'],
    [ResourceType.UserLocation, 'Harbour House'],
  ]
  await expect.poll(targets).toEqual(both)
  await screen.findByRole('button', { name: 'Remove Public' })
})

test('a playlist that can’t be read isn’t offered for saving', async () => {
  instance.network.troubles.push({ request: 'GET /api/v3/channelplaylist', effect: 'fails' })
  const user = await open('channels.edit.playlist.settings.overview', { id: lunch.id })
  await screen.findByText('This playlist didn’t load')
  expect(screen.queryByRole('textbox', { name: /Name/ })).toBeNull()
  instance.network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByRole('textbox', { name: /Name/ })
})

test('a failed save keeps what was typed, and the next one leaves alone what others have changed', async () => {
  const user = await open('channels.edit.playlist.settings.overview', { id: lunch.id })
  const name = await screen.findByRole('textbox', { name: /Name/ })
  await user.clear(name)
  expect((await saveButton()).disabled).toBe(true)
  await user.type(name, 'Supper')
  await user.click(screen.getByRole('combobox', { name: 'Channel groups' }))
  await user.click(await screen.findByRole('option', { name: 'Food' }))

  instance.network.troubles.push({ request: 'PUT /api/v3/channelplaylist', effect: 'fails' })
  await user.click(await saveButton())
  await expect.poll(() => toasts.map(({ type }) => type)).toEqual(['error'])
  expect(name).toHaveProperty('value', 'Supper')
  instance.network.troubles.length = 0
  instance.data.channelGroups.change(water!.id, { channelIds: [lunch.id] })
  await user.click(await saveButton())
  await expect.poll(() => stored(lunch.id).name).toBe('Supper')
  const { items } = await channelGroupService.getChannelGroups()
  expect(items.map(({ channels }) => channels.length)).toEqual([1, 1])
  expect(stored(lunch.id).deviceTemplate?.templateId).toBe(halves.id)
})

test('going back to one zone asks what becomes of the others, and “Cancel” leaves all as it was', async () => {
  const user = await open('channels.edit.playlist.settings.overview', { id: lunch.id })
  const layout = await screen.findByRole('combobox', { name: 'Screen layout' })
  const chooseFullScreen = async () => {
    await user.click(layout)
    await user.click(await screen.findByRole('option', { name: 'Full screen' }))
  }
  await chooseFullScreen()
  await user.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: 'Cancel' }))
  await waitFor(() => expect(layout).toHaveProperty('value', 'Two halves'))
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()
  await chooseFullScreen()
  await user.click(await screen.findByRole('button', { name: 'Keep only “Big”' }))
  await user.click(await saveButton())
  await expect.poll(() => stored(lunch.id).deviceTemplate).toBeUndefined()
})

test('a public link is switched off again without a reload, and a refused switch tells the truth', async () => {
  instance.data.locations.change(top.id, {
    properties: [{ key: 'channels.public.share', value: 'True' }],
  })
  const user = await open('channels.edit.playlist.settings.overview', { id: lunch.id })
  const control = await screen.findByRole('switch')
  await user.click(control)
  const link = await screen.findByRole<HTMLInputElement>('textbox', { name: 'Public link' })
  expect(link.value).toMatch(new RegExp(`/sharedchannel/${stored(lunch.id).publicKey}$`))

  const trouble = { request: 'DELETE /api/v3/publicchannel', effect: 'fails' } as const
  instance.network.troubles.push(trouble)
  await user.click(control)
  await expect
    .poll(() => toasts.map(({ message }) => message))
    .toEqual(['The public link is still on. Please try again.'])
  expect(control).toHaveProperty('checked', true)
  instance.network.troubles.length = 0
  await user.click(control)
  await expect.poll(() => stored(lunch.id).publicKey).toBeUndefined()
  expect(control).toHaveProperty('checked', false)
})
