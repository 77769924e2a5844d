import { expect, test } from 'vitest'
import { craftTopic } from '~instance/organisation/feeds'
import { organisation } from '~instance/organisation/organisation'
import { jonas } from '~instance/organisation/people'
import { startInstance } from '~/testing/instance'
import { feedClient } from './feed-client'
import { feedSubscriptionApiService } from './feed-subscription-api-service'

test('people follow a feed and stop following it', async () => {
  await startInstance({ ...organisation, as: jonas })
  await feedSubscriptionApiService.subscribe(craftTopic)
  expect(await feedClient.getFeedById(craftTopic)).toMatchObject({ subscriptionStatus: 'Subscribed' })
  await feedSubscriptionApiService.unsubscribe(craftTopic)
  expect(await feedClient.getFeedById(craftTopic)).toMatchObject({ subscriptionStatus: 'NotSubscribed' })
})
