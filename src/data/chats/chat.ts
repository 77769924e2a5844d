/** The organisation's account with a chat tool, such as a workspace at Slack. */
export interface CollabProvider {
  id: string
  /** The tool: see `getSupportedProvider`. */
  type: string
  /** Which of the tool's organisations it is. */
  organizationId?: string
  name?: string
  createdAt?: string
  config?: CollabProviderConfig
  /** How many chats follow channels through it. */
  totalSubscriptions: number
}

export interface CollabProviderConfig {
  /** Who may let a chat follow channels: owners, unless somebody says else. It comes in any case. */
  permission?: CollabPermission
}
export type CollabPermission = 'accountOwner' | 'networkAdmin' | 'contentAdmin' | 'publisher' | 'editor'

/** A chat tool that can follow channels. */
export interface SupportedProvider {
  /** Also the name of its picture. */
  id: string
  name: string
  logoUrl: string
  /** Behind its chats in a list. */
  bgColor: string
}

/** A chat outside that hears of what is new in some channels. Servers call it a subscription. */
export interface CollabChat {
  id: string
  name?: string
  icon?: string
  memberCount?: number
  channels?: { id: string }[]
  providerType: string
  /** The `CollabProvider` through which it came. */
  providerId: string
  organizationId?: string
  /** Its own id at the tool. Chats of two workspaces may have the same. */
  targetId?: string
  /** It is saved as a whole: send back what you don't know. */
  config?: CollabChatConfig
  /** Added here, where the tool is known. */
  provider?: SupportedProvider
}

export interface CollabChatConfig {
  includeTags?: string[]
  excludeTags?: string[]
  /** When a post there goes again. */
  deleteOnContentUpdate?: boolean
  deleteOnContentRemove?: boolean
  deleteOnChannelRemove?: boolean
  /** Where the tool takes the posts. */
  serviceUrl?: string
}

export type NewChat = Pick<CollabChat, 'organizationId' | 'providerType' | 'providerId' | 'targetId' | 'name'> & {
  config?: Pick<CollabChatConfig, 'serviceUrl'>
}

/** Something of a channel as it went to a chat. */
export interface CollabPost {
  id: string
  /** The chat. */
  subscriptionId?: string
  /** Empty, or the empty id, when it came from none. */
  channelId?: string
  /** The post that was sent; for older ones something of a channel's playlist. */
  playlistItemId?: string
  /** What it shows of the library. */
  contentId?: string
  contentType?: string
  contentUrl?: string
  /** Milliseconds. */
  contentDuration?: number
  name?: string
  postedAt?: string
  updatedAt?: string
  /** The newer and the older one in the same chat. */
  previousPostId?: string
  nextPostId?: string
}
