import { serviceSegments } from '~/platform/requests/service-segments'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { removePost } from './feed/drafts'
import { findPost } from './feed/posts'

/** Posts that ask people to vote. The feed has them too. */
export const service = defineService(serviceSegments.poll, {
  operations: {
    'DELETE /polls/:id': (call) => {
      if (findPost(call.params.id, call).postType !== 'Poll') throw new Refusal(404)
      removePost(call)
    },
  },
})
