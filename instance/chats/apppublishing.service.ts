import { findAnyChannel } from '../channels/channels'
import { insistOn } from '../channels/rights'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { playlistOf } from '../playlists/playlist-items'
import { showMessage, type ChannelChat } from './chat-messages'

interface Command {
  command: string
  messageReferenceIds?: string[]
  playlistItemIds?: string[]
}

/** Tells chats outside what is new in a channel. */
export const service = defineService({
  operations: {
    'GET /publishingtargets': (call) =>
      pageOf(
        call.data.channelChats.all().map((chat) => showChat(chat, call)),
        call,
        {
          search: ['targetName'],
          filters: {
            zoneId: ({ zoneIds = [] }, ids) => zoneIds.length === 0 || ids.some((id) => zoneIds.includes(id)),
          },
        },
      ),
    'GET /publishingmessages': (call) =>
      pageOf(
        call.data.chatMessages.all().map((message) => showMessage(message, call.data.channelChats.get(message.chatId))),
        call,
      ),
    'POST /publishingmessages/commands': (call) => {
      const { command, messageReferenceIds = [], playlistItemIds = [] } = call.body<Command>()
      const act = actions[command.toLowerCase()]
      if (!act) throw new Refusal(400, 'Chats know “Post”, “Repost” and “Delete”.')
      act(messageReferenceIds, playlistItemIds, call)
      return { result: true }
    },
  },
})

const actions: Record<string, (messageIds: string[], itemIds: string[], call: Call) => void> = {
  post: (_, itemIds, call) => itemIds.forEach((id) => post(id, call)),
  repost: (messageIds, _, call) =>
    messageIds.forEach((id) => {
      const { chatId, playlistItemId } = toSend(id, call)
      call.data.chatMessages.remove(id)
      call.data.chatMessages.add({ ...newRecord(), chatId, playlistItemId })
    }),
  delete: (messageIds, _, call) => messageIds.forEach((id) => call.data.chatMessages.remove(toSend(id, call).id)),
}

/** Tells all chats of the channel in which it plays. */
function post(playlistItemId: string, call: Call): void {
  const chats = call.data.channelChats.all().filter(({ channelId }) => {
    const channel = call.data.channels.find(channelId)
    return channel && playlistOf(channel, call).some(({ id }) => id === playlistItemId)
  })
  if (chats.length === 0) throw new Refusal(404, 'No chat is connected with this channel.')
  for (const { id: chatId, channelId } of chats) {
    insistOn('rw', findAnyChannel(channelId, call), call)
    call.data.chatMessages.add({ ...newRecord(), chatId, playlistItemId })
  }
}

function toSend(messageId: string, call: Call) {
  const message = call.data.chatMessages.get(messageId)
  insistOn('rw', findAnyChannel(call.data.channelChats.get(message.chatId).channelId, call), call)
  return message
}

function showChat(chat: ChannelChat, { data }: Call) {
  const { accountId: _, ...shown } = chat
  const last = data.chatMessages.all().findLast(({ chatId }) => chatId === chat.id)
  return { ...shown, appId: chat.appType, appDisplayName: chat.appName, lastContentPostedAt: last?.createdAt }
}
