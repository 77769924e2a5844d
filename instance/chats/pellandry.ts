import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { postNamed } from '../posts/post'
import type { ChatPost } from './chat-post'

const sent = (name: string, details: Omit<ChatPost, 'id' | 'createdAt' | 'updatedAt'>): ChatPost => ({
  id: idOf(`chat post ${name}`),
  ...madeDaysAgo(2),
  ...details,
})

export const toldInChat = sent('Lunch menu', {
  playlistItemId: postNamed('Lunch menu'),
  contentId: idOf('content Lunch menu'),
})

/** From before there were posts: it only names a place in a channel's playlist. */
export const toldLongAgo = sent('Roof terrace', {
  playlistItemId: idOf('playlist item 17'),
  contentId: idOf('content Noodle week'),
})

export const records: Organisation = { chatPosts: [toldInChat, toldLongAgo] }
