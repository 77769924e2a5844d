/*
 * Adds to a suggestion what people can do at that place. The result is a shallow copy, so the
 * suggestion itself isn't changed, and one without a start passes no date on.
 */
import type { ReservableResourceSuggestion } from './reservable-resource'
import { type SupportedActions, supportedActions } from './supported-actions'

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
