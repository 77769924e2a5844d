import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, folder, library as libraryOf } from '~instance/library/content'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { clmLibraryService as library } from './clm-library-service'
import type { LibraryEvent } from './library-events'
import { libraryService } from './library-service'
import type { LibraryTreeNode } from './library-tree'

const house = libraryOf({ name: 'House' })
const canteen = libraryOf({ name: 'canteen' })
const menus = folder({ name: 'Menus', libraryId: canteen.id })
const weeks = folder({ name: 'Weeks', libraryId: canteen.id, parentId: menus.id })
const week1 = folder({ name: 'Week 1', libraryId: canteen.id, parentId: weeks.id })
const grants = [{ targetId: jonas.id, targetType: 'User', permission: 'rw' }]
const shared = folder({ name: 'Noticeboards', libraryId: house.id, grants })
const soup = content({ name: 'Soup', libraryId: canteen.id, folderId: menus.id, tags: ['hot'] })
const lunch = channel({ name: 'Lunch' })

let instance: Awaited<ReturnType<typeof startInstance>>
const heard: LibraryEvent[] = []
library.subscribe((event) => void heard.push(event))
const states = () => heard.map(({ type, state }) => `${type.split('.')[1]} ${state}`)

beforeEach(async () => {
  const given = { libraries: [house, canteen], folders: [menus, weeks, week1, shared], contents: [soup] }
  instance = await startInstance({ ...given, channels: [lunch], people: [jonas], as: maya })
  heard.length = 0
})

const read = async (id = soup.id) => (await libraryService.getContent(id)) ?? expect.fail('gone')
async function find(id: string): Promise<LibraryTreeNode> {
  const node = (await library.getLibraryTree()).nodeLookup.get(id)
  if (!node) throw new Error('This folder isn’t in the tree.')
  return node
}
const namesOf = (nodes: readonly { name: string }[]) => nodes.map(({ name }) => name)

test('the tree has all libraries by name, with the way to each folder', async () => {
  const { libraries, nodeLookup } = await library.getLibraryTree()
  expect(namesOf(libraries)).toEqual(['canteen', 'House'])
  expect(namesOf(nodeLookup.get(week1.id)?._breadcrumbs ?? [])).toEqual(['canteen', 'Menus', 'Weeks', 'Week 1'])
  expect(library.isSubFolderOf(week1.id, menus.id, nodeLookup)).toBe(true)
  expect(library.isSubFolderOf(menus.id, menus.id, nodeLookup)).toBe(false)
  expect(library.isSubFolderOf('nothing', menus.id, nodeLookup)).toBe(false)

  await instance.signInAs(jonas)
  const [node] = (await library.getLibraryTree()).libraries
  expect(node).toMatchObject({ id: 'shared', folders: [{ name: 'Noticeboards', _sharedWithMe: true }] })
})

test('colleagues who rename and tag a content at the same time keep both changes', async () => {
  const asRead = await read()
  await library.updateContent(asRead, { name: 'Harvest soup' })
  await library.updateContents([asRead], { addedTags: ['autumn'], expiryDate: '2030-01-01T00:00:00Z' })
  await library.updateContents([asRead], { addedTags: ['soup'], removedTags: ['hot'] })
  expect(await read()).toMatchObject({
    name: 'Harvest soup',
    tags: ['autumn', 'soup'],
    expiryDate: '2030-01-01T00:00:00Z',
  })
  await library.updateContents([asRead], { expiryDate: null })
  expect((await read()).expiryDate).toBeUndefined()
  expect(states().slice(0, 2)).toEqual(['ContentUpdate start', 'ContentUpdate success'])
})

test('a refused name comes back in the server’s words', async () => {
  const parent = await find(menus.id)
  await expect(library.createFolder(parent, 'Soup/Stew')).rejects.toMatch(/^The name of a folder can’t have a “\/”/)
  await expect(library.renameFolder({ id: weeks.id, name: ' ' })).rejects.toBe('A name is needed.')
  expect(states()).toEqual(['FolderCreate error', 'FolderUpdate start', 'FolderUpdate error'])
  expect(await library.createFolder(parent, 'R&D')).toMatchObject({
    name: 'R&D',
    folders: [],
    _breadcrumbs: [{ name: 'canteen' }, { name: 'Menus' }, { name: 'R&D' }],
  })
})

test('a folder whose answer gets lost is there once, also after another try', async () => {
  const { troubles } = instance.network
  troubles.push({ request: 'POST /api/v3/libraries/folders', effect: 'is done, but its answer is lost' })
  const parent = await find(menus.id)
  expect(await library.createFolder(parent, 'Winter')).toMatchObject({ name: 'Winter' })
  // This time nobody can look for it either.
  troubles.push({ request: 'GET /api/v3/libraries/folders', effect: 'fails' })
  await expect(library.createFolder(parent, 'Spring')).rejects.toBeDefined()
  troubles.length = 0
  await library.createFolder(parent, 'Spring')
  expect(namesOf(instance.data.folders.all()).slice(-2)).toEqual(['Winter', 'Spring'])
})

test('contents and folders move together, and no folder into itself', async () => {
  const node = await find(weeks.id)
  const items = [await read(), await libraryService.getFolder(weeks.id)]
  await expect(library.moveItemsToFolder(await find(week1.id), items)).rejects.toMatch('into itself')
  await library.renameFolder({ id: weeks.id, name: 'All weeks' })
  await library.moveItemsToFolder(await find(canteen.id), items)
  expect(instance.data.folders.get(weeks.id)).toMatchObject({ name: 'All weeks', parentId: null })
  expect((await read()).folderId).toBeUndefined()
  expect(node.name).toBe('Weeks')
})

test('a folder goes with all in it, once somebody has said so', async () => {
  registerDialogs({ clmDeleteContentModal: async () => ({ default: () => null }) })
  const items = [await libraryService.getFolder(menus.id)]
  const dismissed = library.deleteContents(items)
  void openDialogs.at(-1)?.props.dismiss('cancel')
  expect(await dismissed).toBe(false)
  expect(heard).toEqual([])

  openDialogs.clear()
  const confirmed = library.deleteContents([...items])
  openDialogs.at(-1)?.props.close(undefined)
  expect(await confirmed).toBe(true)
  expect(namesOf(instance.data.folders.all())).toEqual(['Noticeboards'])
  expect(instance.data.contents.all()).toEqual([])
  expect(states()).toEqual(['ContentDelete start', 'ContentDelete success'])
})

test('what a colleague has deleted first doesn’t keep the rest from going', async () => {
  const [asRead, first, second] = [
    await read(),
    await libraryService.getFolder(week1.id),
    await libraryService.getFolder(weeks.id),
  ]
  await libraryService.deleteFolder(week1.id)
  await library.removeItems([asRead, first, second])
  expect(namesOf(instance.data.folders.all())).toEqual(['Menus', 'Noticeboards'])
  expect(instance.data.contents.all()).toEqual([])
})

test('a channel that plays a folder shows what is in it', async () => {
  await library.addContentsToChannels([lunch], [await libraryService.getFolder(menus.id)], { duration: 8 })
  expect((await libraryService.getContentChannels(soup.id)).items).toMatchObject([{ channelName: 'Lunch' }])
  expect(heard).toMatchObject([{ type: ConsoleEventEnums.Library.ContentPublish, item: [{ name: 'Menus' }] }])
})

test('menus offer only what the person may do', async () => {
  expect(Object.keys(library.getContextMenu('folder-r'))).toEqual(['folder_publish', 'folder_download'])
  expect(library.getContextMenu('folder-rw')).toHaveProperty('folder_share')
  expect(library.getContextMenu('shared-folder-rw')).not.toHaveProperty('folder_share')
  // There is no channel to which he could add something.
  await instance.signInAs(jonas)
  expect(Object.keys(library.getContextMenu('folder-r'))).toEqual(['folder_download'])
})
