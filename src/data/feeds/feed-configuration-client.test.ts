import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { anyPostClient } from '~/data/posts/any-post-client'
import { contentFeedService } from '~/data/posts/content-feed-service'

test('publishers may do with communities what nobody has settled', async () => {
  const everybody = { minimumRole: 'None', users: [] }
  const publishers = { minimumRole: 'Publisher', users: [] }

  await startInstance({ as: jonas, contentFeedConfiguration: { community: { createPermission: everybody } } })
  expect((await contentFeedService.getConfiguration()).community).toEqual({
    createPermission: everybody,
    privacyPermission: publishers,
    membershipPermission: publishers,
  })

  await startInstance({ as: jonas, contentFeedConfiguration: {} })
  expect(await contentFeedService.getConfiguration()).toEqual({
    community: { createPermission: publishers, privacyPermission: publishers, membershipPermission: publishers },
  })
})

test('posts are translated into the languages that were chosen, or into all', async () => {
  const { data } = await startInstance({
    as: jonas,
    contentFeedConfiguration: { translationLanguageKeys: ['fr-CA', 'tlh', 'DE'] },
  })
  const chosen = await contentFeedService.getEnabledLanguages()
  expect(chosen).toEqual([
    { value: 'de', label: 'German' },
    { value: 'fr-ca', label: 'Canadian French' },
  ])
  data.settings.contentFeedConfiguration = {}
  const all = await contentFeedService.getEnabledLanguages()
  expect(all.map(({ value }) => value)).toEqual(expect.arrayContaining(['en', 'fr-CA', 'zh-Hans']))
})

test('a feed inherits what the account has settled, until it settles that itself', async () => {
  const welcome = channel({ name: 'Welcome' })
  const { id } = welcome
  const { signInAs } = await startInstance({ as: maya, people: [maya, jonas], channels: [welcome] })
  const changed = await contentFeedService.updateConfiguration({ comment: 'Off', mobileLinkPolicy: 'SystemBrowser' })
  expect(changed).toMatchObject({ comment: { currentValue: 'Off' }, mobileLinkPolicy: 'SystemBrowser' })
  expect((await contentFeedService.getFeedConfiguration(id)).comment).toMatchObject({
    value: 'Undefined',
    currentValue: 'Off',
  })
  await contentFeedService.updateFeedConfiguration(id, { comment: 'On', subscriptionMode: 'Optional' })
  expect(await contentFeedService.getFeedConfiguration(id)).toMatchObject({
    comment: { value: 'On', currentValue: 'On', defaultValue: 'Off' },
    subscriptionMode: 'Optional',
  })

  await contentFeedService.updateConfiguration({ comment: 'AlwaysOff' })
  const draft = { postType: 'Text' as const, title: 'Quiet', feedIds: [id], configuration: { share: 'Off' } as const }
  const post = { ...draft, ...(await anyPostClient.createPost(draft)) }
  await anyPostClient.changePost(post, { configuration: { reaction: 'Off' } })
  expect(await contentFeedService.getPostConfiguration(post.id)).toMatchObject({
    comment: { currentValue: 'AlwaysOff', isReadOnly: true },
    share: { value: 'Off' },
    reaction: { value: 'Off' },
  })

  await signInAs(jonas)
  await expect(contentFeedService.updateFeedConfiguration(id, { comment: 'Off' })).rejects.toMatchObject({
    error: { status: 403 },
  })
})
