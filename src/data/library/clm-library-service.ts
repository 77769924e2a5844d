import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { CardTemplate, ServerContent } from './content'

/** A content that doesn't exist yet, as the editor is opened with it. */
interface NewContent extends Pick<ServerContent, 'id' | 'tags'> {
  type: string
  _isCreate: true
  template?: CardTemplate
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    clmContentEditor: {
      resolve: { content: NewContent | ServerContent; options?: { hideSchedule?: boolean } }
      result: unknown
    }
  }
}

/** What people do with the library, from wherever they are. Where a dialog isn't there yet, don't offer it. */
export const clmLibraryService = {
  /** Lets people choose a template first. Undefined when no card was made. */
  createCard: () =>
    modalService.ask({
      component: 'clmCreateBrowseModal',
      size: 'clm-content-editor',
      resolve: {
        librarySettings: {},
        options: { title: t('LIBRARY.LABELS.CREATE_CARD', 'Create Card'), showBrowse: false },
      },
    }),

  /** Begins a card with this template. */
  createCardFrom: (template: CardTemplate) =>
    clmLibraryService.openContentEditor({
      content: { id: 'create-card', type: 'card', _isCreate: true, tags: template.tags, template },
      options: { hideSchedule: false },
    }),

  openContentEditor: (model: { content: NewContent | ServerContent; options?: { hideSchedule?: boolean } }) =>
    modalService.ask({ component: 'clmContentEditor', size: 'clm-content-editor', resolve: model }),
}
