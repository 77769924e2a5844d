import type { Content } from '~/data/library/content'
import type { EditedChannel, ScheduleOptions } from '~/data/library/editing/content-editing'
import type { Folder } from '~/data/library/library'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import { registerDialogs } from '~/platform/dialogs'
import { registerPanes } from '~/platform/panes'

interface ContentPickerModel {
  /** Gets contents and folders when people add their choice. Those in it are chosen already. */
  selectedContents: { id: string | number }[]
  /** Whether the choice is spread out at first. So it is unless given. */
  selectedExpanded?: boolean
  title?: string
  options?: {
    addFolderDisabled?: boolean
    /** A new choice takes the place of the one before. */
    singleSelect?: boolean
    /** Goes with whatever is added. */
    defaultPlayout?: object
  }
}

interface FolderPickerModel {
  /** Gets the fields of the folder, or of the library, that was chosen. */
  folder: Partial<Folder>
  options?: {
    title?: string
    confirmLabel?: string
    /** Why a place can't be chosen, for people. Those that they may only read can't be anyway. */
    findProblem?: (node: LibraryTreeNode) => string | undefined
  }
}

interface CreateBrowseModel {
  /** Where new contents will lie, and where people begin to look: a folder of a library, whose root is 0. */
  librarySettings?: { libraryId?: string | number; folderId?: string | number }
  options?: CreateBrowseOptions
  /** Shows at once what is made or chosen. */
  channel?: EditedChannel
}

interface CreateBrowseOptions extends ScheduleOptions {
  title?: string
  /** The part of a screen for which it is. */
  zoneName?: string
  /** Without these two, people can make something or choose. One alone leaves out the other. */
  showTemplates?: boolean
  showBrowse?: boolean
  /** Adds the choice to the channel, and not only answers it. */
  addToChannel?: boolean
  hidePlayoutProperties?: boolean
  maxSelection?: number
  /** Words such as "image". */
  contentTypes?: readonly string[]
  /** With their dot. They count only where no types are given. */
  contentExtensions?: readonly string[]
  foldersSelectable?: boolean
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
    /** Answers the rows. */
    clmCardCellDataModal: { resolve: { model: CellDataModel }; result: CardRow[] }
    /** What was made or chosen stands in `content` of its answer. */
    clmCreateBrowseModal: { resolve: CreateBrowseModel; result: unknown }
  }
}

registerDialogs({
  clmContentEditor: () => import('./editor/content-editor-dialog'),
  clmCardCellDataModal: () => import('./card-inputs/cell-data-dialog'),
  clmContentPickerModal: () => import('./dialogs/content-picker-dialog'),
  clmCreateBrowseModal: () => import('./dialogs/create-browse-dialog'),
  clmFolderPickerModal: () => import('./dialogs/folder-picker-dialog'),
  clmDeleteContentModal: () => import('./dialogs/delete-dialog'),
  clmFolderSharingModal: () => import('./dialogs/sharing-dialog'),
  clmContentTagsExpiryModal: () => import('./dialogs/tags-expiry-dialog'),
})

registerPanes({
  clmDownloadNotificationPane: () => import('./dialogs/download-pane'),
  clmCopyNotificationPane: () => import('./dialogs/copy-pane'),
})
