import { defineService } from '../core/service'

export const service = defineService({
  operations: {
    'GET /posts/:id': ({ data, params }) => {
      const { id, playlistItemId, contentId } = data.chatPosts.get(params.id)
      return { id, playlistItemId, contentId }
    },
  },
})
