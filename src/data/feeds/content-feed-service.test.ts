import { expect, test } from 'vitest'
import { jonas } from '~instance/organisation/people'
import { startInstance } from '~/testing/instance'
import { contentFeedService } from './content-feed-service'

test('publishers may do with communities what nobody has settled', async () => {
  const everybody = { minimumRole: 'User', users: [] }
  const publishers = { minimumRole: 'Publisher', users: [] }

  await startInstance({ as: jonas, contentFeedConfiguration: { community: { createPermission: everybody } } })
  expect((await contentFeedService.getConfiguration()).community).toEqual({
    createPermission: everybody,
    privacyPermission: publishers,
    membershipPermission: publishers,
  })

  await startInstance({ as: jonas, contentFeedConfiguration: { translationLanguageKeys: ['de'] } })
  expect(await contentFeedService.getConfiguration()).toEqual({
    community: { createPermission: publishers, privacyPermission: publishers, membershipPermission: publishers },
    translationLanguageKeys: ['de'],
  })
})
