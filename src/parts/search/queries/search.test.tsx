import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { appLink } from '~instance/app-links/app-link'
import { channel, channelGroup } from '~instance/channels/channel'
import { idOf } from '~instance/core/ids'
import { newRecord } from '~instance/core/table'
import { community, topic } from '~instance/feeds/feed'
import type { Content } from '~instance/library/content'
import { person } from '~instance/people/person'
import { place } from '~instance/places/place'
import { type Post, post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { browseSearchService } from '~/data/search/browse-search-service'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { postUIService } from '~/data/posts/post-ui-service'
import { universalSearchService } from '~/data/search/universal-search-service'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations, maya } from '~/testing/people'
import { useCombinedSearchResults } from './combined-search'
import type { SearchCriteria } from './contents-search'
import { useGlobalQuickActions } from './quick-actions'
import { useAddRecentSearchResults, useDeleteRecentSearchResults, useRecentSearches } from './recent-searches'

const written = (postType: Post['postType'], title: string, caption = '', more: Partial<Post> = {}) =>
  post({ id: idOf(`${postType} ${title}${caption}`), postType, title, caption, ...more })

const council = community({ name: 'Clay council', privacyType: 'Private' })
const recipes: Content = {
  ...newRecord(),
  name: 'Recipes',
  fileName: 'clay-recipes.pdf',
  type: 'PDF',
  libraryId: '',
  tags: ['glaze'],
}
const studio = place({ name: 'Clay studio', locationId: harbourHouse.id, type: 'Room', description: 'Six wheels' })
const elif = visitor({ firstName: 'Elif', lastName: 'Clayborne' })
const clayton = person({ firstName: 'Clayton', lastName: 'Moss', biography: 'Rows a boat' })

const organisation = {
  locations,
  people: [maya, clayton],
  places: [studio],
  feeds: [
    community({ name: 'Clay club', description: 'Bring an apron' }),
    topic({ name: 'River clay', description: 'From the ferry landing' }),
    council,
  ],
  channels: [channel({ name: 'Clay deliveries', caption: 'Up the river' })],
  channelGroups: [channelGroup({ name: 'Clay and kiln', channelIds: [idOf('channel Clay deliveries')] })],
  contents: [recipes],
  appLinks: [appLink({ name: 'Clay orders', description: 'Porcelain on Tuesdays' })],
  bookings: [booking({ title: 'Clay tasting', resourceIds: [studio.id], attendeeIds: [jonas.id] })],
  visitors: [elif],
  visits: [
    visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [elif.id], title: 'A look at the tiles' }),
  ],
  posts: [
    written('Text', '', 'The ladder stands behind the clay, beside the door.'),
    written('Page', 'Wet clay', 'On the lower shelf', {
      attachments: [{ contentId: recipes.id, embedType: 'Download' }],
    }),
    written('Story', 'Clay by the sea', 'Salt and wind'),
    written('Event', 'Clay by candlelight', 'Twelve people'),
    written('Praise', 'For the clay', 'All carried up'),
    written('Poll', 'Which clay?', 'Stoneware\nPorridge'),
    written('Question', 'Can clay freeze?', 'Two degrees'),
    written('Video', 'Clay film', 'Ten seconds'),
    written('Text', 'Clay votes', 'Secret', { feedIds: [council.id] }),
    written('Text', 'Clay tomorrow', 'Draft', { status: 'Draft' }),
  ],
}

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  ovQueryClient.clear()
  instance = await startInstance({ ...organisation, as: jonas })
})
afterEach(() => {
  vi.restoreAllMocks()
  toasts.slice().forEach(({ api }) => api.close())
})

const draw = (criteria: SearchCriteria) =>
  renderHook((given: SearchCriteria) => useCombinedSearchResults(given), { initialProps: criteria })

async function find(criteria: SearchCriteria) {
  const { result, unmount } = draw(criteria)
  await waitFor(() => expect(result.current.isLoading).toBe(false))
  const { hits } = result.current
  unmount()
  return hits
}

const nameOf = ({ type, name }: SearchHit) => `${type} ${name}`

test('every kind is found by its name, those that begin with it first, and only by people who may open it', async () => {
  const hits = await find({ keywords: 'clay' })
  expect(hits.map(nameOf)).toEqual([
    'channel Clay deliveries',
    'community Clay club',
    'user Clayton Moss',
    'story Clay by the sea',
    'event Clay by candlelight',
    'post Clay film',
    'attachment clay-recipes.pdf',
    'channelGroup Clay and kiln',
    'place Clay studio',
    'reservation Clay tasting',
    'app Clay orders',
    'topic River clay',
    'page Wet clay',
    'praise For the clay',
    'poll Which clay?',
    'question Can clay freeze?',
    'visitor Elif Clayborne',
    'post ',
  ])
  await instance.signInAs(maya)
  ovQueryClient.clear()
  expect((await find({ keywords: 'clay votes' })).map(nameOf)).toEqual(['post Clay votes'])
})

test.each([
  ['apron', 'community Clay club'],
  ['ferry', 'topic River clay'],
  ['boat', 'user Clayton Moss'],
  ['ladder', 'post '],
  ['shelf', 'page Wet clay'],
  ['porridge', 'poll Which clay?'],
  ['glaze', 'attachment clay-recipes.pdf'],
  ['wheels', 'place Clay studio'],
  ['porcelain', 'app Clay orders'],
  ['tiles', 'visitor Elif Clayborne'],
])('"%s" stands inside of %s', async (keywords, name) => {
  expect((await find({ keywords })).map(nameOf)).toEqual([name])
})

test('a hit without a name leaves the others', async () => {
  const send = globalThis.fetch
  globalThis.fetch = async (input, init) => {
    const answer = await send(input, init)
    const { url } = new Request(input, init)
    if (!url.endsWith('universalsearch/search')) return answer
    const { items, ...page } = await answer.json()
    return Response.json({ ...page, items: items.map((item: object) => ({ ...item, name: null })) })
  }
  const hits = await find({ keywords: 'clay' })
  expect(hits.map(({ type }) => type)).toEqual(expect.arrayContaining(['community', 'story', 'place']))
})

test('films are found behind pages of other posts, and people only where the menu has them', async () => {
  for (let number = 0; number < 30; number++) {
    instance.data.posts.add(written('Text', `Clay ${number}`, '', { publishedAt: new Date().toISOString() }))
  }
  expect((await find({ keywords: 'clay', filters: { types: ['video'] } })).map(nameOf)).toEqual(['post Clay film'])
  expect((await find({ keywords: 'clay film', filters: { types: ['post'] } })).map(nameOf)).toEqual([])

  expect((await find({ keywords: 'clayton' })).map(nameOf)).toEqual(['user Clayton Moss'])
  ovQueryClient.clear()
  vi.spyOn(
    await import('~/data/navigation/section-menu-helper').then((one) => one.sectionMenuHelper),
    'hasAccessToSection',
  ).mockImplementation(async (key) => key !== ConsoleEnums.SectionMenu.People)
  expect((await find({ keywords: 'clayton' })).map(nameOf)).toEqual([])
})

/** Holds back answers to requests with this in their address until it is called. */
function holdBack(part: string) {
  const send = globalThis.fetch
  let release = () => {}
  const promise = new Promise<void>((resolve) => (release = resolve))
  globalThis.fetch = async (input, init) => {
    if (String(input instanceof Request ? input.url : input).includes(part)) await promise
    return send(input, init)
  }
  return () => act(async () => release())
}

test('while people type, only what still fits stays, and what comes late goes below what they see', async () => {
  const { result, rerender } = draw({ keywords: 'cl' })
  await vi.waitFor(() => expect(result.current.isLoading).toBe(false))
  const ask = vi.spyOn(universalSearchService, 'globalSearch')
  const release = holdBack('itemsbytypes')
  for (const keywords of ['cla', 'clay', 'clay ', 'clay ord']) rerender({ keywords })
  expect(result.current.hits.map(nameOf)).toEqual(['app Clay orders'])
  rerender({ keywords: 'clay' })
  await vi.waitFor(() => expect(result.current.isLoading).toBe(false))
  expect(ask.mock.calls.map(([keywords]) => keywords)).toEqual(['clay'])

  const before = result.current.hits.map(nameOf)
  expect(before).toContain('community Clay club')
  expect(before).not.toContain('place Clay studio')
  await release()
  await vi.waitFor(() => expect(result.current.hits.map(nameOf)).toContain('place Clay studio'))
  expect(result.current.hits.map(nameOf).slice(0, before.length)).toEqual(before)

  // Whoever comes back finds them in the same order, also where it takes a moment to know what they may find.
  const left = result.current.hits
  const back = draw({ keywords: 'clay', options: { enabled: false } })
  expect(back.result.current).toMatchObject({ hits: [], isLoading: false })
  back.rerender({ keywords: 'clay' })
  expect(back.result.current.hits).toEqual(left)
})

test('a quick search that finds nothing doesn’t answer for the slow one', async () => {
  const release = holdBack('universalsearch/search')
  const onlySlow = draw({ keywords: 'ladder' }).result
  const both = draw({ keywords: 'clay' }).result
  await vi.waitFor(() => expect(both.current.isLoading).toBe(false))
  expect(onlySlow.current.isLoading).toBe(true)
  await release()
  await vi.waitFor(() => expect(onlySlow.current).toMatchObject({ isLoading: false, hits: [{ type: 'post' }] }))
})

test('what somebody removes is found no longer, also when they come back', async () => {
  const { result, unmount } = draw({ keywords: 'ladder' })
  await vi.waitFor(() => expect(result.current.hits).toHaveLength(1))
  const items = result.current.hits.map(({ id }) => ({ id }))
  act(() => postUIService.fireEvent({ type: ConsoleEventEnums.Posts.PostDelete, state: 'success', items }))
  expect(result.current.hits).toEqual([])
  unmount()
  expect(draw({ keywords: 'ladder' }).result.current.hits).toEqual([])
})

test('one search fails alone, without a toast, and comes back', async () => {
  instance.network.troubles.push({ request: 'universalsearch/search', effect: 'fails' })
  const { result } = draw({ keywords: 'clay' })
  await vi.waitFor(() => expect(result.current.failures.map(({ search }) => search)).toEqual(['contents']))
  expect(result.current.hits.map(nameOf)).toContain('place Clay studio')
  expect(toasts).toHaveLength(0)
  instance.network.troubles.pop()
  await act(async () => result.current.failures[0]?.tryAgain())
  await vi.waitFor(() => expect(result.current.hits.map(nameOf)).toContain('community Clay club'))
  expect(result.current.failures).toEqual([])
})

test('whoever may post somewhere is offered what the words say, and others nothing', async () => {
  const offer = () => renderHook(() => useGlobalQuickActions({ keywords: 'new', types: ['event', 'visitor'] })).result
  const nowhere = offer()
  await vi.waitFor(() => expect(ovQueryClient.getQueryData(['mayPost'])).toBe(false))
  expect(nowhere.current.data).toEqual([])
  ovQueryClient.clear()
  await instance.signInAs(maya)
  const somewhere = offer()
  await vi.waitFor(() =>
    expect(somewhere.current.data.map(({ id }) => id)).toEqual(['createPost', 'inviteVisitor', 'createEventPost']),
  )
})

test('the device forgets a search once the server has it, so that all devices can clear it', async () => {
  for (const keyword of ['kiln', 'clay']) browseSearchService.saveRecentSearch(keyword)
  const { result } = renderHook(() => useAddRecentSearchResults())
  instance.network.troubles.push({ request: 'POST /api/v3/universalsearch', effect: 'fails' })
  await act(() => result.current.mutateAsync({ recentQueries: [{ query: 'clay' }] }).catch(() => {}))
  expect(browseSearchService.getUserRecentSearchHistory()).toEqual(['clay', 'kiln'])
  instance.network.troubles.pop()
  await act(() => result.current.mutateAsync({ recentQueries: [{ query: 'clay' }] }))
  expect(browseSearchService.getUserRecentSearchHistory()).toEqual(['kiln'])
})

test('cleared searches come back when the server keeps them', async () => {
  await universalSearchService.addRecentResults([{ query: 'clay' }])
  browseSearchService.clearUserRecentSearchHistory()
  for (const keyword of ['kiln', 'clay']) browseSearchService.saveRecentSearch(keyword)
  const { result } = renderHook(() => ({ recent: useRecentSearches().data, clear: useDeleteRecentSearchResults() }))
  const queries = () => result.current.recent?.recentQueries.map(({ query }) => query)
  await vi.waitFor(() => expect(queries()).toEqual(['clay']))

  instance.network.troubles.push({ request: 'DELETE /api/v3/universalsearch', effect: 'fails' })
  await act(() => result.current.clear.mutateAsync({}).catch(() => {}))
  expect([queries(), browseSearchService.getUserRecentSearchHistory()]).toEqual([['clay'], ['clay', 'kiln']])
  expect(toasts).toHaveLength(1)

  instance.network.troubles.pop()
  await act(() => result.current.clear.mutateAsync({}))
  expect([queries(), browseSearchService.getUserRecentSearchHistory()]).toEqual([[], []])
})
