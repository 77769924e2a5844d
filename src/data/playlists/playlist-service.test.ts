import { beforeEach, expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content, folder } from '~instance/library/content'
import { person } from '~instance/people/person'
import { contentIn, deviceTemplate, folderIn } from '~instance/playlists/playlist'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { playlistHelper } from './playlist-helper'
import { playlistService as playlists } from './playlist-service'

const { ApprovalAction, ChangeSetStatus, DeviceTemplateAction, Sorting, ZoneType } = RAZEnums

const lunch = channel({ name: 'Lunch', playlist: { sorting: Sorting.Custom } })
const house = 'house library'
const [soup, noodles, cake, coffee] = ['Soup', 'Noodles', 'Cake', 'Coffee'].map((name) =>
  content({ name, libraryId: house }),
) as [ReturnType<typeof content>, ReturnType<typeof content>, ReturnType<typeof content>, ReturnType<typeof content>]
const rosa = person({ firstName: 'Rosa', lastName: 'Quispe', rights: [`channels.channel.${lunch.id}.rw`] })
const piet = person({ firstName: 'Piet', lastName: 'Bakker', rights: [`channels.channel.${lunch.id}.rw`] })
const reader = person({ firstName: 'Ana', lastName: 'Reis' })

let instance: Awaited<ReturnType<typeof startInstance>>

beforeEach(async () => {
  instance = await startInstance({
    channels: [lunch],
    contents: [soup, noodles, cake, coffee],
    playlistSources: [soup, noodles, cake].map((one) => contentIn(lunch, one)),
    people: [rosa, piet, reader],
    as: maya,
  })
})

const list = async (isPending = false) => (await playlists.getPlaylistItems(lunch.id, isPending)).items
const names = async (isPending = false) => (await list(isPending)).map(({ name }) => name).join()
const idOf = async (name: string) => (await list(true)).find((item) => item.name === name)?.id ?? ''

test('an item moves to its place, and the others move along', async () => {
  expect(await names()).toBe('Soup,Noodles,Cake')
  await playlists.updatePlaylistItems(lunch.id, [{ id: await idOf('Cake'), position: 1 }])
  expect(await names()).toBe('Cake,Soup,Noodles')
  await playlists.updatePlaylistItems(lunch.id, [{ id: await idOf('Cake'), position: 99_999 }])
  expect((await list()).map(({ name, position }) => [name, position])).toEqual([
    ['Soup', 1],
    ['Noodles', 2],
    ['Cake', 3],
  ])
})

test('an order of one’s own begins with the one on show', async () => {
  await playlists.updatePlaylistChannelSorting({ id: lunch.id, sorting: Sorting.Name })
  expect(await names()).toBe('Cake,Noodles,Soup')
  await expect(
    playlists.updatePlaylistItems(lunch.id, [{ id: await idOf('Soup'), position: 1 }]),
  ).rejects.toMatchObject({ error: { status: 400 } })
  await playlists.updatePlaylistChannelSorting({ id: lunch.id, sorting: Sorting.Custom })
  expect(await names()).toBe('Cake,Noodles,Soup')
})

test('what several people change of one item stands side by side', async () => {
  const id = await idOf('Soup')
  await playlists.updatePlaylistItems(lunch.id, [{ id, playoutSchedule: { duration: 20 } }])
  await instance.signInAs(rosa)
  await playlists.updatePlaylistItems(lunch.id, [{ id, disabled: true }])
  await instance.signInAs(piet)
  await playlists.updatePlaylistItems(lunch.id, [{ id, position: 3 }])
  expect((await list())[2]).toMatchObject({ name: 'Soup', disabled: true, playoutSchedule: { duration: 20 } })

  await playlists.deletePlaylistItems(lunch.id, [{ id }])
  await expect(playlists.updatePlaylistItems(lunch.id, [{ id, disabled: false }])).rejects.toMatchObject({
    error: { status: 404 },
  })
  await instance.signInAs(reader)
  await expect(playlists.deletePlaylistItem(lunch.id, await idOf('Cake'))).rejects.toMatchObject({
    error: { status: 403 },
  })
})

test('two people who have read the same change how it plays, and both changes stand', async () => {
  const photos = folder({ name: 'Photos', libraryId: house })
  instance.data.folders.add(photos)
  instance.data.playlistSources.add(folderIn(lunch, photos, { playoutProperties: { duration: 12 } }))
  const { id, playoutSchedule: item } = (await list())[0]!
  const hours = [{ startTime: '08:00', endTime: '12:00', days: ['monday'] }]
  for (const after of [
    { ...item, duration: 33 },
    { ...item, aspectRatio: 'fill' },
    { ...item, schedule: { startDate: '2030-05-01T00:00:00' } },
    { ...item, schedule: { daypartings: hours } },
  ])
    await playlists.updateItemPlayout(lunch.id, id, { before: item, after })
  expect((await list())[0]?.playoutSchedule).toMatchObject({
    duration: 33,
    aspectRatio: 'fill',
    schedule: { startDate: '2030-05-01T00:00:00', daypartings: hours },
  })

  const readFolder = async () => (await playlists.getPlaylistSources(lunch.id)).items.find(({ folderId }) => folderId)!
  const before = await readFolder()
  const changeFolder = (changes: Partial<typeof before>) =>
    playlists.updatePlaylistSource(lunch.id, before.id, { before, after: { ...before, ...changes } })
  await changeFolder({ playoutProperties: { ...before.playoutProperties, transition: 'none' } })
  await changeFolder({ playoutProperties: { ...before.playoutProperties, duration: 20 } })
  await changeFolder({ filters: { ...before.filters!, maxItems: 3 } })
  await changeFolder({ filters: { ...before.filters!, tags: ['sea'] } })
  expect(await readFolder()).toMatchObject({
    filters: { maxItems: 3, tags: ['sea'] },
    playoutProperties: { duration: 20, transition: 'none' },
  })

  await playlists.updateDefaultPlayoutProperty(lunch.id, { before: undefined, after: { duration: -1 } })
  await playlists.updateDefaultPlayoutProperty(lunch.id, { before: undefined, after: { aspectRatio: 'fill' } })
  expect((await playlists.getPlaylistChannel(lunch.id))?.defaultPlayout?.duration).toBe(8)
  await playlists.updateDefaultPlayoutProperty(lunch.id, { before: undefined, after: { duration: 10 } })
  await playlists.updateDefaultPlayoutProperty(lunch.id, { before: undefined, after: { transition: 'none' } })
  expect((await playlists.getPlaylistChannel(lunch.id))?.defaultPlayout).toMatchObject({
    duration: 10,
    transition: 'none',
  })

  const { Add, Delete, Sort } = ApprovalAction
  const asked = { approvalRequired: true, operations: [Add, Delete] }
  await playlists.updateChannelApprovalSettings(lunch.id, { before: { ...asked, operations: [] }, after: asked })
  for (const operations of [[Add], [Add, Delete, Sort]])
    await playlists.updateChannelApprovalSettings(lunch.id, { before: asked, after: { ...asked, operations } })
  expect((await playlists.getChannelApprovalSettings(lunch.id))?.operations).toEqual([Add, Sort])
})

test('what an editor changes waits for a publisher, and the answer for the editor', async () => {
  const { Add, Disable } = ApprovalAction
  await playlists.updateChannelApprovalSettings(lunch.id, {
    before: { approvalRequired: false, operations: [] },
    after: { approvalRequired: true, operations: [Add, Disable] },
  })
  const soupId = await idOf('Soup')

  await instance.signInAs(rosa)
  await playlistHelper.addContentToPlaylist(lunch.id, [{ _dtoType: 'libraryContent', id: coffee.id, name: 'Coffee' }])
  expect(await playlists.updatePlaylistItems(lunch.id, [{ id: soupId, disabled: true }])).toEqual({
    approvalRequired: true,
  })
  // Nobody has to agree to this.
  const dearer = { id: soupId, playoutSchedule: { duration: 30 } }
  expect(await playlists.updatePlaylistItems(lunch.id, [dearer])).toEqual({ approvalRequired: false })
  expect([await names(), await names(true)]).toEqual(['Soup,Noodles,Cake', 'Soup,Noodles,Cake,Coffee'])
  expect((await list())[0]).toMatchObject({ disabled: false, playoutSchedule: { duration: 30 } })
  expect((await list(true))[0]).toMatchObject({
    disabled: true,
    changeSets: [{ status: 'Pending', action: 'Disable', createdBy: 'Rosa Quispe' }],
  })
  expect(await playlists.getPlaylistChannel(lunch.id)).toMatchObject({ totalItems: 3, pendingApprovals: 2 })
  const coffeeId = await idOf('Coffee')
  await expect(
    playlists.updatePlaylistItemApproval(lunch.id, coffeeId, { status: ChangeSetStatus.Approved }),
  ).rejects.toMatchObject({ error: { status: 403 } })

  await instance.signInAs(maya)
  const no = { status: ChangeSetStatus.Declined, comments: 'Too hot' }
  await playlists.updatePlaylistItemApproval(lunch.id, soupId, no)
  await expect(playlists.updatePlaylistItemApproval(lunch.id, soupId, no)).rejects.toMatchObject({
    error: { status: 409 },
  })
  const [change] = (await list(true))[3]?.changeSets ?? []
  await playlists.updateAllApprovals(lunch.id, [{ id: change?.id ?? '', status: ChangeSetStatus.Approved }])
  expect(await names()).toBe('Soup,Noodles,Cake,Coffee')

  // Colleagues neither see it away, nor can they.
  await instance.signInAs(piet)
  await expect(playlists.dismissPlaylistItemApproval(lunch.id, soupId)).rejects.toMatchObject({
    error: { status: 403 },
  })
  await instance.signInAs(rosa)
  expect((await list(true))[0]).toMatchObject({ disabled: false, changeSets: [{ comments: 'Too hot' }] })
  await playlists.dismissPlaylistItemApproval(lunch.id, soupId)
  expect((await list(true))[0]?.changeSets).toEqual([])
})

test('a folder brings what its filters let through, and a zone for one content keeps the newest', async () => {
  const picture = { zoneId: 'picture', name: 'Picture', type: ZoneType.Content }
  const side = { zoneId: 'side', name: 'Notices', type: ZoneType.Playlist, isDefault: true }
  const template = deviceTemplate({ name: 'Two', zones: [picture, side], layouts: [] })
  const photos = folder({ name: 'Photos', libraryId: house })
  const inFolder = [
    content({ name: 'Harbour', folderId: photos.id, tags: ['sea'] }),
    content({ name: 'Woods', folderId: photos.id }),
    content({ name: 'Tall ship', folderId: photos.id, tags: ['sea'], width: 2, height: 3 }),
  ]
  const entrance = channel({ name: 'Entrance', deviceTemplate: { ...template, templateId: template.id } })
  await startInstance({
    channels: [entrance],
    folders: [photos],
    contents: [soup, cake, ...inFolder],
    deviceTemplates: [template],
    playlistSources: [
      contentIn(entrance, soup, { zoneId: 'picture' }),
      folderIn(entrance, photos, { zoneId: 'side', filter: { tags: ['sea'] }, playoutProperties: { duration: 12 } }),
    ],
    as: maya,
  })
  const inZone = async (zoneIds: string) =>
    (await playlists.getPlaylistPreview(entrance.id, { filters: [{ key: 'zoneIds', value: zoneIds }] })).items
  expect(await inZone('side')).toMatchObject([
    { name: 'Harbour', position: 1, inheritedPlayoutProperties: { duration: 12, transition: 'fade' } },
    { name: 'Tall ship', position: 2 },
  ])
  const [source] = (await playlists.getPlaylistSources(entrance.id, { filters: [{ key: 'type', value: 'Folder' }] }))
    .items
  if (!source?.filters) throw new Error('There is no folder.')
  await playlists.updatePlaylistSource(entrance.id, source.id, {
    before: source,
    after: { ...source, filters: { ...source.filters, orientation: 2 } },
  })
  expect(await inZone('side')).toMatchObject([{ name: 'Tall ship' }])

  await playlistHelper.addContentToPlaylist(
    entrance.id,
    [{ _dtoType: 'libraryContent', id: cake.id, name: 'Cake' }],
    'picture',
  )
  expect(await inZone('picture')).toMatchObject([{ name: 'Cake' }])
  expect(await playlists.getPlaylistChannel(entrance.id)).toMatchObject({
    deviceTemplate: { zones: [{ totalItems: 1 }, { totalItems: 1, totalDuration: 12 }] },
  })

  expect(await playlists.getChannelsByTemplates([template.id])).toMatchObject({ items: [{ name: 'Entrance' }] })
  const deviceTemplateAction = DeviceTemplateAction.MergeFromDefaultZone
  await playlists.updateChannel({ id: entrance.id, deviceTemplateAction })
  expect(await playlists.getPlaylistChannel(entrance.id)).toMatchObject({ totalItems: 1 })
  await expect(playlists.disableTemplate('')).rejects.toBeUndefined()
})

test('rules of a template change wherever they are used, and go with it', async () => {
  const tagRules = [{ valueType: 'DeviceTag' as const, operator: 'equal' as const, values: ['kitchen'] }]
  const template = await playlists.createTagRuleTemplate({ name: 'Kitchens', tagRules })
  if (!template) throw new Error('There is no template.')
  const playoutTagRule = { tagRuleTemplateId: template.id, tagRules }
  await playlists.updatePlaylistItems(lunch.id, [{ id: await idOf('Soup'), playoutSchedule: { playoutTagRule } }])
  await playlists.updateTagRuleTemplate({ ...template, tagRules: [{ ...tagRules[0]!, values: ['canteen'] }] })
  expect((await list())[0]?.playoutSchedule.playoutTagRule).toMatchObject({
    tagRuleTemplateName: 'Kitchens',
    tagRules: [{ values: ['canteen'] }],
  })
  expect(await playlists.getTagRuleTemplatePlaylistItems(template.id)).toMatchObject({
    items: [{ name: 'Soup', channelName: 'Lunch' }],
  })
  await playlists.deleteTagRuleTemplate(template.id, true)
  expect((await list())[0]?.playoutSchedule.playoutTagRule).toBeFalsy()
})
