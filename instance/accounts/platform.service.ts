import { release } from './release'
import { defineService } from '../core/service'
import { fromNow } from '../core/times'

export const service = defineService({
  openOperations: {
    'GET /version': ({ data }) => ({ ...release(data), releaseDate: fromNow({ days: -30 }) }),
  },
})
