import type { Channel } from '~/data/channels/channel'
import type { Playlist, PlaylistItem } from '~/data/playlists/playlist'
import type { AppPublishingTarget } from '~/data/publishing/app-publishing'
import type { PublishedSource } from '~/data/publishing/editor-source'
import type { SyncDifferences } from '~/data/publishing/sync-check'
import type { PickedItem } from '~/parts/targets/dialogs'
import { registerDialogs } from '~/platform/dialogs'

export interface PublishSearchModel {
  /** Which of the two directories people look through. */
  type: 'user' | 'device'
  /** Those who are ticked already. It gets the new choice when people apply it. */
  selectedItems: PickedItem[]
}

/** Whatever posts to chats. Of some, such as communities, only the id is known. */
export interface ChatSource {
  id: string
  sourceObj?: Pick<Channel, 'name' | 'type'>
  /** A topic or a community: people choose which kinds of posts go out. */
  spaceType?: 'Topic' | 'Community'
}

export interface SendEmailModel {
  items: PlaylistItem[]
  channel: Pick<Channel, 'id' | 'name'>
  playlistChannel?: Playlist
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Chooses displays or people, with groups and places that stand for them. */
    publishSearchModal: { resolve: { model: PublishSearchModel }; result: void }
    /** Connects a chat with a channel or, with "edit", changes what goes to one that is connected. */
    razAppPublishingModal: {
      resolve: { options: { source: ChatSource; mode?: 'add' | 'edit'; app?: AppPublishingTarget } }
      result: void
    }
    /** What the chats of a channel were told. */
    razPostHistoryModal: { resolve: { channel: Pick<Channel, 'id'>; isReadOnly?: boolean }; result: void }
    /** Answers whether the directory agrees with what people have chosen. */
    razPublishingRebuildTargets: {
      resolve: { model: { source: PublishedSource; differences: SyncDifferences } }
      result: boolean
    }
    /** Mails items of a playlist at once. */
    sendEmailModal: { resolve: { model: SendEmailModel }; result: void }
  }
}

registerDialogs({
  publishSearchModal: () => import('./targets/publish-search-modal'),
  razAppPublishingModal: () => import('./chats/chat-dialog'),
  razPostHistoryModal: () => import('./chats/post-history-dialog'),
  razPublishingRebuildTargets: () => import('./editor/rebuild-dialog'),
  sendEmailModal: () => import('./mail/send-email-dialog'),
})
