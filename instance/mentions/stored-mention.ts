import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    mentions: Mention
  }
}

/** A word in a post that leads to somebody or something. */
export interface Mention extends Stored {
  type: 'user' | 'page' | 'story' | 'event' | 'feed'
  /** What it leads to may be gone. */
  resourceId: string
}
