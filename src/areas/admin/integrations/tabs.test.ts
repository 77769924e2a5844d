import { expect, test } from 'vitest'
import { account } from '~instance/accounts/account'
import type { Person } from '~instance/core/person'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { setGlobalConfigData } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { startInstance } from '~/testing/instance'
import { jonas, maya, ownAccount, zainab } from '~/testing/people'
import './routes'

const { IntegrationsWebhooks } = FeatureEnums.Feature

/** What people may open, also by typing its address. */
const mayOpen = () =>
  definedRoutes.filter(({ isAllowed }) => isAllowed && isAllowed() === true).map(({ name }) => name.split('.').at(-1))

test.each<[string, Person, boolean, string, string[]]>([
  ['An owner', maya, true, '8.3.0', ['integrations', 'webhook', 'connectors']],
  ['An owner without webhooks', maya, false, '8.3.0', ['integrations', 'connectors']],
  ['An owner with an old server', maya, true, '8.1.0', ['integrations', 'webhook']],
  ['A publisher', zainab, true, '8.3.0', ['integrations']],
  ['An employee', jonas, true, '8.3.0', []],
])('%s finds what is for them', async (_, as, hasWebhooks, platformVersion, names) => {
  const features = { [IntegrationsWebhooks]: hasWebhooks }
  await startInstance({ accounts: [account({ ...ownAccount, features })], as })
  setGlobalConfigData({ platformVersion })
  await featureService.refreshFeatures()
  expect(mayOpen()).toEqual(names)
})
