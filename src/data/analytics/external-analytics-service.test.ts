import { expect, test } from 'vitest'
import { __env } from '~/platform/environment'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { holdAccessToken } from '~/testing/access-token'
import { externalAnalyticsFactoryService, externalAnalyticsService } from './external-analytics-service'

test('outside services hear ids only, and only where there is a key for them', async () => {
  const { GainsightAnalytics, PendoAnalytics } = PlatformEnums.Features
  holdAccessToken({ id: 'ada', name: 'Ada', accountId: 7, features: { [PendoAnalytics.name]: true } })
  await featureService.refreshFeatures()
  expect(externalAnalyticsFactoryService.get()).toHaveLength(2)

  __env.gainsightPxTagKey = 'AP-1'
  void externalAnalyticsService.init()
  void externalAnalyticsService.init()
  const loaded = [...document.scripts].map(({ src }) => src)
  expect(loaded).toEqual([expect.stringMatching(/\?a=AP-1$/)])
  expect(window.aptrinsic?.q).toEqual([['identify', { id: 'ada' }, { id: '7' }]])

  holdAccessToken({ features: { [GainsightAnalytics.name]: false } })
  await featureService.refreshFeatures()
  expect(externalAnalyticsFactoryService.get()).toEqual([])
})
