import { serviceSegments } from '~/platform/requests/service-segments'
import { defineService } from '../core/service'

/** What people have chosen for themselves. */
export const service = defineService(serviceSegments.userPreference, {
  operations: {
    'GET /users/me': ({ me }) => me.preferences ?? {},
  },
})
