import { expect, test } from 'vitest'
import { craftTopic } from '~instance/feeds/pellandry'
import { pellandry as organisation } from '~instance/pellandry'
import { jonas } from '~instance/people/pellandry'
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
