/*
 * Searches the workspaces that fit the filters and shows them in a paged grid, with a name search,
 * filter controls and suggestions around it. The host owns the filters: a change here goes out
 * through onFiltersChange and counts once it returns as a prop, while the typed name is kept here.
 * Filters and name together form a question, and a new question reloads the grid from its first
 * page. Each page is fetched by getReservableResources, which also adds the people present to
 * every place.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { timesOf } from '~/data/reservations/availability/reservable-search'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { type PersonThere, getCurrentEventAttendees } from '~/data/reservations/people/people-there'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { grow, row, wideStack } from '~/kit/styles/arranging.css'
import { ReservationWorkspaceFilterPills } from '~/parts/reservations/filters/reservation-workspace-filter-pills'
import { WorkspaceFiltersButton } from '~/parts/reservations/filters/workspace-filters-button'
import { NoSuchPlaces } from '~/parts/reservations/no-such-places'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { PlaceCardSkeleton, WorkspaceCard, cardWidth } from '../place-cards'
import { ResourceSuggestions } from './resource-suggestions'

/**
 * Taken off their object, so these helpers have to work without `this`.
 */
const { getFilterCount, getImportantFilters, getReservablesCriteriaFiltersPost } = reservationFiltersHelper

interface Props {
  filters: WorkspaceFilters
  /** What counts as no filter. */
  defaultFilters: WorkspaceFilters
  /**
   * The filter button and the pills show unless this is explicitly false. The name search stays
   * either way.
   */
  options?: { showLocalFilters?: boolean }
  onWorkspaceClick: (place: ReservableResource) => void
  /** People have changed or cleared the filters here. They count when they come back as `filters`. */
  onFiltersChange: (filters: WorkspaceFilters, filterCount: number) => void
}

/** The rooms and desks that fit, page by page, and what is free soonest. */
export const EaPlacesReservableWorkspacesGrid = observer(function EaPlacesReservableWorkspacesGrid({
  filters,
  defaultFilters,
  options: { showLocalFilters = true } = {},
  onWorkspaceClick,
  onFiltersChange,
}: Props) {
  const grid = useRef<GridApi<FoundPlace>>(null)
  const [keywords, setKeywords] = useState('')
  // Both sides are cut down to the important filters before they are compared. At 0, and with no
  // name typed, the suggestions appear.
  const filterCount = getFilterCount(getImportantFilters(filters), getImportantFilters(defaultFilters))
  // Whoever types a name may mean the printer. A list without one is for booking.
  const search = keywords ? filters : { ...filters, isReservable: undefined }
  // Built from what the request would contain, not from the filters themselves, so a new object
  // that asks for the same thing doesn't reload. The name is added because it is sent separately.
  const question = JSON.stringify([getReservablesCriteriaFiltersPost(search), keywords])

  const startAgain = useEffectEvent(() => void grid.current?.reloadData(1))
  // Also the first load, since the grid doesn't fetch on its own. A new question names page 1, as
  // the old position means nothing in other results.
  useEffect(() => startAgain(), [question])
  // The question is the same after a booking, so no page is named here.
  useEffect(() => onReservationChange(() => void grid.current?.reloadData()), [])

  // Changing the filters as a whole drops the typed name. Removing a single pill calls
  // onFiltersChange directly and so keeps it.
  const filtersChange = (changed: WorkspaceFilters, count: number) => {
    setKeywords('')
    onFiltersChange(changed, count)
  }
  const clearFilters = () => {
    // Clearing keeps where and when somebody is looking, and the rest falls back to the defaults.
    // These four go last in the spread, or the defaults would overwrite them.
    const { location, startDate, duration, timeZone } = filters
    filtersChange({ ...defaultFilters, location, startDate, duration, timeZone }, 0)
  }
  return (
    <div className={wideStack}>
      <div className={row}>
        <div className={grow}>
          <ReservableResourcesAutocomplete
            model={keywords}
            filters={filters}
            onWorkspaceSelect={onWorkspaceClick}
            onSearchAll={setKeywords}
            onSearchClear={() => setKeywords('')}
          />
        </div>
        {showLocalFilters && (
          <WorkspaceFiltersButton
            filters={filters}
            defaultFilters={defaultFilters}
            options={{ showSensors: true }}
            onChange={filtersChange}
          />
        )}
      </div>
      {showLocalFilters && (
        <ReservationWorkspaceFilterPills
          filters={filters}
          defaultFilters={defaultFilters}
          onFilterRemoved={({ id }) =>
            onFiltersChange({ ...filters, [id]: defaultFilters[id] }, Math.max(0, filterCount - 1))
          }
          onClearFilters={clearFilters}
        />
      )}
      {!keywords && filterCount === 0 && (
        <ResourceSuggestions
          key={`${filters.location?.id} ${filters.startDate.toString()} ${filters.duration}`}
          filters={filters}
          onChoose={onWorkspaceClick}
        />
      )}
      <ItemGrid<FoundPlace>
        ref={grid}
        aria-label={t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks')}
        itemTemplate={FoundWorkspace}
        itemSkeleton={<PlaceCardSkeleton />}
        itemWidth={cardWidth}
        paging={{ type: 'virtual', itemsPerPage: 12 }}
        retrieveItemsAsyncOnload={false}
        retrieveItemsAsync={(criteria) => getReservableResources(search, keywords, criteria)}
        onDataFailure={() =>
          notificationHelper.showError(
            t('EMPLOYEEAPP.PLACES.ERRORS.WORKSPACES_NOT_LOADED', 'Error getting available workspaces'),
          )
        }
        onItemClick={onWorkspaceClick}
        emptyState={<NoSuchPlaces onClear={filterCount > 0 || keywords ? clearFilters : undefined} />}
      />
    </div>
  )
})

/**
 * What the grid holds: the place as it was found, plus people worked out once for each page when
 * it arrives.
 */
interface FoundPlace extends ReservableResource {
  /** Who is there at that time, where people want to see it. */
  currentAttendees: PersonThere[]
}

const FoundWorkspace = ({ item }: { item: FoundPlace }) => <WorkspaceCard place={item} people={item.currentAttendees} />

/** A series takes long to check, so few places come at a time. */
function getReservableResources(filters: WorkspaceFilters, keywords: string, { cursor, limit }: ListCriteria) {
  const { isReservableNeighborhoodEnabled, isSurfaceSensorInformationEnabled } = browseReservationUIService
  // Either of the two settings is enough to ask for the sorted list. With both off, the second
  // argument is left out altogether.
  const isSorted = isReservableNeighborhoodEnabled() || isSurfaceSensorInformationEnabled()
  // Later keys win over those from the filters. A series asks for 6 places whatever limit the grid
  // gives. An empty name or a missing cursor spreads to nothing, so neither key is sent.
  const reading = availabilityClient.getReservableResourcesPost(
    {
      ...getReservablesCriteriaFiltersPost(filters),
      includeSourceObject: true,
      limit: filters.recurrence ? 6 : limit,
      ...(keywords && { keyword: keywords }),
      ...(cursor && { page: cursor }),
    },
    isSorted ? { criteria: { sortBy: '-type' }, options: { noMaxResult: true } } : undefined,
  )
  return reading.map((page) => ({
    ...page,
    items: page.items.map((place): FoundPlace => ({ ...place, currentAttendees: findPeople(place, filters) })),
  }))
}

/** Those who are there at the moment that was searched, whatever the clocks show here. */
function findPeople(place: ReservableResource, filters: WorkspaceFilters) {
  // An empty list, not undefined, so the card gets a list in each case.
  if (!filters.showAttendees) return []
  const { startat, endat, IsAllDayEvent: isAllDay } = timesOf(filters)
  // Without a real start there is no moment to look at, so nobody is listed.
  if (!(startat instanceof Date)) return []
  // From 09:00 to 10:30 this gives 5,400,000 / 60,000 = 90 minutes. Without an end it is 0.
  const minutes = endat instanceof Date ? Math.round((endat.getTime() - startat.getTime()) / 60_000) : 0
  // Compared with true, so a missing value counts as not all day.
  return getCurrentEventAttendees(place, startat, minutes, isAllDay === true)
}
