import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { contentFeedService } from './content-feed-service'
import { pollService } from './poll-service'
import { praiseService } from './praise-service'

test('people praise colleagues, whom the feed then names, and take it back', async () => {
  const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
  await startInstance({ feeds: [runners], people: [maya], as: jonas })
  const { id } = await praiseService.createPraise({
    title: 'Six lanes',
    feedIds: [runners.id],
    praiseType: 'HardWorker',
    praisedPeople: [{ userId: maya.id }],
  })
  await praiseService.patchPraise({ id, title: 'Eight lanes' })
  expect(await praiseService.getPraise(id)).toMatchObject({ title: 'Eight lanes', praiseType: 'HardWorker' })
  const praised = [{ userId: maya.id, displayName: maya.displayName, email: maya.email }]
  expect(await praiseService.getPraisedUsers(id)).toEqual(praised)
  expect(await contentFeedService.getPost(id)).toMatchObject({
    postType: 'Praise',
    additionalInfo: { praisedPeople: praised },
  })

  await praiseService.deletePraise(id)
  await expect(praiseService.getPraise(id)).rejects.toMatchObject({ error: { status: 404 } })
})

test('only whoever may change a poll deletes it', async () => {
  const poll = post({ title: 'Which mug stays?', postType: 'Poll', authorIds: [maya.id] })
  const { signInAs, data } = await startInstance({ posts: [poll], people: [maya], as: jonas })
  await expect(pollService.deletePoll(poll.id)).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(maya)
  await pollService.deletePoll(poll.id)
  expect(data.posts.find(poll.id)).toBeUndefined()
})
