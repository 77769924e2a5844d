import { useEffect, useEffectEvent } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import type { ReservableResourceSuggestion } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { startOfSearch, type WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { useLoaded } from '~/kit/layout/use-loaded'
import { SuggestedPlaces } from '~/parts/reservations/suggested-places'
import { criteriaHelper } from '~/platform/requests/criteria'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'

interface Props {
  filters: WorkspaceFilters
  onChoose: (place: ReservableResourceSuggestion) => void
}

/** Up to three places in the building that are free next for as long as somebody wants. For another, take another `key`. */
export function ResourceSuggestions({ filters, onChoose }: Props) {
  const { location, duration, timeZone } = filters
  const isAsked = browseReservationUIService.isSmartSuggestionsEnabled() && typeof duration === 'number'
  // The list below has the same places, so nobody misses them when they don't come.
  const { result, hasFailed, reload } = useLoaded(
    async () => (location && isAsked ? findSuggestions(location.id, duration, startOfSearch(filters)) : []),
    undefined,
    isAsked ? undefined : [],
  )
  const lookAgain = useEffectEvent(reload)
  useEffect(() => onReservationChange(() => lookAgain()), [])

  if (hasFailed && !result) return null
  return <SuggestedPlaces places={result} wantedAt={startOfSearch(filters)} timeZone={timeZone} onChoose={onChoose} />
}

const findSuggestions = (buildingId: string, duration: number, startAt: Date) =>
  availabilityClient
    .getReservableResourceSuggestions(
      criteriaHelper.withFilters(
        { limit: 3 },
        {
          timeZone: timeZoneHelper.getCurrentTimeZone().value,
          buildingId,
          startAt,
          WorkspaceReservationDurationInMinutes: duration,
        },
      ),
    )
    .map(({ items }) => items)
