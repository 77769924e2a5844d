import { beforeEach, expect, test, vi } from 'vitest'
import { boardGames, researchTopic, runners, worksCouncil } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { startInstance } from '~/testing/instance'
import type { FeedCriteria } from './feed-client'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ ...organisation, as: jonas })
})

const namesOf = ({ items }: { items: { name: string }[] }) => items.map(({ name }) => name)

test.each<[FeedCriteria, string[]]>([
  [{ feedType: 'Community', sortBy: 'name' }, ['Board games', 'Harbour runners']],
  [{ feedType: 'ChannelGroup' }, ['House news']],
  [{ feedType: 'Channel', isNotInAnyGroup: true, feedsort: '-name' }, ['Welcome', 'Showroom', 'First aid']],
  [{ keyword: 'R&D' }, ['R&D']],
  // The newer name counts.
  [{ postTags: ['Canteen'], tags: ['R&D'] }, ['R&D']],
  [{ filters: [{ key: 'type', value: 'ChannelGroup' }], tags: [] }, ['House news']],
])('feeds for %j are %j', async (criteria, names) => {
  const before = structuredClone(criteria)
  expect(namesOf(await contentFeedService.getFeeds(criteria))).toEqual(names)
  expect(criteria).toEqual(before)
})

test('an order is encoded once', async () => {
  const asked = vi.spyOn(globalThis, 'fetch')
  await contentFeedService.getFeeds({ feedsort: 'name, R&D', feedType: 'Channel', limit: 0 })
  expect(String(asked.mock.lastCall?.[0])).toMatch(/\/feeds\?feedsort=name%2C%20R%26D&feedtype=Playlist&limit=0$/)
})

test('private communities are for their members, who also may post', async () => {
  expect(await contentFeedService.getFeed(runners)).toMatchObject({ membershipStatus: 'Joined', memberCount: 6 })
  expect(await contentFeedService.getFeedById(boardGames)).toMatchObject({ membershipStatus: 'Unjoined' })
  await expect(contentFeedService.getFeed(worksCouncil)).rejects.toMatchObject({ error: { status: 404 } })
  expect(namesOf(await contentFeedService.getPostableFeeds())).toEqual(['Harbour runners'])
  expect(namesOf(await contentFeedService.getUserFeeds(jonas.id, { sortBy: 'name' }))).toEqual([
    'Harbour runners',
    'R&D',
  ])

  const members = await contentFeedService.getFeedMembers(runners, { limit: 1 })
  expect(members).toMatchObject({ size: 6, items: [{ displayName: 'Jonas Lindqvist', role: 'Owner', sources: [] }] })
  const contributors = await contentFeedService.getFeedContributors(runners)
  expect(Object.keys(contributors.items[0] ?? {})).toEqual(['id', 'displayName', 'role', 'user'])
})

test('opening a feed counts once, and says that it worked', async () => {
  expect(await contentFeedService.addFeedView(runners)).toBe(true)
  expect(instance.data.analyticsEvents.all()).toMatchObject([{ name: 'FeedView', details: { feedId: runners } }])
})

test('tags and files are found where the posts are', async () => {
  const tags = await contentFeedService.getFeedTags({ tags: ['R&D'] }, researchTopic)
  expect(namesOf(tags).toSorted()).toEqual(['Ceramics', 'R&D'])
  const featured = namesOf(await contentFeedService.getMyPromotedTags())
  expect([featured.includes('Mill Yard'), featured.includes('R&D')]).toEqual([true, false])
  expect(namesOf(await contentFeedService.getTags({}, 'Community'))).not.toContain('R&D')

  const { size } = await contentFeedService.getMyAttachments({ limit: 0 })
  const first = await contentFeedService.getMyAttachmentsCursor({ limit: 2 })
  const rest = await contentFeedService.getMyAttachmentsCursor({ cursor: first.nextPageCursor })
  expect([first.items.length, rest.items.length]).toEqual([2, size - 2])

  const files = await contentFeedService.getFeedAttachments(researchTopic, { contentTypes: ['PDF'] })
  expect(files.items).toMatchObject([{ contentName: 'Glaze tests', embedType: 'Download' }])
  const [file] = files.items
  expect((await fetch(file?.contentUrl ?? '')).headers.get('Content-Type')).toBe('application/pdf')
})
