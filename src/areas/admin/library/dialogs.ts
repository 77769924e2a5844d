import type { Channel } from '~/data/channels/channel'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

interface ContentPickerModel {
  selectedContents: { id: string | number }[]
  title?: string
  options?: { addFolderDisabled?: boolean }
}

interface FolderPickerModel {
  /** Gets the fields of the folder, or of the library, that was chosen. */
  folder: Partial<Folder>
  options?: object
}

interface NewCardModel {
  /** Where it will lie: a folder of a library, whose root is 0. */
  librarySettings?: { libraryId?: string | number; folderId?: string | number }
  options?: {
    title?: string
    showTemplates?: boolean
    showBrowse?: boolean
    addToChannel?: boolean
    hidePlayoutProperties?: boolean
    maxSelection?: number
    contentTypes?: readonly string[]
    contentExtensions?: readonly string[]
  }
  /** Shows at once what is made or chosen. */
  channel?: Pick<Channel, 'id' | 'name' | 'type'> & { playoutProperties: object }
}

type CardRow = Readonly<Record<string, unknown>>

interface CellDataModel {
  /** What the template says about the table: its `columns`, and how many rows it begins with. */
  options: Record<string, unknown>
  label?: string
  model: readonly CardRow[]
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    clmContentPickerModal: { resolve: { model: ContentPickerModel }; result: void }
    clmFolderPickerModal: { resolve: { model: FolderPickerModel }; result: void }
    /** Only asks. */
    clmDeleteContentModal: { resolve: { model: { contents: readonly (Content | Folder)[] } }; result: void }
    clmFolderSharingModal: { resolve: { folder: Folder }; result: void }
    clmContentTagsExpiryModal: { resolve: { model: { contents: readonly Content[] } }; result: void }
    /** Answers the address of the picture. */
    cimMediaPromptModal: {
      resolve: { options: { autoLoad: boolean; initialPrompt: string; imageSize: string } }
      result: string | undefined
    }
    /** What was made or chosen stands in `content` of its answer. */
    clmCreateBrowseModal: { resolve: NewCardModel; result: unknown }
    /** Answers the rows. */
    clmCardCellDataModal: { resolve: { model: CellDataModel }; result: CardRow[] }
  }
}

registerDialogs({
  clmCardCellDataModal: () => import('./card-inputs/cell-data-dialog'),
  clmDeleteContentModal: () => import('./dialogs/delete-dialog'),
  clmFolderSharingModal: () => import('./dialogs/sharing-dialog'),
  clmContentTagsExpiryModal: () => import('./dialogs/tags-expiry-dialog'),
})

registerPanes({
  clmDownloadNotificationPane: () => import('./dialogs/download-pane'),
  clmCopyNotificationPane: () => import('./dialogs/copy-pane'),
})
