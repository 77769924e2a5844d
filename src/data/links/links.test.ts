import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { idOf } from '~instance/core/ids'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { mentionApiService } from '~/data/mentions/mention-api-service'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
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
beforeEach(() => startInstance({ ...organisation, as: jonas }))

test.each([
  ['Desks', 'browse.page', undefined],
  ['Deleted page', 'error', '404'],
  ['Unpublished page', 'error', '404'],
  ['Forbidden page', 'error', 'Unauthorized'],
  ['Runners', 'browse.community', undefined],
])('the mention "%s" leads to %s %s', async (name, state, code) => {
  await mentionHelper.goToMention(await mentionApiService.getMention(idOf(`mention ${name}`)))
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
  globalSearchHelper.goToApp('a1', 'https://tides.example', 'Inline')
  await vi.waitFor(() => expect(open).toHaveBeenCalledOnce())
  expect(open.mock.calls[0]?.[0]).toBe('https://tides.example')
})
