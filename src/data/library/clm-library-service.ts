import { type Dialogs, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { t } from '~/platform/texts/texts'
import type { CardTemplate } from './content'
import type { ContentEditorAnswer, ContentEditorModel, UploadChoice } from './editing/content-editing'
import { libraryActions } from './library-actions'
import { libraryDialogs } from './library-dialogs'
import { libraryEvents } from './library-events'
import { getContentTypeFilterList, getContextMenu } from './library-menu'
import {
  buildTreeIter,
  getAllFolders,
  getDefaultFolder,
  getDefaultLibrary,
  getLibraryTree,
  isSubFolderOf,
  type LibraryTreeNode,
} from './library-tree'
import { libraryUploads } from './library-uploads'

interface UploadPlace {
  libraryId?: string | null
  /** Nothing at the top of the library. */
  folderId?: string | null
  uploadOptions?: UploadChoice | null
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    clmContentEditor: { resolve: ContentEditorModel; result: ContentEditorAnswer }
  }
}

const { ContentEditorModal, CreateBrowseModal } = ConsoleEventEnums.Library

/** What people do with the library, from wherever they are. Where a dialog isn't there yet, don't offer it. */
export const clmLibraryService = {
  subscribe: libraryEvents.subscribe,
  unsubscribe: libraryEvents.unsubscribe,
  fireLibraryEvent: libraryEvents.fireEvent,
  ...libraryUploads,
  ...libraryActions,
  ...libraryDialogs,
  getContextMenu,
  getContentTypeFilterList,
  getLibraryTree,
  getAllFolders,
  getDefaultLibrary,
  getDefaultFolder,
  buildTreeIter,
  isSubFolderOf,

  /** Lets people choose a template first, for a card in a folder or at the top of a library. Undefined without a card. */
  createCard: (parent?: LibraryTreeNode) =>
    clmLibraryService.openCreateBrowseModal({
      librarySettings: parent ? { libraryId: parent.libraryId, folderId: 'folderId' in parent ? parent.id : 0 } : {},
      options: { title: t('LIBRARY.LABELS.CREATE_CARD', 'Create Card'), showBrowse: false },
    }),

  /** Begins a card with this template. */
  createCardFrom: (template: CardTemplate) =>
    clmLibraryService.openContentEditor({
      content: { id: 'create-card', type: 'card', _isCreate: true, tags: template.tags, template },
      options: { hideSchedule: false },
    }),

  /** For files that get tags, an article or channels before they go up. */
  openUploadModal: ({ libraryId = null, folderId = null, uploadOptions = null }: UploadPlace) =>
    clmLibraryService.openContentEditor({
      content: { id: 'upload', type: 'upload', _isCreate: true, libraryId, folderId },
      options: { uploadOptions },
    }),

  /** For a content that is made here or chosen from the library. Undefined when people change their mind. */
  async openCreateBrowseModal(model: Dialogs['clmCreateBrowseModal']['resolve']): Promise<unknown> {
    const tell = (state: string) =>
      libraryEvents.fireEvent({ type: CreateBrowseModal, state, item: model.librarySettings })
    tell('open')
    const answer = await modalService.ask({
      component: 'clmCreateBrowseModal',
      size: 'clm-content-editor',
      resolve: model,
    })
    tell(answer === undefined ? 'cancel' : 'close')
    return answer
  },

  /** Resolves however the editor ends: with its answer, or with the reason for leaving it, such as "cancel". */
  async openContentEditor(model: ContentEditorModel): Promise<unknown> {
    const tell = (state: string, item: unknown = model.content) =>
      libraryEvents.fireEvent({ type: ContentEditorModal, state, item })
    tell('open')
    const { result } = modalService.open({ component: 'clmContentEditor', size: 'clm-content-editor', resolve: model })
    try {
      const answer = await result
      if (answer === 'delete') tell('delete')
      else tell('close', 'content' in answer ? answer.content : undefined)
      return answer
    } catch (reason) {
      const state = typeof reason === 'string' ? reason : 'cancel'
      tell(state)
      return state
    }
  },
}
