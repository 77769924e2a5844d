import { serviceSegments } from '~/platform/requests/service-segments'
import { defineService } from '../core/service'
import { accountOperations } from './theme/account-themes'
import { homepageOperations, homepages } from './theme/homepages'

/** How the organisation has set up its app. */
export const service = defineService(serviceSegments.theme, {
  collections: { '/homepages': homepages },
  operations: { ...accountOperations, ...homepageOperations },
})
