/*
 * Loads places with the default workspace filters and shows a few of them as cards, chosen so that
 * many statuses are seen. Until the answer comes, a skeleton stands in for the cards, and a failed
 * load replaces the whole grid with a way to try again. The create button works apart from this
 * and just has its choice written beside it.
 */
import { useEffect, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import {
  ReservationCardWorkspace,
  WorkspaceCardSkeleton,
} from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Booking', title: 'Places to book', Example: WorkspaceCards }

function WorkspaceCards() {
  // The employee app's frame reads what people can book; this page has another.
  useEffect(() => void browseReservationUIService.refreshReservationConfiguration(), [])
  const [wanted, setWanted] = useState('')
  const { result, hasFailed, reload } = useLoaded(readPlaces)
  // Stands below all the hooks, since React needs them called in the same order at each render.
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  return (
    <StateGrid>
      <State name="Create, as far as the organisation allows">
        <ReservationCreateButton onClick={setWanted} />
        {wanted}
      </State>
      {result ? (
        pickDifferent(result.items).map((place) => (
          <State key={place.id} name={place.reservableStatus ?? ''}>
            <ReservationCardWorkspace model={place}>
              <ReservationCardWorkspaceStatus model={place} />
            </ReservationCardWorkspace>
          </State>
        ))
      ) : (
        <State name="While it loads">
          <WorkspaceCardSkeleton />
        </State>
      )}
    </StateGrid>
  )
}

/**
 * Asks for far more places than are shown, as pickDifferent can only choose among what has come.
 * The two settings after the spread win over criteria of the same name from the helper.
 */
const readPlaces = () =>
  availabilityClient.getReservableResourcesPost({
    ...reservationFiltersHelper.getReservablesCriteriaFiltersPost(
      reservationFiltersHelper.getDefaultWorkspaceFilters(),
    ),
    includeSourceObject: true,
    limit: 200,
  })

/** Two of each status, those with rules first. */
function pickDifferent(places: ReservableResource[]): ReservableResource[] {
  // A sorted copy, so the loaded result keeps its order. Error counts of 0, 2 and 1 become 2, 1
  // and 0, and places with equal counts stay in the order in which they came.
  const ruled = places.toSorted((one, other) => countErrors(other) - countErrors(one))
  // A place stays if fewer than two before it share its status: of A, A, B, A the last one goes,
  // as it finds two. Places without a status count as one status together.
  return ruled.filter(
    (place, index) =>
      ruled.slice(0, index).filter(({ reservableStatus }) => reservableStatus === place.reservableStatus).length < 2,
  )
}

/**
 * A place that has no validation result counts as 0, just like one with an empty list of errors.
 */
const countErrors = (place: ReservableResource) => place.constraintValidationResult?.errors.length ?? 0
