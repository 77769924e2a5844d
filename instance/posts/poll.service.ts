import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { removePost } from './drafts'
import { findPost } from './posts'

/** Posts that ask people to vote. The feed has them too. */
export const service = defineService({
  operations: {
    'DELETE /polls/:id': (call) => {
      if (findPost(call.params.id, call).postType !== 'Poll') throw new Refusal(404)
      removePost(call)
    },
  },
})
