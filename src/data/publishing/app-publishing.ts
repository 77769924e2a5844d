import type { PublishingMessage } from '~/data/playlists/playlist'

/** A chat of a connected app that a channel posts to. */
export interface AppPublishingTarget extends Omit<ServerAppPublishingTarget, 'appName' | 'configuration'> {
  /** What people call the app. */
  appDisplayName: string
  /** Null when nobody has settled anything for the chat. */
  configuration: AppPublishingConfiguration | null
}

export interface ServerAppPublishingTarget {
  id: string
  channelId: string
  /** The chat's own id inside the app, and that of the workspace or group that it is in. */
  targetId: string
  targetName: string
  parentTargetId?: string
  parentTargetName?: string
  /** The connected app, its kind, such as "slack", and its account there. */
  appId: string
  appType: string
  appName?: string
  appDisplayName?: string
  appAccountName?: string
  /** Anything but "Active": the app can't be reached until somebody connects it again. */
  appPassportStatus?: string
  lastContentPostedAt?: string
  configuration?: AppPublishingConfiguration | null
}

export type ChatContentType = 'card' | 'image' | 'video'
/** `None` leaves the chat's message as it is. */
export type ContentUpdatedAction = 'Update' | 'Repost' | 'None'
export type RemovalAction = 'Delete' | 'None'
/** How much of an article a message has. */
export type ArticleDisplay = 'Abbreviation' | 'Full'
/** The content's own page, the content in the employee app, or whichever of them there is. */
export type ChatLinkTarget = 'GoToContentReferralOrConnectUrl' | 'GoToContentReferralUrl' | 'GoToConnectUrl' | 'None'

/**
 * What of a channel goes to a chat, and how it looks there. It is saved as a whole, so whoever changes something keeps
 * everything else, also what this client doesn't know.
 */
export interface AppPublishingConfiguration {
  allowedContentTypes?: ChatContentType[]
  allowedPostTypes?: string[]
  /** Only contents with one of these tags, and none with one of those. */
  allowedContentWithTags?: string[]
  excludedContentWithTags?: string[]
  contentUpdatedAction?: ContentUpdatedAction
  contentDeletedAction?: RemovalAction
  channelUnsubscribedAction?: RemovalAction
  /** Of a channel that plays in several zones. */
  zoneIds?: string[]
  /** In which the messages say when something is. */
  timeZone?: string
  blocks?: ChatBlocks
}

/** The parts of a message. */
export interface ChatBlocks {
  /** Who it comes from, as the chat shows it. */
  bot?: { name?: string; logoWorkspaceUrl?: string; logoContentId?: string }
  headline?: { display: 'Show' | 'None'; linkTarget?: ChatLinkTarget }
  article?: { display: ArticleDisplay | 'None' }
  thumbnail?: { display: 'Show' | 'None'; linkTarget?: ChatLinkTarget }
  channel?: { display: 'Show' | 'None' }
}

export interface NewAppPublishingTarget extends Pick<
  AppPublishingTarget,
  'appId' | 'appType' | 'targetId' | 'parentTargetName' | 'parentTargetId' | 'channelId'
> {
  configuration: AppPublishingConfiguration
}

/** A connected app. */
export interface AppPublishingTargetApp {
  id: string
  accountName: string
  displayName: string
  /** Its kind, such as "slack". */
  type: string
}

export interface ServerAppPublishingTargetApp {
  id: string
  type: string
  name?: string
  appAccountName?: string
  appDisplayName?: string
}

/** A chat that a connected app offers. */
export interface MAITarget {
  id: string
  name: string
  type?: string
  parentTargetId?: string
  parentTargetName?: string
}

/** Something of a channel that a chat was told. */
export interface AppPublishingTargetMessage extends PublishingMessage {
  channelId: string
  appId?: string
  contentId?: string
  contentName?: string
  contentType?: string
  playlistItemId?: string
  parentTargetId?: string
  isManagedByUser?: boolean
  /** What is still to be done with it, such as "Delete". */
  pendingCommands?: string[]
}

/** The words that the service of chats knows. `Post` takes items of a playlist, the others messages. */
export type PostHistoryCommand = 'Post' | 'Repost' | 'Delete'
