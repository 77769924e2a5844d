import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { community } from '~instance/feeds/feed'
import { place } from '~instance/places/place'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { globalSearchMapper } from '~/data/search/global-search-mapper'
import { cutAround } from '~/data/search/highlights'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { modalService } from '~/platform/dialogs'
import { registerRoutes, router } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { HitPreview } from './result-previews'
import { HitRow } from './result-rows'

registerRoutes([
  { name: 'browse', url: '/browse', component: async () => ({ default: () => null }) },
  { name: 'browse.community', url: '/community/{id}', component: async () => ({ default: () => null }) },
])
afterEach(() => {
  vi.restoreAllMocks()
  ovQueryClient.clear()
})

const hit = (type: string, metadata: object, highlights: Record<string, string[]> = {}, name = ''): SearchHit =>
  globalSearchMapper.mapSearchHit({ id: `${type} 1`, type, name, metadata, highlights })!

const clay = '<em>clay</em>'

test.each<[string, SearchHit, string]>([
  [
    'news by the line that holds the word',
    hit('post', { caption: 'Look: the clay is wet' }, { 'caption.en': [`the ${clay} is wet <img src=x>`] }),
    '… the clay is wet <img src=x>Post',
  ],
  ['news without a line by their first words', hit('post', { caption: '<p>Wet</p>' }), 'WetPost'],
  [
    'a post whose title says nothing of it by both',
    hit('poll', { title: 'Which one?' }, { caption: [`Red ${clay}`] }),
    'Which one?Red clay',
  ],
  ['a page in English where nobody has translated it', hit('page', { title: { de: 'Ton', en: 'Clay' } }), 'ClayPage'],
  ['a page without a title by its caption', hit('page', { title: { en: '' }, caption: 'Wet' }), 'WetPage'],
  ['a film as one', hit('post', { title: 'Kiln', postType: 'Video' }), 'KilnVideo'],
  ['somebody without a name by the login', hit('user', { username: 'mo' }), 'moPerson'],
  ['where an event is, as people typed it', hit('event', { locations: [{ name: 'Roof &amp; bar' }] }), 'Roof & bar'],
  [
    'the day alone of an event that takes all of it',
    hit('event', {
      startAt: '2027-01-05T00:00:00.000Z',
      endAt: '2027-01-05T00:00:00.000Z',
      locations: [{ name: 'Roof' }],
    }),
    'Tue · Roof',
  ],
  ['one member alone', hit('community', { name: 'Club', memberCount: 1 }), 'ClubCommunity · 1 member'],
])('a row shows %s', (_, item, text) => {
  drawWithTexts(<HitRow item={item} />)
  // The face of somebody without a picture has letters of its own.
  expect(screen.getByRole('button').textContent).toContain(text)
})

test('long texts are cut around the first match', () => {
  const words = (count: number) => 'word '.repeat(count)
  const cut = cutAround(
    [
      { text: words(50), isMatch: false },
      { text: 'clay', isMatch: true },
      { text: ` ${words(50)}`, isMatch: false },
    ],
    60,
  )
  const text = cut.map((piece) => piece.text).join('')
  expect(text).toMatch(/^…word .*word clay word .*…$/)
  expect(text.length).toBeLessThan(70)
  expect(cut.find(({ isMatch }) => isMatch)?.text).toBe('clay')
})

test('a post opens above the search, a community in its place, and both are told', async () => {
  await startInstance({ as: jonas })
  const open = vi.spyOn(modalService, 'ask').mockResolvedValue(undefined)
  const [onNavigate, onClose] = [vi.fn(), vi.fn()]
  const items = [hit('story', { title: 'Clay' }), hit('community', { name: 'Club' })]
  drawWithTexts(items.map((item) => <HitRow key={item.type} item={item} onNavigate={onNavigate} onClose={onClose} />))
  const [story, community] = screen.getAllByRole('button')
  await userEvent.click(story!)
  expect(open).toHaveBeenCalledWith(expect.objectContaining({ resolve: { postId: 'story 1', postType: 'Story' } }))
  expect(onClose).not.toHaveBeenCalled()
  await userEvent.click(community!)
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.community'))
  expect(onClose).toHaveBeenCalledOnce()
  expect(onNavigate.mock.calls.flat()).toEqual(items)
})

test('a preview has the tags that hold the word, and each highlight in the language that is shown', async () => {
  await startInstance({ as: jonas })
  const highlights = { 'title.de': ['<em>Ton</em>'], 'title.en': [`Wet ${clay}`], tags: [`${clay} kiln`] }
  const title = { de: 'Ton', en: 'Wet clay' }
  drawWithTexts(<HitPreview item={hit('post', { title, tags: ['clay', 'kiln'] }, highlights)} />)
  const preview = within(screen.getByRole('article', { name: 'Wet clay' }))
  expect(preview.getByRole('heading').innerHTML).toMatch(/Wet <mark[^>]*>clay<\/mark>/)
  expect(preview.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual(['clay'])
})

test('from a preview, people reach the community of a post here, and the folder of a document in a tab of its own', async () => {
  await startInstance({ as: jonas })
  const feeds = [{ id: 'club', name: 'Club', type: 'Community' }]
  const folder = { documentTitle: 'Plan', libraryName: 'Plans', libraryLink: 'https://files.example/plans' }
  drawWithTexts([
    <HitPreview key="post" item={hit('post', { title: 'Clay', feeds })} />,
    <HitPreview key="document" item={hit('orvanti.federated.sharepoint', folder)} />,
  ])
  expect(screen.getByRole('link', { name: 'Club' }).getAttribute('href')).toMatch(/#!\/browse\/community\/club$/)
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  await userEvent.click(screen.getByRole('button', { name: 'Plans' }))
  await vi.waitFor(() => expect(open).toHaveBeenCalledWith(folder.libraryLink, '_blank', 'noopener'))
})

test('whoever joins a community from the search counts at once', async () => {
  const club = community({ name: 'Club', memberIds: [maya.id] })
  await startInstance({ people: [maya], feeds: [club], as: jonas })
  const item: SearchHit = { ...hit('community', { name: 'Club', memberCount: 1 }), id: club.id }
  drawWithTexts([<HitRow key="row" item={item} />, <HitPreview key="preview" item={item} />])
  await userEvent.click(await screen.findByRole('button', { name: 'Join' }))
  expect(await screen.findAllByText(/2 members/)).toHaveLength(2)
})

test('the state of a room is that of the next half hour, wherever it is', async () => {
  const room = place({ name: 'Clay studio', locationId: millYard.id, type: 'Room', timeZone: 'Asia/Kolkata' })
  await startInstance({ locations, places: [room], as: jonas })
  const ask = vi.spyOn(availabilityClient, 'getResourceSchedules')
  const item: SearchHit = {
    id: room.id,
    type: 'place',
    name: room.name,
    placeType: 'Room',
    capacity: 0,
    highlights: {},
  }
  drawWithTexts(<HitPreview item={item} />)
  await screen.findByText('Free for the rest of the day')
  const startAt = ask.mock.calls[0]?.[1]?.filters?.find(({ key }) => key === 'startat')?.value as Date
  const wait = startAt.getTime() - Date.now()
  expect(wait).toBeLessThanOrEqual(30 * 60_000)
  expect(wait).toBeGreaterThan(-60_000)
  expect(startAt.getTime() % (30 * 60_000)).toBe(0)
})
