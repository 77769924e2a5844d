import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { Stamps } from '~/platform/requests/stamps'
import type { DeviceTemplate, PlaylistSorting } from './device-template'
import type { PlayoutProperty, TagRule } from './playout-property'

/** What a playlist channel plays, and how. */
export interface Playlist {
  id: string
  name: string
  updatedAt?: string
  totalItems: number
  /** In seconds. */
  totalDuration: number
  /** How the employee app shows it. Missing, or "Undefined", for "Feed". */
  theme?: string
  backgroundColor?: string
  /** Missing for `Name`. */
  sorting?: PlaylistSorting
  /** What its items follow that have nothing of their own. `getDefaultPlayout` fills in what is missing. */
  defaultPlayout?: PlayoutProperty
  /** The channel's own copy of a screen layout with several zones. Missing while it fills the screen. */
  deviceTemplate?: DeviceTemplate
  /** How many changes wait for a yes. */
  pendingApprovals?: number
  zonePendingApprovals?: { zoneId: string; totalPendingApprovals: number }[]
}

/** One content in a playlist. */
export interface PlaylistItem {
  id: string
  name: string
  /** In any of the forms that `translateContentType` knows. */
  type: string
  contentId: string
  contentTags: string[]
  /** What brought it: itself, or a folder with many. */
  sourceId: string
  sourceType: PlaylistSourceType
  contentURL: string | null
  thumbnailURL?: string
  size?: number
  /** From 1. */
  position: number
  /** It stays in the list, but doesn't play. */
  disabled: boolean
  created?: string
  updated?: string
  /** Of a card. */
  templateId?: string
  templateType?: string
  /** Where it was posted to chats. */
  publishingMessages: PublishingMessage[]
  contentUpdatedAt?: string
  /** Milliseconds that the content takes by itself; 0 when only playing it tells, and nothing for a picture. */
  contentDuration?: number
  /** The text of a ticker. */
  contentDescription?: string
  /** Changes that wait, and answers to the person's own. The first one counts. */
  changeSets: ChangeSet[]
  /** What is set for this item alone. */
  playoutSchedule: PlayoutProperty
  inheritedPlayoutProperties?: PlayoutProperty
  metadata: { key: string; value: string }[]
  zoneId?: string
  isPost?: true
  /** The kind of post, such as "Story". */
  subType?: string
}

export interface ServerPlaylistItem extends Omit<
  Partial<PlaylistItem>,
  'id' | 'created' | 'updated' | 'metadata' | 'thumbnailURL' | 'isPost' | 'subType'
> {
  id: string
  createdAt?: string
  updatedAt?: string
  contentMetadata?: PlaylistItem['metadata']
}

/** A post about a content in a chat outside. */
export interface PublishingMessage {
  /** By this the post is sent again, or taken back. */
  messageReferenceId: string
  targetId: string
  targetName: string
  /** Of the workspace or group that the chat is in. */
  parentTargetName?: string
  /** What people call the app. */
  appName?: string
  appType?: string
  createdAt?: string
  /** False while it is on its way. */
  isPublished?: boolean
  isDeleted?: boolean
}

/** What is to change of an item. Whatever isn't named stays, but `playoutSchedule` is replaced as a whole. */
export interface PlaylistItemUpdate extends Partial<
  Pick<PlaylistItem, 'position' | 'disabled' | 'playoutSchedule' | 'name' | 'contentDescription'>
> {
  id: string
}

export type PlaylistSourceType = ValueOf<typeof RAZEnums.PlaylistSourceType>

/** What somebody added to a playlist: one content, or a folder with whatever lies in it. */
export interface PlaylistSource {
  id: string
  name: string
  type: PlaylistSourceType
  contentId?: string
  folderId?: string
  includeSubFolder?: boolean
  /** Which contents of the folder come in. */
  filters: FileFilter | null
  /** How they play. */
  playoutProperties: PlayoutProperty | null
  changeSets: ChangeSet[]
  zoneId?: string
}

/** The server keeps a list of filters, of which there is only ever one, and writes the changes in small letters. */
export interface ServerPlaylistSource extends Omit<Partial<PlaylistSource>, 'id' | 'filters' | 'changeSets'> {
  id: string
  filters?: Partial<FileFilter>[]
  changesets?: ChangeSet[]
}

export interface FileFilter {
  /** Null for all types. */
  contentType: string | null
  /** 0 for all, 1 for landscape, 2 for portrait. */
  orientation: number
  /** At most 1000. */
  maxItems: number | null
  /** "1d", "2d", "7d", "30d", or two days such as "01032025:31032025". */
  dateRange: string | null
  /** Contents with one of them. */
  tags: string[]
}

/** A change that needs a yes, or had its answer. */
export interface ChangeSet extends Stamps {
  id: string
  status: ValueOf<typeof RAZEnums.ChangeSetStatus>
  action: ValueOf<typeof RAZEnums.ApprovalAction>
  scope?: string
  /** What the one who decided has said. */
  comments?: string
  parameters: { key: string; value: string }[]
}

/** A yes or no to what an editor has changed. */
export interface ChangeSetDecision {
  id?: string
  status: ChangeSet['status']
  comments?: string
}

/** A post on its way into the playlist. */
export interface PlaylistPendingPost {
  postId: string
  postType?: string
  processingAction?: string
  createdAt?: string
  createdBy?: string
  createdByUserId?: string
}

/** Rules with a name, for several items. */
export interface TagRuleTemplate {
  id: string
  name: string
  accountId?: string
  /** The location that it belongs to. */
  networkId?: string
  createdAt?: string
  updatedAt?: string
  createdBy?: string
  createdByUserId?: string
  tagRules: TagRule[]
}

/** What a playlist is to play from now on: one content, or whatever lies in a folder. */
export interface NewPlaylistSource {
  name: string
  accountId?: string
  type: PlaylistSourceType
  playoutProperties?: PlayoutProperty
  /** The part of the screen; without it, the usual one. */
  zoneId?: string
  contentId?: string
  libraryId?: string
  folderId?: string
  filters?: Partial<FileFilter>[]
  /** One that was made only for this playlist, such as a ticker. */
  isLocal?: true
  content?: object
}
