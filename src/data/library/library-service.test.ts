import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { contentIn } from '~instance/playlists/playlist'
import { content, folder, library as storedLibrary } from '~instance/library/content'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { serviceUtils } from '~/platform/requests/service-utils'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { libraryService as library } from './library-service'

const houseLibrary = storedLibrary({ name: 'House' })
const house = houseLibrary.id
const canteen = storedLibrary({ name: 'Canteen' })
const noticeboards = folder({ name: 'Noticeboards', libraryId: house })
const weeks = Array.from({ length: 250 }, (_, index) =>
  folder({
    name: `Week ${index + 1}`,
    libraryId: house,
    parentId: noticeboards.id,
    updatedAt: new Date(Date.UTC(2026, 0, 1, 0, 0, index)).toISOString(),
  }),
)
const lunch = channel({ name: 'Lunch' })
const contents = [
  content({ name: 'Roof terrace', libraryId: house }),
  content({ name: 'Sunny day', libraryId: house, folderId: weeks[0]?.id }),
  content({ name: 'Rainy day', libraryId: house, folderId: weeks[249]?.id }),
  content({
    name: 'Lunch menu',
    type: 'Card',
    fileName: 'lunch-menu.html',
    libraryId: canteen.id,
  }),
]

let instance: Awaited<ReturnType<typeof startInstance>>

beforeEach(async () => {
  instance = await startInstance({
    libraries: [houseLibrary, canteen],
    folders: [noticeboards, ...weeks],
    contents,
    channels: [lunch],
    playlistSources: contents.filter(({ name }) => name === 'Lunch menu').map((menu) => contentIn(lunch, menu)),
    people: [jonas],
    as: maya,
  })
})

const find = (name: string) => contents.find((one) => one.name === name)?.id ?? ''
const names = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name)

test('reads libraries, and what lies in their folders at any depth', async () => {
  expect(await library.getDefaultContentFolder()).toMatchObject({ id: house })
  expect(await library.getLibraries()).toMatchObject({
    items: [{ _dtoType: 'libraryLibrary', libraryId: house, folders: [] }, { name: 'Canteen' }],
    hasMoreResults: false,
  })
  const [noticeboards] = (await library.getLibraryFolders(house, { keywords: 'notice' })).items
  const id = noticeboards?.id ?? ''
  const inAll = { limit: 100, filters: [{ key: 'isincludesubfolders', value: true }] }
  expect(await library.getSubfolders(id, inAll)).toMatchObject({ size: 250, items: { length: 100 } })
  const contents = { filters: [...inAll.filters, { key: 'folderid', value: id }] }
  expect(names(await library.getContents(contents, house))).toHaveLength(2)
  expect(names(await library.getContents({ filters: contents.filters.slice(1) }, house))).toEqual([])
})

test('makes, moves and removes folders and contents', async () => {
  const top = await library.createFolder({ libraryGuid: house, name: 'Signs', parentId: null })
  const inner = await library.createFolder({ libraryGuid: house, name: 'Doors', parentId: top.id })
  expect(await library.getFolderPath({ filters: [{ key: 'folderId', value: inner.id }] })).toEqual({
    path: '/Signs/Doors',
  })
  const copy = await library.copyContent(find('Roof terrace'), inner.id, house)
  await library.moveContents(canteen.id, RAZEnums.Guid.Empty, [copy.id])
  expect(names(await library.getContents({}, canteen.id))).toContain('Roof terrace')
  expect(await library.deleteContents([copy.id])).toBe(true)
  expect(await library.deleteFolders([top.id, inner.id])).toBe(true)
  await expect(library.getFolder(top.id)).rejects.toMatchObject({ error: { status: 404 } })

  await instance.signInAs(jonas)
  await expect(library.createFolder({ libraryGuid: house, name: 'Mine', parentId: null })).rejects.toMatchObject({
    error: { status: 403 },
  })
})

test('a shared folder reaches people with all below, by the rights that they were given', async () => {
  const inside = { folderId: weeks[0]?.id, libraryId: house }
  const share = (permission: string) =>
    library.upsertSharedFolderPermissions(noticeboards.id, [{ targetId: jonas.id, targetType: 'User', permission }])
  await share('r')
  expect((await library.getSharedFolderPermissions(noticeboards.id)).items).toMatchObject([
    { permission: 'r', user: { _dtoType: 'userUser', name: 'Jonas Lindqvist' } },
  ])
  expect((await library.getSharedFolders()).items).toEqual([])

  await instance.signInAs(jonas)
  expect((await library.getSharedFolders()).items).toMatchObject([{ name: 'Noticeboards', isSharedWithMe: true }])
  expect(names(await library.getSharedContents())).toEqual(['Sunny day', 'Rainy day'])
  expect((await library.getLibraries()).items).toEqual([])
  const rename = () => library.updateContent({ id: find('Sunny day'), name: 'Sunny days' })
  await expect(rename()).rejects.toMatchObject({ error: { status: 403 } })

  await instance.signInAs(maya)
  await share('rw')
  await instance.signInAs(jonas)
  await rename()
  expect(await library.getContent(find('Sunny day'))).toMatchObject({ ...inside, name: 'Sunny days', permission: 'rw' })
  await expect(share('rw')).rejects.toMatchObject({ error: { status: 403 } })
  await expect(library.getContent(find('Roof terrace'))).rejects.toMatchObject({ error: { status: 404 } })
})

test('lists of folders go on behind the last one, and have only the top unless asked', async () => {
  expect(names(await library.getLibraryFolders(house))).toEqual(['Noticeboards'])
  const criteria = { maxResults: 100, sortBy: 'updatedAt', filters: [{ key: 'isincludesubfolders', value: true }] }
  const all = await serviceUtils.getAllItemsCursorOrPaged(library.getLibraryFolders, house, criteria)
  expect(new Set(all.items.map(({ id }) => id)).size).toBe(251)
  expect(all.items).toHaveLength(251)
})

test('says which channels show a content, and what viewers need of it', async () => {
  const menu = find('Lunch menu')
  expect((await library.getContentChannels(menu)).items).toMatchObject([{ channelName: 'Lunch' }])
  const [allocation] = (
    await library.getContentChannels(menu, { filters: [{ key: 'includesourceobject', value: true }] })
  ).items
  expect(allocation?.channel).toMatchObject({ _dtoType: 'channelChannel', name: 'Lunch' })
  expect((await library.getContentAllocations(allocation?.channelId ?? '')).items).toMatchObject([{ contentId: menu }])
  expect(await library.getContentPreview(menu)).toMatchObject({
    type: 'card',
    contentUrl: expect.stringMatching(/\.html$/),
  })
  await expect(library.getContentPreview('nothing')).rejects.toThrow()
})

test('takes a file from an address', async () => {
  const id = await library.uploadContentViaUrl('images/logo.png')
  expect(await library.getContent(id)).toMatchObject({ name: 'logo.png', baseFile: 'logo.png' })
})

test('uploads go to a folder, or to the top of a library', () => {
  const { origin } = window.location
  expect(library.getUploadTarget('a b')).toBe(`${origin}/library/api/v1/libraries/a%20b/upload?type=guid`)
  expect(library.getUploadTarget(undefined, '7')).toBe(
    `${origin}/library/api/v1/libraries/-1/upload?type=guid&libraryid=7`,
  )
})
