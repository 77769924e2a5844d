import { expect, test } from 'vitest'
import { runners } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas, maya } from '~instance/people/pellandry'
import { postNamed } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { contentFeedService } from './content-feed-service'
import { pollService } from './poll-service'
import { praiseService } from './praise-service'

test('people praise colleagues, whom the feed then names, and take it back', async () => {
  await startInstance({ ...organisation, as: jonas })
  const { id } = await praiseService.createPraise({
    title: 'Six lanes',
    feedIds: [runners],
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
  const { signInAs, data } = await startInstance({ ...organisation, as: jonas })
  const poll = data.posts.get(postNamed('Which mug stays?'))
  await expect(pollService.deletePoll(poll.id)).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(data.people.get(poll.authorIds[0]))
  await pollService.deletePoll(poll.id)
  expect(data.posts.find(poll.id)).toBeUndefined()
})
