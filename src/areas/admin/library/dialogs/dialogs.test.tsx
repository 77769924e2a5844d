import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { content, folder, library as libraryOf } from '~instance/library/content'
import { downloadService } from '~/data/downloads/download-service'
import { clmLibraryService as library } from '~/data/library/clm-library-service'
import { libraryService } from '~/data/library/library-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import DialogHost from '~/kit/overlays/dialog-host'
import PaneHost from '~/kit/overlays/pane-host'
import { openPanes } from '~/platform/panes'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'

const house = libraryOf({ name: 'House' })
const brand = folder({ name: 'R&D: plans', libraryId: house.id })
const empty = folder({
  name: 'Empty',
  libraryId: house.id,
  grants: [
    { targetId: jonas.id, targetType: 'User', permission: 'r' },
    { targetId: hannah.id, targetType: 'User', permission: 'rw' },
  ],
})
const picture = (name: string, tags: string[], expiryDate?: string) =>
  content({ name, tags, expiryDate, libraryId: house.id, folderId: brand.id, picture: 'lake.svg' })
const soup = picture('Soup', ['hot', 'menu'], '2030-01-05T12:00:00Z')
const salad = picture('Salad', ['cold', 'menu'])

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  pretendDesk()
  const given = { libraries: [house], folders: [brand, empty], contents: [soup, salad], people: [jonas, hannah] }
  instance = await startInstance({ ...given, as: maya })
  openPanes.clear()
  drawWithTexts(
    <>
      <DialogHost />
      <PaneHost />
    </>,
  )
})

const read = async ({ id }: { id: string }) => (await libraryService.getContent(id)) ?? expect.fail('gone')

test('a folder arrives as an archive that is named after it, and an empty one says why it doesn’t', async () => {
  const saved = vi.fn<(name: string) => void>()
  document.addEventListener('click', (event) => {
    event.preventDefault()
    if (event.target instanceof HTMLAnchorElement) saved(event.target.download)
  })
  downloadService.downloadContents([await libraryService.getFolder(brand.id)], brand.name)
  await expect.poll(() => saved.mock.lastCall?.[0]).toBe('R&D_ plans.zip')
  expect(openPanes).toHaveLength(0)

  const user = userEvent.setup()
  downloadService.downloadContents([await libraryService.getFolder(empty.id)])
  await screen.findByText('You can not download a folder that has no files')
  instance.data.contents.add({ ...soup, id: 'late', folderId: empty.id })
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await expect.poll(() => saved.mock.lastCall?.[0]).toBe('Archive.zip')
})

test('a download that is closed leaves no workspace behind', async () => {
  const user = userEvent.setup()
  instance.network.troubles.push({ request: 'ziptasks/', effect: 'fails' })
  downloadService.downloadContents([await read(soup)])
  await screen.findByText('Packing the files')
  expect(instance.data.workspaces.all()).toHaveLength(1)
  await user.click(screen.getByRole('button', { name: 'Close' }))
  await expect.poll(() => instance.data.workspaces.all()).toHaveLength(0)
  expect(openPanes).toHaveLength(0)
})

test('copies that failed are named and can be tried again', async () => {
  const user = userEvent.setup()
  const heard = vi.fn<(event: { type: string; items?: readonly unknown[] }) => void>()
  library.subscribe(heard)
  const { troubles } = instance.network
  troubles.push({ request: 'POST /api/v3/libraries/contents', effect: 'fails' })
  library.copyContents([await read(soup), await read(salad)], empty.id, house.id)
  await screen.findByText('Not copied: 2 of 2')
  troubles.length = 0
  await user.click(screen.getByRole('button', { name: 'Try again' }))
  await expect.poll(() => openPanes.length).toBe(0)
  const copies = instance.data.contents.all().filter(({ folderId }) => folderId === empty.id)
  expect(copies.map(({ name }) => name)).toEqual(['Soup', 'Salad'])
  expect(heard.mock.calls.map(([{ items }]) => items)).toMatchObject([[{ name: 'Soup' }], [{ name: 'Salad' }]])
})

test('copies whose answers get lost are there once', async () => {
  const request = 'POST /api/v3/libraries/contents'
  instance.network.troubles.push({ request, effect: 'is done, but its answer is lost' })
  library.copyContents([await read(soup), await read(salad)], empty.id, house.id)
  await expect.poll(() => instance.data.contents.all().length).toBe(4)
  await expect.poll(() => openPanes.length).toBe(0)
  expect(instance.data.contents.all()).toHaveLength(4)
})

test('sharing sends only what was changed', async () => {
  const user = userEvent.setup()
  library.openShareFolderModal(await libraryService.getFolder(empty.id))
  await user.click(await screen.findByRole('button', { name: new RegExp(`What ${jonas.displayName} can do`) }))
  await user.click(await screen.findByRole('option', { name: 'can edit' }))
  await user.click(screen.getByRole('button', { name: `Don’t share with ${hannah.displayName}` }))
  vi.spyOn(modalHelper, 'openUserPicker').mockImplementationOnce(async ({ selectedItems }) => {
    selectedItems.push({ id: 'g', name: 'Kitchen', resourceType: 3 })
  })
  await user.click(screen.getByRole('button', { name: 'Add people or groups' }))
  await screen.findByText('Kitchen')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await expect
    .poll(() => instance.data.folders.get(empty.id).grants)
    .toEqual([
      { targetId: jonas.id, targetType: 'User', permission: 'rw' },
      { targetId: 'g', targetType: 'UserGroup', permission: 'r' },
    ])
})

test('several contents keep the tags and the days that nobody has touched', async () => {
  const user = userEvent.setup()
  library.openContentTagsExpiryModal([await read(soup), await read(salad)])
  await user.click(await screen.findByRole('button', { name: 'Remove hot' }))
  await user.type(screen.getByRole('combobox'), 'new{Enter}')
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await expect.poll(async () => (await read(salad)).tags).toEqual(['cold', 'menu', 'new'])
  expect(await read(soup)).toMatchObject({ tags: ['menu', 'new'], expiryDate: soup.expiryDate })
})

test('deleting says what goes, and waits for a yes', async () => {
  const user = userEvent.setup()
  void library.deleteContents([await read(soup), await libraryService.getFolder(empty.id)])
  await screen.findByText('You are about to delete the following 2 items:')
  await user.click(screen.getByRole('button', { name: 'Cancel' }))
  const deleting = library.deleteContents([await read(soup)])
  await screen.findByText('You are about to delete the following item:')
  await user.click(screen.getByRole('button', { name: 'Delete' }))
  expect(await deleting).toBe(true)
  expect(instance.data.contents.find(soup.id)).toBeUndefined()
  expect(instance.data.folders.find(empty.id)).toBeDefined()
})
