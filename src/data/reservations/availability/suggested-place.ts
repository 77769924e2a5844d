import { type SupportedActions, supportedActions } from '../bookings/supported-actions'
import type { ReservableResourceSuggestion } from './reservable-resource'

export interface SuggestedPlace extends ReservableResourceSuggestion {
  supportedActions: SupportedActions
}

/** A suggested place, as lists of suggestions show it. */
export const getResourceWithSupportedActions = (place: ReservableResourceSuggestion): SuggestedPlace => ({
  ...place,
  supportedActions: supportedActions.getResouceSupportedActions(
    place,
    false,
    place.startAt ? new Date(place.startAt) : undefined,
  ),
})
