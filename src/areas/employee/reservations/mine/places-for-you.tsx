import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { SuggestedPlace } from '~/data/reservations/availability/suggested-place'
import { createLastSeen } from '~/data/reservations/bookings/last-seen'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import { SuggestedPlaces } from '~/parts/reservations/suggested-places'
import { criteriaHelper } from '~/platform/requests/criteria'
import { timeZoneHelper, toWallClock } from '~/platform/time/time-zone-helper'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'

/** Places that this person may want next. One opens to be booked for the time at which it is free. */
export const PlacesForYou = observer(function ResourceSuggestions() {
  return browseReservationUIService.canBookWorkspaces() && browseReservationUIService.isSmartSuggestionsEnabled() ? (
    <Suggestions />
  ) : null
})

const lastPlaces = createLastSeen<SuggestedPlace[]>()

function Suggestions() {
  const { result, hasFailed, reload } = useLoaded(getResourceSuggestions, undefined, lastPlaces.find())
  const lookAgain = useEffectEvent(reload)
  useEffect(() => onReservationChange(() => lookAgain()), [])
  if (hasFailed && !result) return null
  return <SuggestedPlaces places={result} onChoose={book} />
}

/** Without those at whose door people have to stand to book them. */
async function getResourceSuggestions(): Promise<SuggestedPlace[]> {
  const timeZone = timeZoneHelper.getCurrentTimeZone().value
  try {
    const { items } = await availabilityClient.getReservableResourceSuggestions(
      criteriaHelper.withFilters({ limit: 4 }, { timeZone }),
    )
    const places = items
      .map(browseReservationUIService.getResourceWithSupportedActions)
      .filter((place) => place.supportedActions.create)
    lastPlaces.keep(places)
    return places
  } catch (error) {
    console.error('Failed to retrieve resource suggestions', error)
    throw error
  }
}

function book(place: SuggestedPlace): void {
  const { startAt, endAt } = place
  reservationSidebarHelper.openReservationSidebar(place, {
    startDate: startAt ? toWallClock(startAt) : undefined,
    endDate: endAt ? toWallClock(endAt) : undefined,
  })
}
