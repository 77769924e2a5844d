import { expect, test } from 'vitest'
import { topic } from '~instance/feeds/feed'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { maya, ownAccount } from '~/testing/people'
import type { Page, StoredPage, Variation } from './page'
import { mapPage } from './page-mapper'
import { pagesHelper } from './pages-helper'

const craft = topic({ name: 'Craft' })
const features = { [PlatformEnums.Features.EmployeeAppCommunities.name]: true }

test('the menu of a page has what its state and one’s rights allow', async () => {
  await startInstance({ as: maya })
  // Not all servers say what somebody may do with it.
  const page = mapPage({ title: 'Glue', variations: { items: [] as Variation[] } } as StoredPage)
  const menuOf = (more: Partial<Page>, options?: Parameters<typeof pagesHelper.getPageContextMenu>[1]) =>
    pagesHelper.getPageContextMenu({ ...page, ...more }, options).map(({ value }) => value)
  expect(menuOf({ publishStatus: 'NotPublished' }, { canMerge: true })).toEqual(['edit', 'merge', 'publish', 'delete'])
  expect(menuOf({ publishStatus: 'Published' }, { topicId: craft.id })).toEqual(['edit', 'unpublish', 'remove'])
  expect(menuOf({ publishStatus: 'Scheduled', permission: 'rw' })).toEqual(['edit'])
  expect(menuOf({ publishStatus: 'NotPublished', title: '' })).toEqual(['edit', 'delete'])
  expect(menuOf({ permission: 'r' })).toEqual([])
})

test.each([
  ['with', features, 6],
  ['without', {}, 11],
])('%s communities, the menu beside the lists has as many entries as there are places', async (_, given, count) => {
  await startInstance({ accounts: [{ ...ownAccount, features: given }], as: maya })
  await featureService.refreshFeatures()
  expect(pagesHelper.getSideMenuItems()).toHaveLength(count)
})
