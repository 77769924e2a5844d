import { expect, test } from 'vitest'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { holdAccessToken } from '~/testing/access-token'
import { generateGlobalSearchOptions } from './global-search-options'

test('the global search finds what the account has and the menu offers', async () => {
  const { EmployeeAppStories, EmployeeAppCommunities } = PlatformEnums.Features
  holdAccessToken({ features: { [EmployeeAppStories.name]: true, [EmployeeAppCommunities.name]: true } })
  await featureService.refreshFeatures()
  expect(generateGlobalSearchOptions()).toHaveLength(12)
  const menu = [{ key: 'Home' }, { key: 'Visitors' }, { key: 'Places' }]
  expect(generateGlobalSearchOptions(menu).slice(10)).toEqual(['Story', 'Community', 'Visitor', 'Place'])
})
