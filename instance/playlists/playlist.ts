import type { ServerApprovalSettings } from '~/data/channels/channel-approval-mapper'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import type {
  ChangeSet,
  FileFilter,
  Playlist,
  PlaylistItemUpdate,
  PlaylistPendingPost,
  PlaylistSourceType,
  TagRuleTemplate,
} from '~/data/playlists/playlist'
import type { PlayoutProperty } from '~/data/playlists/playout-property'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    playlistSources: PlaylistSource
    playlistItems: ItemSettings
    changeSets: StoredChange
    deviceTemplates: StoredTemplate
    tagRuleTemplates: StoredRules
  }
}

declare module '../channels/channel' {
  interface Channel {
    /** Of a playlist: how it plays. What it plays are its sources and its posts. */
    playlist?: PlaylistTraits
  }
}

export interface PlaylistTraits extends Partial<
  Pick<Playlist, 'theme' | 'backgroundColor' | 'sorting' | 'defaultPlayout'>
> {
  approval?: ServerApprovalSettings
  /** The ids of the items as people have put them, for each zone; "" is the whole screen. */
  orders?: Record<string, string[]>
  /** Posts that become items at that moment. */
  pendingPosts?: (PlaylistPendingPost & { until: string })[]
}

/** What somebody has added: a content, a folder with all that is ever put into it, or a text that lies in no library. */
export interface PlaylistSource extends Stored {
  channelId: string
  name: string
  type: PlaylistSourceType
  zoneId?: string
  contentId?: string
  libraryId?: string
  folderId?: string
  includeSubFolder?: boolean
  filter?: Partial<FileFilter>
  playoutProperties?: PlayoutProperty
  content?: { name: string; description?: string; type: string }
  /** An editor has added it, and nobody has said yes so far. */
  isWaiting?: boolean
}

/** What has been settled for one item. Its id is the item's. */
export interface ItemSettings extends Stored, Pick<PlaylistItemUpdate, 'disabled' | 'playoutSchedule'> {
  /** Taken out, though its folder or its channel would still bring it. */
  isRemoved?: boolean
}

/** What an editor asked for, and what became of it. */
export interface StoredChange extends Stored, Pick<ChangeSet, 'status' | 'action' | 'comments'> {
  channelId: string
  zoneId?: string
  /** The item, or the folder. */
  targetId: string
  createdByUserId: string
  updatedByUserId: string
  /** Of an item or of a folder, once it gets its yes. */
  changes?: ItemChanges | FolderChanges
}

export type ItemChanges = Omit<PlaylistItemUpdate, 'id'>
export type FolderChanges = Partial<Pick<PlaylistSource, 'name' | 'filter' | 'playoutProperties' | 'includeSubFolder'>>

export interface StoredTemplate extends Stored, Omit<DeviceTemplate, 'id'> {}

export interface StoredRules extends Stored, Omit<TagRuleTemplate, keyof Stored> {}

const { Content, Folder } = RAZEnums.PlaylistSourceType

type Named = Pick<Stored, 'id'> & { name: string }

/** A content in a playlist. */
export const contentIn = (
  channel: Pick<Stored, 'id'>,
  { id, name }: Named,
  details: Partial<PlaylistSource> = {},
): PlaylistSource => ({
  id: idOf(`${id} in ${channel.id} ${details.zoneId ?? ''}`),
  channelId: channel.id,
  name,
  type: Content,
  contentId: id,
  ...madeDaysAgo(20),
  ...details,
})

/** A folder in a playlist, with all that lies in it. */
export const folderIn = (
  channel: Pick<Stored, 'id'>,
  { id, name, libraryId }: Named & { libraryId: string },
  details: Partial<PlaylistSource> = {},
): PlaylistSource => ({
  id: idOf(`${id} in ${channel.id} ${details.zoneId ?? ''}`),
  channelId: channel.id,
  name,
  type: Folder,
  libraryId,
  folderId: id,
  includeSubFolder: true,
  ...madeDaysAgo(20),
  ...details,
})

/** How a display is divided, as somebody has uploaded it. */
export const deviceTemplate = (details: Pick<StoredTemplate, 'name'> & Partial<StoredTemplate>): StoredTemplate => ({
  id: idOf(`device template ${details.name}`),
  zones: [],
  ...madeDaysAgo(200),
  ...details,
})
