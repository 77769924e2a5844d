import { beforeAll, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { community } from '~instance/feeds/feed'
import type { Mention } from '~instance/mentions/stored-mention'
import { post } from '~instance/posts/post'
import { mentionApiService } from '~/data/mentions/mention-api-service'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { globalSearchHelper } from './global-search-helper'
import { mentionHelper } from './mention-helper'

const component = async () => ({ default: () => null })

beforeAll(() =>
  registerRoutes([
    { name: 'error', url: '/error/{code}', component },
    { name: 'browse', url: '/browse', component },
    { name: 'browse.search', url: '/search?keyword&tag&types', component },
    { name: 'browse.page', url: '/page/{id}', component },
    { name: 'browse.community', url: '/community/{id}', component },
  ]),
)

const runners = community({ name: 'Harbour runners' })
const council = community({ name: 'Works council', privacyType: 'Private' })
const posts = {
  out: post({ title: 'How to book a desk', postType: 'Page' }),
  draft: post({ title: 'Parking at the mill', postType: 'Page', status: 'Draft' }),
  private: post({ title: 'Minutes of March', postType: 'Page', feedIds: [council.id] }),
}

const to = (id: string, type: Mention['type'], resourceId: string): Mention => ({
  ...newRecord(),
  id,
  type,
  resourceId,
})

test.each([
  [to('Desks', 'page', posts.out.id), 'browse.page', undefined],
  [to('Deleted page', 'page', 'gone'), 'error', '404'],
  [to('Unpublished page', 'page', posts.draft.id), 'error', '404'],
  [to('Forbidden page', 'page', posts.private.id), 'error', 'Unauthorized'],
  [to('Runners', 'feed', runners.id), 'browse.community', undefined],
])('the mention "$id" leads to %s %s', async (stored, state, code) => {
  await startInstance({ mentions: [stored], feeds: [runners, council], posts: Object.values(posts), as: jonas })
  await mentionHelper.goToMention(await mentionApiService.getMention(stored.id))
  expect([router.globals.current.name, routerService.stateParams.code]).toEqual([state, code])
})

const page = { id: 'p1', type: 'Page', currentUserHasAccess: true, metadata: { publishStatus: 'Published' } }

test.each([
  [{ ...page, isDeleted: true, currentUserHasAccess: false }, 'error', 'Unauthorized'],
  [{ ...page, type: 'feed', metadata: { subType: 'COMMUNITY' } }, 'browse.community', 'p1'],
  [{ ...page, type: undefined }, 'error', '404'],
])('a mention of %j leads to %s %s', async (resource, state, parameter) => {
  await mentionHelper.goToMention({ resource })
  expect(router.globals.current.name).toBe(state)
  expect(Object.values({ ...router.globals.params })).toContain(parameter)
})

test('links can be copied, and lead only to what is there', async () => {
  await routerService.navigate('browse.search', { keyword: 'kiln' })
  const console = `${window.location.origin}/console/`
  expect(globalSearchHelper.getTagHref('R&D', 'story')).toBe(`${console}#!/browse/search?tag=R%26D&types=story`)
  expect(globalSearchHelper.getTagHref('R&D', 'video')).toBeNull()
  expect(globalSearchHelper.getPageHref('a/b')).toMatch(/^http.*#!\/browse\/page\/a/)
  expect(globalSearchHelper.getTopicHref('t1')).toBeNull()

  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  globalSearchHelper.goToAttachment('javascript:alert(1)')
  globalSearchHelper.goToApp('a1', 'https://tides.example')
  await vi.waitFor(() => expect(open).toHaveBeenCalledOnce())
  expect(open.mock.calls[0]?.[0]).toBe('https://tides.example')
})
