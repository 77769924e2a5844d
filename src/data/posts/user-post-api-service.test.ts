import { expect, test } from 'vitest'
import { runners } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { startInstance } from '~/testing/instance'
import { contentFeedService } from './content-feed-service'
import { userPostApiService } from './user-post-api-service'

test('people change their own posts, which everybody reads in the feed', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { id } = await userPostApiService.createUserPost({ title: 'Shoes', postType: 'Text', feedIds: [runners] })
  const page = await userPostApiService.getUserPosts({ limit: 1 })
  expect(page).toMatchObject({
    size: 2,
    items: [{ id, name: 'Shoes', authors: [{ username: jonas.email }], feeds: [{ feedId: runners }] }],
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
