import type { PublishingMessage } from '~/data/playlists/playlist'
import type { AppPublishingConfiguration } from '~/data/publishing/app-publishing'
import type { Data } from '../core/data'
import type { Stored } from '../core/table'
import { applicationOf } from '../passports/applications'

declare module '../core/data' {
  interface Records {
    channelChats: ChannelChat
    chatMessages: ChatMessage
  }
}

/** A chat outside that hears of what comes into a channel. */
export interface ChannelChat extends Stored {
  channelId: string
  /** The passport for the app. */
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
  const app = data.passports.find(appId)
  return {
    messageReferenceId: id,
    targetId,
    targetName,
    parentTargetId,
    parentTargetName,
    appId,
    appName: app && applicationOf(app).displayName,
    appType: app?.applicationName,
    channelId,
    playlistItemId,
    createdAt,
    isPublished: true,
    isDeleted: false,
  }
}
