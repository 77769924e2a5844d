import { screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, folder, library as libraryOf } from '~instance/library/content'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { clmLibraryService as library } from '~/data/library/clm-library-service'
import type { Folder } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import { findPickerTabs } from './content-beginning'

const house = libraryOf({ name: 'House' })
const menus = folder({ name: 'Menus', libraryId: house.id })
const weeks = folder({ name: 'Weeks', libraryId: house.id, parentId: menus.id })
const picture = (name: string, folderId?: string) =>
  content({ name, libraryId: house.id, folderId, picture: 'lake.svg' })
const contents = [
  picture('Soup', menus.id),
  picture('Salad', weeks.id),
  picture('Bread'),
  content({ name: 'Broth', type: 'Video', libraryId: house.id }),
]
const lunch = channel({ name: 'Lunch' })

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(600)
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
  instance = await startInstance({
    libraries: [house],
    folders: [menus, weeks],
    contents,
    channels: [lunch],
    people: [jonas],
    as: maya,
  })
  drawWithTexts(<DialogHost />)
})

const card = (name: string) => screen.findByRole('row', { name })
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }))

test('ticks stay through searching, and reach the opener’s list only when they are added', async () => {
  const user = userEvent.setup()
  const kept = { id: 'kept' }
  const selectedContents: { id: string | number; name?: string }[] = [kept]
  for (const way of ['Cancel', 'Add']) {
    const picking = modalHelper.openContentPicker({ selectedContents }).then(
      () => 'added',
      () => 'cancelled',
    )
    await user.click(await card('Bread'))
    await user.type(screen.getByRole('searchbox'), 'soup{Enter}')
    await user.click(await card('Soup'))
    await screen.findByText('2 content items selected')
    expect(selectedContents).toEqual([kept])
    await press(way)
    if (way === 'Cancel') await press('Leave without saving')
    expect(await picking).toBe(way === 'Add' ? 'added' : 'cancelled')
  }
  expect(selectedContents).toMatchObject([kept, { name: 'Bread', playoutProperties: {} }, { name: 'Soup' }])
})

test('a picture that is there before the search begins can be chosen', async () => {
  const user = userEvent.setup()
  const selectedContents: { id: string | number }[] = []
  const picking = modalHelper.openContentPicker({ selectedContents })
  const bread = await card('Bread')
  await user.type(screen.getByRole('searchbox'), 'soup')
  await user.click(bread)
  await screen.findByText('1 content item selected')
  await card('Soup')
  await press('Add')
  await picking
  expect(selectedContents).toMatchObject([{ name: 'Bread' }])
})

test('a folder goes in place of what lies in it', async () => {
  const user = userEvent.setup()
  const salad = await libraryService.getContent(contents[1]!.id)
  const selectedContents: { id: string | number }[] = [salad!]
  const picking = modalHelper.openContentPicker({ selectedContents })
  await screen.findByText('1 content item selected')
  expect(screen.getByRole('button', { name: 'Add' })).toHaveProperty('disabled', true)
  const tree = within(await screen.findByRole('tree'))
  // What was added last lies in many places, so nothing new can go there.
  await user.click(tree.getByRole('treeitem', { name: 'Recent' }))
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Add files' })).toBeNull())
  await user.click(tree.getByRole('treeitem', { name: 'House' }))
  await screen.findByRole('button', { name: 'Add files' })
  await user.click(tree.getByRole('checkbox', { name: /Menus/ }))
  await screen.findByText('1 folder selected')
  await press('Add')
  await picking
  expect(selectedContents).toMatchObject([{ name: 'Menus', filters: {} }])
})

test('where one thing is wanted, another choice takes its place', async () => {
  const user = userEvent.setup()
  const selectedContents: { id: string | number }[] = []
  const picking = modalHelper.openContentPicker({ selectedContents, options: { singleSelect: true } })
  await user.click(await card('Bread'))
  await user.click(await card('Broth'))
  await press('Add')
  await picking
  expect(selectedContents).toMatchObject([{ name: 'Broth' }])
})

test('no more can be chosen than the opener takes, and only what fits', async () => {
  const user = userEvent.setup()
  const choosing = library.openCreateBrowseModal({
    options: { showBrowse: true, contentTypes: ['image'], maxSelection: 1 },
  })
  await user.click(await card('Broth'))
  await user.click(await card('Bread'))
  await screen.findByText('1 content item selected (max selection)')
  await user.click(await card('Soup'))
  await press('Add')
  expect(await choosing).toMatchObject({ content: [{ name: 'Bread' }] })
})

test('what is chosen for a channel is there when the dialog closes, which stays when it fails', async () => {
  const user = userEvent.setup()
  const { troubles } = instance.network
  troubles.push({ request: 'channelplaylist', effect: 'fails' })
  const adding = library.openCreateBrowseModal({
    channel: { id: lunch.id },
    options: { addToChannel: true, showTemplates: false },
  })
  await user.click(await card('Bread'))
  await press('Add')
  await waitFor(() => expect(troubles[0]?.times).toBeGreaterThan(0))
  troubles.length = 0
  await press('Add')
  expect(await adding).toBeDefined()
  const channels = await libraryService.getContentChannels(contents[2]!.id)
  expect(channels.items.map(({ channelName }) => channelName)).toEqual(['Lunch'])
})

test('a library that is chosen after a folder leaves nothing of that behind', async () => {
  const record: Partial<Folder> & { note: string } = { note: 'mine' }
  for (const name of ['Menus', 'House']) {
    const picking = modalService.openCustom({
      component: 'clmFolderPickerModal',
      resolve: { model: { folder: record } },
    })
    await userEvent.click(await screen.findByRole('treeitem', { name }))
    await press('Apply')
    await picking
    expect(record).toMatchObject({ name, note: 'mine' })
  }
  expect(record).not.toHaveProperty('folderId')
})

test('one side of the dialog alone leaves out the other, and only publishers can make something', async () => {
  const sidesOf = (options: Parameters<typeof findPickerTabs>[0]) => findPickerTabs(options).map(({ value }) => value)
  expect(sidesOf({})).toEqual(['templates', 'browse'])
  expect([sidesOf({ showTemplates: true }), sidesOf({ showBrowse: false })]).toEqual([['templates'], ['templates']])
  expect([sidesOf({ showTemplates: false }), sidesOf({ showBrowse: true })]).toEqual([['browse'], ['browse']])
  await instance.signInAs(jonas)
  expect(sidesOf({})).toEqual(['browse'])
})
