import { serviceSegments } from '~/platform/requests/service-segments'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'

/** Files that an account has put there for its clients. Everybody may read them, as any other file of a page. */
export const service = defineService(serviceSegments.account, {
  openOperations: {
    'GET /texts/:language': ({ data, params }) => {
      const texts = data.accountTexts[params.language]
      if (!texts) throw new Refusal(404)
      return texts
    },
  },
})
