import { defineService } from '../core/service'
import { fromNow } from '../core/times'

export const service = defineService({
  openOperations: {
    'GET /version': () => ({ version: '8.3.0', releaseDate: fromNow({ days: -30 }) }),
  },
})
