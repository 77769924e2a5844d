import type { VisitorChoice, VisitorQuestion } from '~/data/visitors/visitor-settings'
import type { WatchlistEntry } from '~/data/visitors/watchlist-client'
import type { Grant } from '~/parts/grants/grant'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Changes a question of the visitors' form, or adds one. Answers once it is saved. */
    visitorsEditField: { resolve: { item?: VisitorQuestion }; result: true }
    /** Shows the form as visitors see it, and stores nothing. */
    visitorsPreregistrationPreview: { resolve: object; result: void }
    /** Changes the grant, or makes one at the location. */
    visitorsGatekeeperModal: { resolve: { item?: Grant; location?: ChosenNetwork }; result: Grant | null }
    visitorsEditWatchlistEntry: { resolve: { item?: WatchlistEntry }; result: WatchlistEntry | null }
    /** Changes a type of visitors or a purpose of visits, or adds one. */
    visitorsSettingsTypePurposeEdit: {
      resolve: { model: { item?: VisitorChoice; category: 'Type' | 'Purpose' } }
      result: VisitorChoice | null
    }
  }
}

registerDialogs({
  visitorsEditField: () => import('./settings/questions/visitors-edit-field'),
  visitorsPreregistrationPreview: () => import('./settings/questions/visitors-preregistration-preview'),
  visitorsGatekeeperModal: () => import('./settings/facilitators/visitors-gatekeeper-modal'),
  visitorsEditWatchlistEntry: () => import('./settings/watchlist/visitors-edit-watchlist-entry'),
  visitorsSettingsTypePurposeEdit: () => import('./settings/choices/visitors-settings-type-purpose-edit'),
})
