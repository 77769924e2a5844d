import { registerDialogs } from '~/platform/dialogs'

interface ContentPickerModel {
  selectedContents: { id: string | number }[]
  title?: string
  options?: { addFolderDisabled?: boolean }
}

interface NewCardModel {
  /** Where it will lie: a folder of a library, whose root is 0. */
  librarySettings?: { libraryId?: string | number; folderId?: string | number }
  options?: { title?: string; showTemplates?: boolean; showBrowse?: boolean }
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
