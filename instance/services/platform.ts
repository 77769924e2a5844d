import { defineService } from '../core/service'
import { fromNow } from '../organisation/times'

export const service = defineService('platform', {
  openOperations: {
    'GET /version': () => ({ version: '8.3.0', releaseDate: fromNow({ days: -30 }) }),
  },
})
