import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { reactionsService } from './reactions-service'

test('lists who reacted, page by page and by type', async () => {
  const move = post({ title: 'We are moving to the mill' })
  const { id } = move
  const reactions = Array.from({ length: 30 }, (_, index) => ({
    ...newRecord(),
    contentId: id,
    personId: `reader-${index}`,
    reactionType: index % 5 ? 'like' : 'love',
  }))
  await startInstance({ posts: [move], reactions, as: jonas })
  const first = await reactionsService.getReactions(id)
  const rest = await reactionsService.getReactions(id, '', first.nextPageCursor)
  const people = new Set([...first.items, ...rest.items].map(({ userId }) => userId))
  expect([people.size, first.isEndOfPage, rest.isEndOfPage]).toEqual([30, false, true])
  expect(first.items[0]?.userProfileImage).toMatch(new RegExp(`/users/${first.items[0]?.userId}/avatar$`))
  expect((await reactionsService.getReactions(id, 'love')).items).toHaveLength(6)
})
