import { expect, test } from 'vitest'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { postNamed } from '~instance/posts/post'
import { startInstance } from '~/testing/instance'
import { reactionsService } from './reactions-service'

test('lists who reacted, page by page and by type', async () => {
  await startInstance({ ...organisation, as: jonas })
  const id = postNamed('We are moving to the mill')
  const first = await reactionsService.getReactions(id)
  const rest = await reactionsService.getReactions(id, '', first.nextPageCursor)
  const people = new Set([...first.items, ...rest.items].map(({ userId }) => userId))
  expect([people.size, first.isEndOfPage, rest.isEndOfPage]).toEqual([30, false, true])
  expect(first.items[0]?.userProfileImage).toMatch(new RegExp(`/users/${first.items[0]?.userId}/avatar$`))
  expect((await reactionsService.getReactions(id, 'love')).items).toHaveLength(6)
})
