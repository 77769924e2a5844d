import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { contentFeedService } from './content-feed-service'
import { userPostApiService } from './user-post-api-service'

test('people change their own posts, which everybody reads in the feed', async () => {
  const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
  const posts = [
    post({ title: 'Run along the quay', authorIds: [jonas.id] }),
    post({ title: 'Keys', authorIds: [maya.id] }),
  ]
  await startInstance({ feeds: [runners], posts, as: jonas })
  const { id } = await userPostApiService.createUserPost({ title: 'Shoes', postType: 'Text', feedIds: [runners.id] })
  const page = await userPostApiService.getUserPosts({ limit: 1 })
  expect(page).toMatchObject({
    size: 2,
    items: [{ id, name: 'Shoes', authors: [{ username: jonas.email }], feeds: [{ feedId: runners.id }] }],
  })

  const promotingSchedule = { isEnabled: true, schedule: { timeZone: 'Europe/London' } }
  await userPostApiService.patchUserPost({ id, promotingSchedule })
  expect(await contentFeedService.getPost(id)).toMatchObject({ title: 'Shoes', isPromoted: true })
  await userPostApiService.deleteUserPost(id)
  expect(await userPostApiService.getUserPosts()).toMatchObject({ size: 1 })
})

test('a name stands in for a title, and the other way round', () => {
  expect(userPostApiService.mapUserPost({ id: '1', title: 'Shoes' })).toMatchObject({ name: 'Shoes', attachments: [] })
  expect(userPostApiService.mapUserPost({ id: '1', name: 'Shoes' })).toMatchObject({ title: 'Shoes', feeds: [] })
  expect(userPostApiService.mapUserPost(undefined)).toBeUndefined()
})
