import { screen, within } from '@testing-library/react'
import { type UserEvent, userEvent } from '@testing-library/user-event'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, library as libraryOf } from '~instance/library/content'
import { person } from '~instance/people/person'
import { contentIn } from '~instance/playlists/playlist'
import { clmLibraryService as library } from '~/data/library/clm-library-service'
import { contentEditorHelper } from '~/data/library/editing/content-editor-helper'
import { libraryService } from '~/data/library/library-service'
import { playlistHelper } from '~/data/playlists/playlist-helper'
import { playlistService } from '~/data/playlists/playlist-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { registerRoutes, router } from '~/platform/router/router'
import { closeDialogs } from '~/testing/close-dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'

const { Dynamic_Media } = RAZEnums.ContentType
const house = libraryOf({ name: 'House' })
const terrace = content({
  name: 'Terrace',
  libraryId: house.id,
  tags: ['summer'],
  description: 'Open at noon',
  article: '<p>Open at noon</p><p>Bring a hat</p>',
})
const camera = content({
  name: 'Harbour camera',
  type: Dynamic_Media,
  libraryId: house.id,
  dynamicContentUrl: 'https://cameras.example/harbour.jpg',
  updateFrequencyDuration: '00:01:30',
  isAuthenticationRequired: true,
  userName: 'pellandry',
  password: 'low tide',
})
const lobby = channel({ name: 'Lobby' })
const emre = person({ firstName: 'Emre', lastName: 'Yıldız' })

let instance: Awaited<ReturnType<typeof startInstance>>
let user: UserEvent

beforeAll(() => registerDialogs({ clmContentEditor: () => import('./content-editor-dialog') }))
beforeEach(async () => {
  pretendDesk()
  openDialogs.clear()
  user = userEvent.setup()
  instance = await startInstance({
    libraries: [house],
    contents: [terrace, camera],
    channels: [lobby],
    playlistSources: [contentIn(lobby, terrace)],
    people: [{ ...jonas, rights: [`libraries.library.${house.id}.r`] }, emre],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
})

/** A tab with changes says so. */
const open = async (name: string) => user.click(await screen.findByRole('tab', { name: new RegExp(`^${name}`) }))
const save = () => user.click(screen.getByRole('button', { name: 'Save' }))
const stored = ({ id }: { id: string }) => instance.data.contents.get(id)

test('one person tags a content while another writes its article, and both changes stand', async () => {
  const answer = library.openContentEditor({ content: { id: terrace.id } })
  await open('Article')
  const caption = await screen.findByRole('textbox', { name: 'Caption' })
  // It only says how the article begins, and so follows it.
  expect(caption).toHaveProperty('value', '')
  await user.type(caption, 'Sun from noon')

  instance.data.contents.change(terrace.id, { tags: ['summer', 'roof'] })
  await open('Info')
  await user.type(await screen.findByRole('combobox', { name: 'Tags' }), 'lunch{Enter}')
  await open('Article')
  expect(await screen.findByRole('textbox', { name: 'Caption' })).toHaveProperty('value', 'Sun from noon')
  await save()

  expect(await answer).toMatchObject({ content: [{ id: terrace.id }] })
  expect(stored(terrace)).toMatchObject({
    tags: ['summer', 'roof', 'lunch'],
    description: 'Sun from noon',
    article: terrace.article,
  })
})

test('what didn’t load says so, stays as it is stored, and loads at another try', async () => {
  instance.network.troubles.push({ request: '/article', effect: 'fails' })
  void library.openContentEditor({ content: { id: terrace.id } })
  await open('Article')
  await screen.findByText(/The article didn’t load/)
  await open('Info')
  await screen.findByRole('combobox', { name: 'Tags' })

  instance.network.troubles.length = 0
  await open('Article')
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByText('Bring a hat')
  expect(stored(terrace).article).toBe(terrace.article)
})

test.each([
  [404, ''],
  [200, 'null'],
])('after an answer %i “%s” somebody writes the first article', async (status, body) => {
  const ask = globalThis.fetch
  globalThis.fetch = async (input, init) =>
    new Request(input, init).url.includes('/article') ? new Response(body, { status }) : ask(input, init)
  void library.openContentEditor({ content: { id: terrace.id } })
  await open('Article')
  await screen.findByRole('textbox', { name: 'Article' })
})

test('a name that was saved in the title is the name everywhere, also after undoing', async () => {
  const answer = library.openContentEditor({ content: { id: terrace.id } })
  await open('Info')
  const [title, field] = await screen.findAllByRole('textbox', { name: 'Name' })
  await user.clear(title!)
  await user.type(title!, 'Roof{Enter}')
  await expect.poll(() => stored(terrace).name).toBe('Roof')
  expect(field).toHaveProperty('value', 'Roof')

  await user.type(field!, ' garden')
  await user.click(screen.getByRole('button', { name: 'Undo changes' }))
  expect(title).toHaveProperty('value', 'Roof')
  await user.click(screen.getByRole('button', { name: 'Close' }))
  expect(await answer).toMatchObject({ content: [{ name: 'Roof' }] })
})

test('a login that nobody touched survives a change of the interval', async () => {
  void library.openContentEditor({ content: { id: camera.id } })
  const seconds = await screen.findByRole('textbox', { name: /seconds/i })
  await user.clear(seconds)
  await user.type(seconds, '45')
  await save()
  await expect.poll(() => stored(camera).updateFrequencyDuration).toBe('00:01:45')
  expect(stored(camera)).toMatchObject({ userName: 'pellandry', password: 'low tide' })
})

test('a new page is named after its host, and gets another try when its channel refuses it', async () => {
  instance.network.troubles.push({ request: `/${lobby.id}/sources`, effect: 'fails' })
  const answer = library.openContentEditor({
    content: { id: 'create-web', type: 'web', _isCreate: true },
    channel: { id: lobby.id, name: lobby.name, type: RAZEnums.ChannelType.Playlist },
  })
  await user.type(await screen.findByRole('textbox', { name: /Address/ }), 'https://anna:secret@tides.example/today')
  await save()
  await screen.findByText(/the channel Lobby didn’t take it/)

  instance.network.troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  expect(await answer).toMatchObject({ content: [{ name: 'tides.example' }] })
  const pages = instance.data.contents.all().filter(({ name }) => name === 'tides.example')
  expect(pages).toHaveLength(1)
  const { items } = await playlistService.getPlaylistItems(lobby.id)
  expect(items.map(({ name }) => name)).toEqual(['Terrace', 'tides.example'])
})

test.each([
  ['may only read', jonas],
  ['has no right to its library', emre],
])('whoever %s sees what a content is, and can change nothing', async (_, person) => {
  await instance.signInAs(person)
  void library.openContentEditor({ content: { id: terrace.id } })
  await screen.findByText('Location')
  expect(screen.getAllByRole('tab').map(({ textContent }) => textContent)).toEqual(['Info', 'Preview'])
  const dialog = within(screen.getByRole('dialog'))
  expect(dialog.queryByRole('button', { name: 'Save' })).toBeNull()
  await expect(libraryService.updateContent({ id: terrace.id, name: 'Mine' })).rejects.toMatchObject({
    error: { status: 403 },
  })
})

test('whoever opens a content that a colleague has deleted is told so', async () => {
  void library.openContentEditor({ content: { id: 'deleted' } })
  await screen.findByText('This content isn’t here anymore')
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull()
  await closeDialogs()

  void library.openContentEditor({ content: { id: terrace.id } })
  await open('Info')
  await user.type((await screen.findAllByRole('textbox', { name: 'Name' }))[1]!, ' garden')
  instance.data.contents.remove(terrace.id)
  await save()
  await screen.findByText(/somebody has deleted the content/)
  expect(screen.queryByRole('button', { name: /^(Try again|Save)$/ })).toBeNull()
})

test('the tap on a channel leads there, also after somebody has given up their changes', async () => {
  registerRoutes([
    { name: 'channels' },
    { name: 'channels.edit' },
    { name: 'channels.edit.playlist', url: '/playlist/{id}', component: async () => ({ default: () => null }) },
  ])
  void library.openContentEditor({ content: { id: terrace.id } })
  await open('Info')
  await user.type((await screen.findAllByRole('textbox', { name: 'Name' }))[1]!, ' garden')
  await open('Channels')
  await user.click(await screen.findByRole('button', { name: /Lobby/ }))
  await user.click(await screen.findByRole('button', { name: 'OK' }))
  await expect.poll(() => router.globals.params.id).toBe(lobby.id)
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('another start date leaves the rest of an item’s playout as it is', async () => {
  const read = async () => {
    const [item] = (await playlistService.getPlaylistItems(lobby.id)).items
    return item!
  }
  const daypartings = [{ startTime: '08:00', endTime: '12:00', days: ['monday'] }]
  const { id } = await read()
  await playlistService.updatePlaylistItems(lobby.id, [{ id, playoutSchedule: { schedule: { daypartings } } }])

  const playlistItem = {
    id,
    playoutProperties: playlistHelper.convertItemPlayoutProperties((await read()).playoutSchedule),
  }
  const { schedule } = playlistItem.playoutProperties
  await contentEditorHelper.savePlayoutProperties(
    { id: lobby.id, type: RAZEnums.ChannelType.Playlist, playlistItem },
    { schedule: { ...schedule, startDate: '2030-05-01T00:00:00' } },
  )
  expect((await read()).playoutSchedule).toMatchObject({
    schedule: { startDate: '2030-05-01T00:00:00', daypartings },
    duration: null,
  })
})
