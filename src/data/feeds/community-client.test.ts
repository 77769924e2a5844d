import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { person } from '~instance/people/person'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { communityClient } from './community-client'

test('members of a private community find each other, page by page; nobody else reads it', async () => {
  const people = Array.from({ length: 30 }, (_, index) => person({ firstName: `P${index}`, lastName: 'Pike' }))
  const memberIds = [jonas, ...people].map(({ id }) => id)
  const council = community({ name: 'Council', privacyType: 'Private', memberIds })
  const { signInAs } = await startInstance({
    feeds: [council],
    people: [...people, { ...maya, rights: [] }],
    as: jonas,
  })
  expect(await communityClient.getCommunity(council.id)).toMatchObject({
    privacyType: 'Private',
    membershipRole: 'Owner',
  })
  const page = await communityClient.getCommunityMembers(council.id, { start: 24, limit: 24 })
  expect([page.size, page.items.length]).toEqual([31, 7])
  const { items } = await communityClient.getCommunityMembers(council.id, { keywords: 'P29', limit: 24 })
  expect(items).toMatchObject([{ userId: people[29]?.id, name: 'P29 Pike' }])
  await signInAs(maya)
  await expect(communityClient.getCommunity(council.id)).rejects.toMatchObject({ error: { status: 403 } })
})
