import type { Channel } from '~/data/channels/channel'
import { registerDialogs } from '~/platform/dialogs'

interface ContentPickerModel {
  selectedContents: { id: string | number }[]
  title?: string
  options?: { addFolderDisabled?: boolean }
}

interface NewCardModel {
  /** Where it will lie: a folder of a library, whose root is 0. */
  librarySettings?: { libraryId?: string | number; folderId?: string | number }
  options?: { title?: string; showTemplates?: boolean; showBrowse?: boolean; addToChannel?: boolean }
  /** Shows at once what is made or chosen. */
  channel?: Pick<Channel, 'id' | 'name' | 'type'> & { playoutProperties: object }
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    clmContentPickerModal: { resolve: { model: ContentPickerModel }; result: void }
    /** What was made or chosen stands in `content` of its answer. */
    clmCreateBrowseModal: { resolve: NewCardModel; result: unknown }
  }
}

/** They come later. */
registerDialogs({})
