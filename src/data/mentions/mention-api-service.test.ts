import { beforeEach, expect, test } from 'vitest'
import { idOf } from '~instance/core/ids'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
import { startInstance } from '~/testing/instance'
import { mentionApiService } from './mention-api-service'

beforeEach(() => startInstance({ ...organisation, as: jonas }))

test.each([
  ['Desks', { currentUserHasAccess: true, isDeleted: false, metadata: { publishStatus: 'Published' } }],
  ['Deleted page', { currentUserHasAccess: true, isDeleted: true }],
  ['Unpublished page', { currentUserHasAccess: true, metadata: { publishStatus: 'Draft' } }],
  ['Forbidden page', { currentUserHasAccess: false, isDeleted: false }],
  ['Runners', { type: 'feed', metadata: { subType: 'Community' } }],
])('the mention "%s" says where it leads', async (name, resource) => {
  expect(await mentionApiService.getMention(idOf(`mention ${name}`))).toMatchObject({ resource })
})

test('finds what can be mentioned by its name', async () => {
  const { items } = await mentionApiService.getMentionableResources('feed,user', 'R&D', ['subtitle', 'thumbnail'])
  expect(items).toMatchObject([{ type: 'feed', name: 'R&D', subtitle: 'Topic' }])
  await expect(mentionApiService.getMention('')).rejects.toBe('Mention id is required')
})
