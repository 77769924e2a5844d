import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { postNamed } from '../posts/post'
import { playlistSources } from '../playlists/pellandry'
import type { ChannelChat, ChatMessage } from './chat-messages'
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

const arrivals: ChannelChat = {
  id: idOf('chat about getting here'),
  channelId: idOf('channel Getting here'),
  appType: 'slack',
  appName: 'Slack',
  targetId: idOf('chat arrivals'),
  targetName: 'arrivals',
  parentTargetName: 'Pellandry',
  ...madeDaysAgo(90),
}

const chatMessages: ChatMessage[] = playlistSources
  .filter(({ channelId, name }) => channelId === arrivals.channelId && ['Tram 4', 'Woods'].includes(name))
  .map(({ id, name }) => ({
    id: idOf(`message about ${name}`),
    chatId: arrivals.id,
    playlistItemId: id,
    ...madeDaysAgo(3),
  }))

export const records: Organisation = {
  chatPosts: [toldInChat, toldLongAgo],
  channelChats: [arrivals],
  chatMessages,
}
