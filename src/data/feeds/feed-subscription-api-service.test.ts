import { expect, test } from 'vitest'
import { topic } from '~instance/feeds/feed'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { feedClient } from './feed-client'
import { feedSubscriptionApiService } from './feed-subscription-api-service'

test('people follow a feed and stop following it', async () => {
  const craft = topic({ name: 'Craft' })
  await startInstance({ feeds: [craft], as: jonas })
  await feedSubscriptionApiService.subscribe(craft.id)
  expect(await feedClient.getFeedById(craft.id)).toMatchObject({ subscriptionStatus: 'Subscribed' })
  await feedSubscriptionApiService.unsubscribe(craft.id)
  expect(await feedClient.getFeedById(craft.id)).toMatchObject({ subscriptionStatus: 'NotSubscribed' })
})
