import type { VisitorFilters } from '~/data/visitors/visitor-choices'
import { registerDialogs } from '~/platform/dialogs'
import type { BookedVisitor, VisitorFormModel } from './visitor-form'

declare module '~/platform/dialogs' {
  interface Dialogs {
    visitorFiltersModal: {
      resolve: {
        model: {
          filters: VisitorFilters
          defaultFilters: Required<VisitorFilters>
          /** Offers the host too, to those who see the visitors of others. */
          hasHosts?: boolean
        }
      }
      result: Required<VisitorFilters>
    }
    visitorFormModal: { resolve: { model: VisitorFormModel }; result: BookedVisitor }
  }
}

registerDialogs({
  visitorFiltersModal: () => import('./visitor-filters-dialog'),
  visitorFormModal: () => import('./visitor-form'),
})
