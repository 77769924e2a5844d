import { registerDialogs } from '~/platform/dialogs'

interface PlayoutPropertiesModel {
  /** A copy of the playlist's item. */
  item?: object
  channel?: object
  zone?: object
  showAudio?: boolean
  playoutProperties: object
  inheritedPlayoutProperties?: object
}

interface FolderFiltersModel {
  folder: object
  inheritedPlayoutProperties?: object
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    playoutPropertiesModal: { resolve: PlayoutPropertiesModel; result: void }
    playlistFolderFiltersModal: { resolve: FolderFiltersModel; result: unknown }
  }
}

/** They come later. */
registerDialogs({})
