import { beforeEach, expect, test, vi } from 'vitest'
import { channel, channelGroup } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { content } from '~instance/library/content'
import { person } from '~instance/people/person'
import { featured, post } from '~instance/posts/post'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya } from '~/testing/people'
import type { FeedCriteria } from './feed-client'

const welcome = channel({ name: 'Welcome' })
const lunch = channel({ name: 'Lunch' })
const channels = [welcome, channel({ name: 'First aid' }), channel({ name: 'Showroom' }), lunch]
const houseNews = channelGroup({ name: 'House news', channelIds: [lunch.id] })

const kofi = person({ firstName: 'Kofi', lastName: 'Mensah' })
const runners = community({ name: 'Harbour runners', memberIds: [jonas.id, maya.id, kofi.id] })
const boardGames = community({ name: 'Board games', memberIds: [maya.id] })
const worksCouncil = community({ name: 'Works council', privacyType: 'Private', memberIds: [hannah.id] })
const research = topic({ name: 'R&D', subscriberIds: [jonas.id] })

const glazeTests = content({ name: 'Glaze tests', type: 'PDF', storedFile: 'glaze-tests.pdf' })
const posts = [
  post({
    title: 'A glaze without lead',
    feedIds: [research.id],
    tags: ['R&D', 'Ceramics'],
    attachments: [file(glazeTests.id)],
  }),
  post({ title: 'Noodle week', feedIds: [lunch.id], tags: ['Canteen'], attachments: [file('noodles')] }),
  post({
    title: 'We are moving to the mill',
    feedIds: [welcome.id],
    tags: ['Mill Yard'],
    attachments: [file('mill')],
    ...featured(1),
  }),
  post({ title: 'Round the quay', authorIds: [maya.id], feedIds: [runners.id], tags: ['Sport'] }),
]

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({
    channels,
    channelGroups: [houseNews],
    feeds: [runners, boardGames, worksCouncil, research],
    contents: [glazeTests],
    people: [maya, kofi],
    posts,
    as: jonas,
  })
})

function file(contentId: string): { contentId: string; embedType: 'Download' } {
  return { contentId, embedType: 'Download' }
}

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
  expect(await contentFeedService.getFeed(runners.id)).toMatchObject({ membershipStatus: 'Joined', memberCount: 3 })
  expect(await contentFeedService.getFeedById(boardGames.id)).toMatchObject({ membershipStatus: 'Unjoined' })
  await expect(contentFeedService.getFeed(worksCouncil.id)).rejects.toMatchObject({ error: { status: 403 } })
  expect(namesOf(await contentFeedService.getPostableFeeds())).toEqual(['Harbour runners'])
  expect(namesOf(await contentFeedService.getUserFeeds(jonas.id, { sortBy: 'name' }))).toEqual([
    'Harbour runners',
    'R&D',
  ])

  const members = await contentFeedService.getFeedMembers(runners.id, { limit: 1 })
  expect(members).toMatchObject({ size: 3, items: [{ displayName: 'Jonas Lindqvist', role: 'Owner', sources: [] }] })
  const contributors = await contentFeedService.getFeedContributors(runners.id)
  expect(Object.keys(contributors.items[0] ?? {})).toEqual(['id', 'displayName', 'role', 'user'])
})

test('opening a feed counts once, and says that it worked', async () => {
  expect(await contentFeedService.addFeedView(runners.id)).toBe(true)
  expect(instance.data.analyticsEvents.all()).toMatchObject([{ name: 'FeedView', details: { feedId: runners.id } }])
})

test('tags and files are found where the posts are', async () => {
  const tags = await contentFeedService.getFeedTags({ tags: ['R&D'] }, research.id)
  expect(namesOf(tags).toSorted()).toEqual(['Ceramics', 'R&D'])
  const featured = namesOf(await contentFeedService.getMyPromotedTags())
  expect([featured.includes('Mill Yard'), featured.includes('R&D')]).toEqual([true, false])
  expect(namesOf(await contentFeedService.getTags({}, 'Community'))).not.toContain('R&D')

  const { size } = await contentFeedService.getMyAttachments({ limit: 0 })
  const first = await contentFeedService.getMyAttachmentsCursor({ limit: 2 })
  const rest = await contentFeedService.getMyAttachmentsCursor({ cursor: first.nextPageCursor })
  expect([first.items.length, rest.items.length]).toEqual([2, size - 2])

  const files = await contentFeedService.getFeedAttachments(research.id, { contentTypes: ['PDF'] })
  expect(files.items).toMatchObject([{ contentName: 'Glaze tests', embedType: 'Download' }])
  const [file] = files.items
  expect((await fetch(file?.contentUrl ?? '')).headers.get('Content-Type')).toBe('application/pdf')
})
