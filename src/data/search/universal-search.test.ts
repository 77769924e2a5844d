import { expect, test, vi } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { streamOf } from '~instance/core/message-stream'
import { newRecord } from '~instance/core/table'
import { community, topic } from '~instance/feeds/feed'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { setLanguage } from '~/platform/texts/texts'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import type { StreamMessage } from '~/platform/streams/stream-message'
import { browseSearchService } from './browse-search-service'
import { universalSearchMapper } from './universal-search-mapper'
import { universalSearchService } from './universal-search-service'

const daniel = person({ firstName: 'Daniel', lastName: 'Hughes' })
const research = topic({ name: 'R&D' })
const desk = place({ name: 'Desk 2.14', locationId: '', type: 'Space', subType: 'Desk' })
const organisation: Organisation = {
  feeds: [community({ name: 'Harbour runners', memberIds: [jonas.id] }), research],
  posts: [
    post({ title: 'R&D: a glaze without lead', postType: 'Story', feedIds: [research.id] }),
    post({ title: 'The big kiln opens' }),
    post({ title: 'The kiln is warm' }),
  ],
  places: [desk],
  people: [maya, daniel],
}

test('everything is found by its name, also when that means something in an address', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { hits } = await universalSearchService.globalSearch('R&D', { types: ['topic', 'story'] })
  expect(hits.map(({ type, name }) => `${type} ${name}`)).toEqual(['topic R&D', 'story R&D: a glaze without lead'])
  expect(hits[0]).toMatchObject({
    feedType: 'Topic',
    updatedAt: expect.any(Date),
    highlights: { name: ['<em>R&D</em>'] },
  })
  expect((await universalSearchService.globalSearch('big ki')).suggestions).toEqual(['big kiln'])

  const page = await universalSearchService.globalSearch('', { limit: 2 })
  const next = await universalSearchService.globalSearch('', { limit: 2, nextCursor: page.nextCursor })
  expect([page.hits.length, next.hits.length, page.hasMore]).toEqual([2, 2, true])
  expect(next.hits.map(({ id }) => id)).not.toContain(page.hits[0]?.id)
})

test('a streamed search tells of its parts until it is ended', async () => {
  const { data } = await startInstance({ ...organisation, as: jonas })
  streamOf(data).listeners.add(({ message }) => messageStreamingService.dispatchMessage(message))
  const kinds: unknown[] = []
  const next = ({ kind }: StreamMessage) => kinds.push(kind)
  const complete = vi.fn()
  await universalSearchService.globalSearchStream('kiln', { next, complete })
  await vi.waitFor(() => expect(complete).toHaveBeenCalledOnce())
  expect(kinds).toEqual(['Suggestions', 'EngineResult'])

  const unwanted = vi.fn()
  const search = universalSearchService.globalSearchStream('kiln', { next: unwanted, complete: unwanted })
  search.cancel()
  const end = await universalSearchService.globalSearchStream('kiln', { next: unwanted, complete: unwanted })
  end()
  const ended = () => streamOf(data).sent.filter(({ message }) => message.status === 'Completed')
  await vi.waitFor(() => expect(ended()).toHaveLength(3))
  expect(unwanted).not.toHaveBeenCalled()
})

test('what somebody looked for and opened is remembered until they take it back', async () => {
  const { signInAs } = await startInstance({ ...organisation, as: jonas })
  const [hit] = (await universalSearchService.globalSearch('R&D')).hits
  const { recentQueries, recentResults } = await universalSearchService.addRecentResults(
    [{ query: 'ladder' }],
    hit && [hit],
  )
  expect(recentQueries.map(({ query }) => query)).toEqual(['ladder'])
  expect(recentResults).toEqual([expect.objectContaining({ name: 'R&D', title: 'R&D' })])

  await universalSearchService.deleteRecentSearchResult(hit?.id ?? '')
  await universalSearchService.deleteRecentSearchQuery(recentQueries[0]?.id ?? '')
  expect(await universalSearchService.getRecentResults()).toEqual({ recentQueries: [], recentResults: [] })

  // Not all servers send an empty list to whoever has never searched.
  vi.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({}))
  expect(await universalSearchService.getRecentResults()).toEqual({ recentQueries: [] })

  for (const keyword of ['a', 'b', 'c', 'd', 'e', '', 'b', 'f']) browseSearchService.saveRecentSearch(keyword)
  expect(browseSearchService.getUserRecentSearchHistory()).toEqual(['f', 'b', 'e', 'd', 'c'])
  await signInAs(maya)
  expect(browseSearchService.getUserRecentSearchHistory()).toEqual([])
})

test('a word offers what people may start', async () => {
  const { signInAs } = await startInstance({ ...organisation, as: jonas })
  const offered = async (keywords: string, types?: string[]) => {
    const { items } = await universalSearchService.getItemsByTypes({ keywords, types })
    return items[0]?.type === 'QuickAction' ? items[0].items.map(({ id }) => id) : []
  }
  expect(await offered('event')).toEqual(['createEventPost'])
  expect(await offered('New  thing')).toEqual(['createPost', 'createReservation', 'inviteVisitor', 'createEventPost'])
  expect(await offered('new', ['quickaction', 'Visitor'])).toEqual(['createPost', 'inviteVisitor'])
  expect(await offered('new', ['Post'])).toEqual([])
  await signInAs(daniel)
  expect(await offered('event')).toEqual([])
  expect(await offered('new')).toEqual(['createReservation', 'inviteVisitor'])
  expect(await offered('visit')).toEqual([])
  await setLanguage('ca')
  expect(await offered('visit')).toEqual(['inviteVisitor'])
  await setLanguage('en')
})

test('items have the fields of their kind, of the more precise one where there is one', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { items } = await universalSearchService.getItems({ keywords: desk.name, types: ['Place', 'Event'] })
  expect(items[0]).toMatchObject({ id: desk.id, name: desk.name, placeType: 'Space', placeSubType: 'Desk' })

  const { mapItems, mapItemsByTypes } = universalSearchMapper
  const item = (type: string, metadata?: object) => ({ resourceId: '1', name: 'One', type, metadata })
  expect(mapItems(item('Channel', { subType: 'community' }))).toMatchObject({ type: 'Channel', memberCount: 0 })
  expect(mapItems(item('Video'))).toEqual({})
  expect(mapItems(item('Place', { description: '<p>A &amp; B<img src=x onerror=alert(1)></p>' }))).toMatchObject({
    description: 'A & B',
  })
  const group = { start: 0, limit: 1, size: 1, items: [item('Post')] }
  expect(
    mapItemsByTypes([
      { ...group, type: 'Video' },
      { ...group, type: 'Post' },
    ]),
  ).toEqual([
    { ...group, type: 'Post', items: [expect.objectContaining({ postType: 'Text', caption: '', postSettings: null })] },
  ])
})

test('owners settle where else people search', async () => {
  const provider = { id: 'provider 1', name: 'SharePoint', passportApplicationName: 'microsoft-sharepoint' }
  const other = { id: 'provider 2', name: 'Card index', passportApplicationName: 'card-index' }
  const sites = [
    { id: 'site 1', displayName: 'Workshop', lists: ['Drawings', 'Glazes', 'Tools & spares'] },
    { id: 'site 2', displayName: 'House', lists: ['Floor plans', 'Contracts'] },
  ]
  const passport = { ...newRecord(), name: 'SharePoint', isForNotifications: false }
  const { signInAs } = await startInstance({
    searchSources: { providers: [provider, other], sites },
    passports: [passport],
    people: [jonas],
    as: maya,
  })
  const groups = await universalSearchService.getFederatedSearchSourceGroups(provider, passport.id)
  expect(groups.items.map(({ name }) => name)).toEqual(['Workshop', 'House'])
  const [site] = groups.items
  const lists = await universalSearchService.getFederatedSearchSources(
    provider,
    [site?.id ?? ''],
    passport.id,
    '',
    'to',
  )
  expect(lists.items.map(({ name }) => name)).toEqual(['Tools & spares'])

  const group = {
    name: 'Tools',
    provider,
    passport,
    sourceGroup: site,
    sources: lists.items,
    audiences: [{ id: 'a1' }],
  }
  await universalSearchService.createFederatedConnectionGroup(group)
  const [made] = (await universalSearchService.getFederatedConnectionGroups()).items
  expect(made).toMatchObject({
    name: 'Tools',
    passport: { isActive: true, iconType: 'microsoftsharepoint' },
    sourceGroup: { name: 'Workshop' },
    audiences: [{ id: 'a1' }],
    updatedAt: expect.any(Date),
  })
  const id = made?.id ?? ''
  await universalSearchService.updateFederatedConnectionGroup(id, { name: 'Tools and spares' })
  expect((await universalSearchService.getFederatedConnectionGroup(id)).name).toBe('Tools and spares')

  await signInAs(jonas)
  await expect(universalSearchService.deleteFederatedConnectionGroup(id)).rejects.toMatchObject({
    error: { status: 403 },
  })
  await signInAs(maya)
  await universalSearchService.deleteFederatedConnectionGroup(id)
  expect((await universalSearchService.getFederatedConnectionGroups()).size).toBe(0)

  globalThis.fetch = () => Promise.reject(new TypeError('Nothing may be sent'))
  expect((await universalSearchService.getFederatedSearchSourceGroups(other, passport.id)).items).toEqual([])
  expect((await universalSearchService.getFederatedSearchSources(other, ['any'], passport.id)).items).toEqual([])
})
