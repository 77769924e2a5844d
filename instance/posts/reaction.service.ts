import { cursorPageOf } from '../core/lists'
import { defineService } from '../core/service'
import { findPost } from './posts'

/** Who feels what about posts and comments. */
export const service = defineService({
  operations: {
    'GET /': (call) => {
      const { contentid, reactiontype, ...query } = call.query
      findPost(call.data.comments.find(contentid)?.postId ?? contentid, call)
      const reactions = call.data.reactions
        .all()
        .filter(
          ({ contentId, reactionType }) => contentId === contentid && [reactionType, ''].includes(reactiontype ?? ''),
        )
        .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
        .map(({ id, personId, reactionType }) => {
          const userName = call.data.people.find(personId)?.displayName ?? ''
          return { id, userId: personId, userName, reactionType }
        })
      return cursorPageOf(reactions, { ...call, query: { limit: '20', ...query } }, {}, 'nextPageCursor')
    },
  },
})
