import type { AppLink } from '~/data/app-links/app-link'
import type { CardTemplate } from '~/data/library/content'
import type { SectionMenuItem } from '~/data/navigation/section-menu'
import type { FederatedConnectionGroup } from '~/data/search/federated-connection-group'
import type { TargetTag } from '~/data/targets/target'
import type { Homepage, HomepageColumn, HomepageWidget } from '~/data/theme/homepage'
import { registerDialogs } from '~/platform/dialogs'

export interface SearchToast {
  type: 'success'
  message: string
}

interface SearchIntegrationsModel {
  /** Nothing for a new one. */
  data?: FederatedConnectionGroup
  /** Through which the dialog shows its toasts. */
  onToast?(toast: SearchToast): void
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Asks for the place of a new home page, or of a copy. `locationId` is where people look now; null for everywhere. */
    createHomepageModal: {
      resolve: { model: { locationId: string | null; copyFromId?: string } }
      result: Pick<Homepage, 'id'> | undefined
    }
    /** Answers once something has been saved, however people leave it then. */
    appConfigHomepageEditor: { resolve: { model: Pick<Homepage, 'id'> & Partial<Homepage> }; result: true }
    /**
     * Where the widgets of columns go that are about to go: the position of a column among those before, or -1 when they
     * are deleted too.
     */
    homepageOrphanWidgetsModal: {
      resolve: {
        model: { columns: readonly HomepageColumn[]; widgets: readonly HomepageWidget[]; newColCount: 1 | 2 }
      }
      result: number
    }

    /** Edits an app, or makes one of null. */
    employeeAppConfigEditAppLink: { resolve: { item: AppLink | null }; result: true }
    employeeAppConfigEditAppLinkCategories: { resolve: object; result: true }

    /** Only the `id` counts: the entry is read again. */
    employeeAppConfigEditNavigation: { resolve: { item: Pick<SectionMenuItem, 'id'> }; result: true }
    /** The menu as a person, a group or the people of a place see it. As oneself does unless somebody is named. */
    employeeAppConfigNavigationPreview: { resolve: { viewer?: TargetTag }; result: void }

    /** Card templates for posts. What is chosen now has its id under either name. */
    brandQuickPostTemplateModal: {
      resolve: { model: { postTemplate?: { id?: string; cardTemplateId?: string | null } } }
      result: CardTemplate
    }

    /** An agreement to read. Without `isReadMode` people can accept it, too. */
    employeeAppConfigArtificialIntelligenceAgreementsModal: {
      resolve: { model: { isReadMode?: boolean; agreementName: string; agreementVersion: string } }
      result: true
    }

    /** Answers the connection as it was saved, or nothing. */
    employeeAppSearchIntegrationsEditModal: {
      resolve: { model: SearchIntegrationsModel }
      result: FederatedConnectionGroup | undefined
    }
  }
}

registerDialogs({
  createHomepageModal: () => import('./home-pages/create-homepage-modal'),
  appConfigHomepageEditor: () => import('./home-pages/editor/homepage-editor'),
  homepageOrphanWidgetsModal: () => import('./home-pages/editor/orphan-widgets-modal'),
  employeeAppSearchIntegrationsEditModal: () => import('./search/search-integrations-edit-modal'),
  employeeAppConfigArtificialIntelligenceAgreementsModal: () => import('./ai/agreements-modal'),
  brandQuickPostTemplateModal: () => import('./brand/brand-quick-post-template-modal'),
  employeeAppConfigEditAppLink: () => import('./apps/app-dialog'),
  employeeAppConfigEditNavigation: () => import('./menu/menu-entry-dialog'),
  employeeAppConfigNavigationPreview: () => import('./menu/menu-preview-dialog'),
  employeeAppConfigEditAppLinkCategories: () => import('./apps/app-categories-dialog'),
})
