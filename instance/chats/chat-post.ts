import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    chatPosts: ChatPost
  }
}

/** What somebody has sent to a chat outside. */
export interface ChatPost extends Stored {
  /** A post, or what stood in a channel's playlist before there were posts. */
  playlistItemId: string
  contentId?: string
}
