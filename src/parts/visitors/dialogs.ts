import type { VisitorFilters } from '~/data/visitors/visitor-choices'
import { registerDialogs } from '~/platform/dialogs'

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
  }
}

registerDialogs({
  visitorFiltersModal: () => import('./visitor-filters-dialog'),
})
