import type { PublishingMessage } from '~/data/playlists/playlist'
import type { Data } from '../core/data'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    channelChats: ChannelChat
    chatMessages: ChatMessage
  }
}

/** A chat outside that hears of what comes into a channel. */
export interface ChannelChat extends Stored {
  channelId: string
  /** Of the app, such as "slack". */
  appType: string
  appName: string
  /** The chat, and the workspace that it is in. */
  targetId: string
  targetName: string
  parentTargetName?: string
  /** Only what plays there. */
  zoneIds?: string[]
}

/** Something of a channel that a chat was told. */
export interface ChatMessage extends Stored {
  chatId: string
  playlistItemId: string
}

/** Where something of a playlist was posted. */
export const messagesOf = (itemId: string, data: Data): PublishingMessage[] =>
  data.chatMessages
    .all()
    .filter(({ playlistItemId }) => playlistItemId === itemId)
    .flatMap((message) => {
      const chat = data.channelChats.find(message.chatId)
      return chat ? [showMessage(message, chat)] : []
    })

export const showMessage = (
  { id, createdAt, playlistItemId }: ChatMessage,
  { targetId, targetName, parentTargetName, appName, appType, channelId }: ChannelChat,
) => ({
  messageReferenceId: id,
  targetId,
  targetName,
  parentTargetName,
  appName,
  appType,
  channelId,
  playlistItemId,
  createdAt,
  isPublished: true,
  isDeleted: false,
})
