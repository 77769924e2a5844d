import type { CollabPost } from '~/data/chats/chat'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    chatPosts: ChatPost
  }
}

/** What somebody, or a channel, has sent to a chat outside. */
export interface ChatPost extends Stored, Pick<CollabPost, 'subscriptionId' | 'channelId' | 'name'> {
  /** A post, or what stood in a channel's playlist before there were posts. */
  playlistItemId: string
  contentId?: string
}
