/*
 * Puts the parts for finding a place on one page and lets them work on shared state. The chosen
 * building feeds both building fields and, as `location`, the filter dialog and the search. The
 * filters come from the dialog, are shown and removed as pills, and narrow the search too. What is
 * picked in the search is only written out as text.
 */
import { useEffect, useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { EventFilters, WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { Button } from '~/kit/buttons/button'
import { row } from '~/kit/styles/arranging.css'
import {
  type ChosenBuilding,
  ReservationBuildingTypeahead,
} from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationEventFiltersBtn } from '~/parts/reservations/filters/reservation-event-filters-btn'
import { ReservationWorkspaceFilterPills } from '~/parts/reservations/filters/reservation-workspace-filter-pills'
import { ReservationPlaceField } from '~/parts/reservations/place-field'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import { modalService } from '~/platform/dialogs'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'Finding a place', Example: BookingSearch }

function BookingSearch() {
  // The employee app's frame reads what people can book; this page has another.
  useEffect(() => void browseReservationUIService.refreshReservationConfiguration(), [])
  // Both building fields read and write this one value, so a choice in either shows in the other,
  // though they ask for different sets of buildings.
  const [building, setBuilding] = useState<ChosenBuilding | null>(null)
  const [place, setPlace] = useState<Resource | null>(null)
  // The function itself is passed, not its result, so React calls it for the initial state and not
  // on each render. Keeping the outcome in state gives the dialog, the pills and the reset the
  // same defaults for as long as the page is mounted.
  const [defaults] = useState(reservationFiltersHelper.getDefaultWorkspaceFilters)
  // Begins as the very object in `defaults`, so it must be replaced and never changed in place, or
  // the defaults would change with it. Removing a pill therefore copies the filters and puts back
  // the default of that one key; clearing sets `defaults` again.
  const [filters, setFilters] = useState<WorkspaceFilters>(defaults)
  // Starts empty, which `Partial` allows. These filters are for bookings and don't reach the
  // search for places below.
  const [eventFilters, setEventFilters] = useState<Partial<EventFilters>>({})
  const [found, setFound] = useState('')
  // Null until a building with an id is chosen. It is derived on each render and laid over the
  // filters where they are used, so a new building takes effect in the dialog and the search
  // without a change to `filters`.
  const location = building?.id ? { id: building.id, name: building.name } : null
  // Hands the dialog a fresh object that holds the current filters with the location on top, next
  // to the defaults.
  const choose = async () => {
    const answer = await modalService.ask({
      component: 'reservationWorkspaceFiltersModal',
      resolve: {
        model: { filters: { ...filters, location }, defaultFilters: defaults, options: { showSensors: true } },
      },
    })
    // A dialog that ends without an answer leaves the filters as they were.
    if (answer) setFilters(answer.filters)
  }
  return (
    <div className={fields}>
      <State name="Buildings that are open to you" wide>
        <ReservationBuildingTypeahead label="Building" model={building} onChange={setBuilding} />
      </State>
      <State name="Places that one looks after" wide>
        <ReservationPlaceField label="Place" value={place} onChange={setPlace} />
      </State>
      <State name="Buildings with passes" wide>
        <ReservationBuildingTypeahead
          label="Building"
          options={{ getReservableBuildings: true }}
          model={building}
          onChange={setBuilding}
        />
      </State>
      <State name="Filters of places" wide>
        <span className={row}>
          <Button category="blind" onClick={() => void choose()}>
            Filters
          </Button>
        </span>
        <ReservationWorkspaceFilterPills
          filters={filters}
          defaultFilters={defaults}
          onFilterRemoved={({ id }) => setFilters((before) => ({ ...before, [id]: defaults[id] }))}
          onClearFilters={() => setFilters(defaults)}
        />
      </State>
      <State name="Filters of bookings" wide>
        <span className={row}>
          <ReservationEventFiltersBtn filters={eventFilters} onChange={setEventFilters} />
        </span>
      </State>
      <State name="Places and people" wide>
        <ReservableResourcesAutocomplete
          options={{ includePeople: true }}
          filters={{ ...filters, location }}
          onWorkspaceSelect={({ name }) => setFound(`A place: ${name}`)}
          onPersonSelect={({ name, events }) => setFound(`${name}, ${events.length} bookings`)}
          onSearchAll={(keywords) => setFound(`All that match “${keywords}”`)}
        />
        {found}
      </State>
    </div>
  )
}
