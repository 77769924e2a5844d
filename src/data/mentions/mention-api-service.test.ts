/*
 * Checks the mention service against a test instance with feeds, posts and mentions, as Jonas sees
 * them. Each stored mention stands for one state that its target can be in, and the tests compare
 * what the service reports about it. The picker's offers are also fed back into `getMention`, so
 * both calls have to agree on ids and types.
 */
import { beforeEach, expect, test } from 'vitest'
import { community, topic } from '~instance/feeds/feed'
import { mention } from '~instance/mentions/stored-mention'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya } from '~/testing/people'
import { mentionApiService } from './mention-api-service'

const runners = community({ name: 'Harbour runners' })
const council = community({ name: 'Works council', privacyType: 'Private' })
const desks = post({ title: 'How to book a desk', postType: 'Page' })
const parking = post({ title: 'Parking at the mill', postType: 'Page', authorIds: [maya.id], status: 'Draft' })
/**
 * Lies in the private council's feed, which is why Jonas is expected to have no access.
 */
const minutes = post({ title: 'Minutes of March', postType: 'Page', feedIds: [council.id] })

/**
 * The keys double as the names in the table of cases below. No post has the id "gone", which makes
 * that target a deleted one.
 */
const mentions = {
  Desks: mention('Desks', 'page', desks.id),
  'Deleted page': mention('Deleted page', 'page', 'gone'),
  'Unpublished page': mention('Unpublished page', 'page', parking.id),
  'Forbidden page': mention('Forbidden page', 'page', minutes.id),
  Runners: mention('Runners', 'feed', runners.id),
}

beforeEach(() =>
  startInstance({
    feeds: [runners, council, topic({ name: 'R&D' })],
    posts: [desks, parking, minutes],
    mentions: Object.values(mentions),
    locations,
    as: jonas,
  }),
)

test.each<[keyof typeof mentions, object]>([
  ['Desks', { currentUserHasAccess: true, isDeleted: false, metadata: { publishStatus: 'Published' } }],
  ['Deleted page', { currentUserHasAccess: true, isDeleted: true }],
  ['Unpublished page', { currentUserHasAccess: true, metadata: { publishStatus: 'Draft' } }],
  ['Forbidden page', { currentUserHasAccess: false, isDeleted: false }],
  ['Runners', { type: 'feed', metadata: { subType: 'Community' } }],
])('the mention "%s" says where it leads', async (name, resource) => {
  expect(await mentionApiService.getMention(mentions[name].id)).toMatchObject({ resource })
})

test('whatever is offered leads somewhere by the id that it is offered with', async () => {
  const { items } = await mentionApiService.getMentionableResources('', '')
  const mentioned = await Promise.all(items.map(({ id }) => mentionApiService.getMention(id)))
  // Compares in order, which works because `Promise.all` keeps the order of `items`.
  expect(mentioned.map(({ resource }) => [resource?.id, resource?.type, resource?.isDeleted])).toEqual(
    items.map(({ id, type }) => [id, type, false]),
  )
  // Without this, an empty list of offers would pass the comparison above.
  expect(new Set(items.map(({ type }) => type))).toEqual(new Set(['user', 'feed', 'page', 'resource']))
})

test('finds what can be mentioned by its name', async () => {
  // Unencoded, the ampersand would end the keyword at "R" in the query.
  const { items } = await mentionApiService.getMentionableResources('feed,user', 'R&D', ['subtitle', 'thumbnail'])
  expect(items).toMatchObject([{ type: 'feed', name: 'R&D', subtitle: 'Topic' }])
  // The reason is a plain string and not an `Error`, hence `toBe`.
  await expect(mentionApiService.getMention('')).rejects.toBe('Mention id is required')
})
