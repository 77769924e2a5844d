import type { Channel, ServerChannel } from '~/data/channels/channel'
import type { ServerUser, User } from '~/data/users/user'
import type { ListPage } from '~/platform/requests/list-page'
import type { Content } from './content'

export interface Library extends Omit<ServerLibrary, 'folders'> {
  _dtoType: 'libraryLibrary'
  libraryId: string
  folders: Folder[]
}

export interface ServerLibrary {
  /** That of the group to which the library belongs, if it belongs to one. */
  id: string
  name: string
  accountId?: string
  /** "Shared" stands for the folders that others share with the person; "Community" has the files of a community. */
  type?: string
  /** The signed-in person's rights: "r" or "rw". */
  permission?: string
  configuration?: object
  /** Bytes. */
  totalContentSize?: number
  createdAt?: string
  updatedAt?: string
  updatedByUserId?: string
  folders?: ServerFolder[]
}

/** How many files there are, and how large they are in bytes. */
export interface LibraryStats {
  totalFiles: number
  totalSize: number
  totalDocuments: number
  totalDocumentsSize: number
  totalImages: number
  totalImagesSize: number
  totalVideos: number
  totalVideosSize: number
  totalOthers: number
  totalOthersSize: number
}

export interface Folder extends Omit<ServerFolder, 'folders'> {
  _dtoType: 'libraryFolder'
  folderId: string
  libraryId: string
  folders: Folder[]
}

export interface ServerFolder {
  id: string
  name: string
  libraryGuid: string
  /** Empty at the top of the library. */
  parentId?: string | null
  path?: string
  permission?: string
  accountId?: string
  folderType?: string
  /** With other people or groups. */
  isShared?: boolean
  /** It reaches the person only because somebody shares it. */
  isSharedWithMe?: boolean
  createdAt?: string
  createdByUserId?: string
  updatedAt?: string
  updatedByUserId?: string
  folders?: ServerFolder[]
}

export type LibraryItem = Content | Folder

/** Long lists of libraries and folders may go on by cursor. */
export interface LibraryPage<Item> extends ListPage<Item> {
  hasMoreResults: boolean
  isCursorPagedResult: boolean
}

/** A new folder. Without a `parentId` it lies at the top of the library. */
export interface NewFolder {
  libraryGuid: string
  name: string
  parentId: string | null
}

interface Grant {
  permission: string
  targetId: string
  targetType: string
}

interface UserGroupReference {
  id: string
  name: string
}

/** Somebody who may use a shared folder, or a group of people. */
export interface FolderPermission extends Grant {
  user?: User
  userGroup?: UserGroupReference
}

export interface ServerFolderPermission extends Grant {
  user?: ServerUser
  userGroup?: UserGroupReference
}

/** Who may use the libraries of the account. */
export interface CommonLibrarySettings {
  permissionType: 'AdministratorOnly' | 'ReadOnly' | 'ReadAndWrite' | 'CustomAccess'
  customAccess: (FolderPermission & { targetName?: string })[]
}

export interface ServerLibrarySettings {
  permissionType: CommonLibrarySettings['permissionType']
  customAccess?: (ServerFolderPermission & { targetName?: string })[]
}

/** A channel that shows a content. */
export interface ChannelAllocation extends Omit<ServerChannelAllocation, 'channel'> {
  channel?: Channel
}

export interface ServerChannelAllocation {
  id: string
  channelId: string
  channelName: string
  channelType: string
  channelZones?: unknown[]
  createdAt?: string
  channel?: ServerChannel
}

/** A content, with the channels through which it reaches somebody or something. */
export interface ContentAllocation extends Omit<ServerContentAllocation, 'channelSources'> {
  channelSources: Channel[]
}

export interface ServerContentAllocation {
  contentId: string
  contentName: string
  contentType: string
  /** Milliseconds. */
  contentNativeDuration?: number
  channelSources?: ServerChannel[]
}
