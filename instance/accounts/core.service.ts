import { defineService } from '../core/service'
import { release } from './release'

/** Where the instance's own pages are, for those who don't know yet where its API is. */
export const service = defineService({
  openOperations: { 'GET /system/platform/version': ({ data }) => release(data) },
})
