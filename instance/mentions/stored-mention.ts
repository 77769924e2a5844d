import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    mentions: Mention
  }
}

/** A word in a post that leads to somebody or something. */
export interface Mention extends Stored {
  type: 'user' | 'page' | 'story' | 'event' | 'feed' | 'resource'
  /** What it leads to may be gone. */
  resourceId: string
}

export const mention = (name: string, type: Mention['type'], resourceId: string): Mention => ({
  id: idOf(`mention ${name}`),
  type,
  resourceId,
  ...madeDaysAgo(3),
})
