import type { Channel } from '~/data/channels/channel'
import type { Content, CardTemplate, ServerContent } from '~/data/library/content'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import type { PlayoutGroups } from '~/data/playlists/playlist-helper'
import type { UploadOptions } from '~/data/uploads/uploaded-file'

/** What the editor is opened with. */
export interface ContentEditorModel {
  /** Of a stored content the id is enough; what else is known shows until the rest has come. */
  content: NewContent | (Pick<ServerContent, 'id'> & Partial<Content>)
  /** The playlist channel for which it is made, or in which it plays. */
  channel?: EditedChannel
  options?: ContentEditorOptions
}

/** A content that doesn't exist yet. Its id says how it begins: "upload", "create-card", or "create-" with its type. */
export interface NewContent extends Pick<ServerContent, 'id' | 'tags'> {
  type: string
  name?: string
  _isCreate: true
  template?: CardTemplate
  libraryId?: string | null
  folderId?: string | null
}

export interface ContentEditorOptions {
  /** The editor stands in a page of its own, inside somebody else's. */
  embed?: boolean
  uploadOptions?: UploadChoice | null
  hideSchedule?: boolean
  zonesDropdownOptions?: ZoneOptions
  playoutPropertiesOptions?: PlayoutOptions
  /** Of the list that it was opened from: the content after this one, if there is one. */
  getNext?: (id: string) => Content | undefined
  getPrevious?: (id: string) => Content | undefined
}

/** How the editor ends: with what was saved, with what is still going up, or "delete". */
export type ContentEditorAnswer = { content: Content[] } | { uploadPromise: NotedPromise<Content[]> } | 'delete'

/** A promise that also tells how it goes. */
export interface NotedPromise<Result> extends Promise<Result> {
  /** Answers how to stop listening. */
  onNote(listener: (note: ChannelNote) => void): () => void
}

export interface ChannelNote {
  event: 'content-adding-to-channel' | 'content-added-to-channel'
  content: Content
  channel: ReceivingChannel
}

export interface ReceivingChannel {
  id: string
  name?: string
  /** The part of its screen that gets the contents. */
  zoneId?: string | null
}

/** A playlist channel, with what concerns one content in it. */
export interface EditedChannel extends ReceivingChannel, Partial<Pick<Channel, 'type'>> {
  zoneName?: string
  deviceTemplate?: DeviceTemplate
  /** The entry that is edited, with what it says itself. */
  playlistItem?: { id: string; playoutProperties?: PlayoutRecord; [field: string]: unknown }
  /** What the entry inherits. */
  playoutProperties?: PlayoutRecord
}

/** How something plays, as the schedule tab has it. */
export type PlayoutRecord = { [Group in keyof PlayoutGroups]?: PlayoutGroups[Group] | null }

export interface UploadChoice extends Pick<
  UploadOptions,
  'acceptedFileTypes' | 'acceptedExt' | 'maxFiles' | 'singleFile'
> {
  /** Asks for files at once. Browsers may refuse that, so there is a way to do it by hand too. */
  autoOpenFileBrowser?: boolean
}

export interface ScheduleOptions {
  /** Lets people choose the channel. */
  showChannelList?: boolean
  zonesDropdownOptions?: ZoneOptions
  playoutPropertiesOptions?: PlayoutOptions
  /** What is inherited to begin with. */
  playoutProperties?: PlayoutRecord
}

export interface ZoneOptions {
  zoneId?: string
  isDisabled?: boolean
}

export interface PlayoutOptions {
  hideTransition?: boolean
  hideFrequency?: boolean
  hideScheduling?: boolean
  /** For contents without sound. */
  hideAudio?: boolean
}

/**
 * Only what is the content's own; what it inherits isn't in it. Each of the two parts is whole, or missing as long as
 * nobody has changed anything there.
 */
export interface ScheduleChoice extends PlayoutRecord {
  channel: Pick<ReceivingChannel, 'id' | 'name'> | null
  zoneId: string | null
}

/** What people have changed on the tabs that all types of content share. What isn't in it stays as it is stored. */
export interface EditModel {
  name?: string
  info?: InfoEdits
  article?: ArticleEdits
  playoutProperties?: ScheduleChoice
}

export interface InfoEdits extends Partial<Pick<ServerContent, 'origins' | 'categoryId'>> {
  libraryId?: string | null
  folderId?: string | null
  tags?: readonly string[]
  /** Null takes it away. */
  expiryDate?: string | null
  /** The address of a picture that takes the place of the usual one. */
  thumbnailUrl?: string
  /** Back to the usual picture. */
  resetCustomThumbnail?: true
}

export interface ArticleEdits {
  /** Markup. An empty text takes the article away. */
  article?: string
  /** As it was read. */
  articleBefore?: string
  caption?: string
  referralLink?: string
}
