import { drawPicture } from './pictures'
import { defineService } from './service'

/** Every record's picture has this address. */
export const service = defineService({
  openOperations: { 'GET /imagepreview.axd': ({ data, query }) => drawPicture(query.mid, data) },
})
