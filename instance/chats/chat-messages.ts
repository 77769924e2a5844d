import type { PublishingMessage } from '~/data/playlists/playlist'
import type { AppPublishingConfiguration, MAITarget } from '~/data/publishing/app-publishing'
import type { Data } from '../core/data'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    chatApps: ChatApp
    channelChats: ChannelChat
    chatMessages: ChatMessage
  }
}

/** An app for chats that the organisation has connected, with the chats that it offers. */
export interface ChatApp extends Stored {
  /** Its kind, such as "slack". */
  type: string
  name: string
  accountName: string
  /** Its sign-in has ended: somebody has to connect it again. */
  isOut?: boolean
  chats: MAITarget[]
}

/** A chat outside that hears of what comes into a channel. */
export interface ChannelChat extends Stored {
  channelId: string
  appId: string
  /** The chat, and the workspace that it is in. */
  targetId: string
  targetName: string
  parentTargetId?: string
  parentTargetName?: string
  /** What it hears of. Without one, everything. */
  configuration?: AppPublishingConfiguration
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
      return chat ? [showMessage(message, chat, data)] : []
    })

export function showMessage({ id, createdAt, playlistItemId }: ChatMessage, chat: ChannelChat, data: Data) {
  const { targetId, targetName, parentTargetId, parentTargetName, channelId, appId } = chat
  const app = data.chatApps.find(appId)
  return {
    messageReferenceId: id,
    targetId,
    targetName,
    parentTargetId,
    parentTargetName,
    appId,
    appName: app?.name,
    appType: app?.type,
    channelId,
    playlistItemId,
    createdAt,
    isPublished: true,
    isDeleted: false,
  }
}
