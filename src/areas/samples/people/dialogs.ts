/*
 * Makes the move dialog known by name, with types for its input and answer, and imports it on
 * demand.
 */
import type { User, UserFilters } from '~/data/users/user'
import { registerDialogs } from '~/platform/dialogs'

declare module '~/platform/dialogs' {
  interface Dialogs {
    samplePeopleMoveModal: { resolve: { people: User[]; places: UserFilters['homeLocations'] }; result: true }
  }
}

registerDialogs({ samplePeopleMoveModal: () => import('./move-dialog') })
