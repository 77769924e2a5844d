import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { reservationPlacesHelper } from '~/data/reservations/availability/reservation-places-helper'
import { startOfSearch, type WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { FinderOptions } from '~/data/reservations/dialogs/drawer-options'
import { placeCards } from '~/data/reservations/places/place-cards'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import { BuildingButton } from '~/parts/reservations/buildings/building-button'
import { ReservationWorkspaceFilterPills } from '~/parts/reservations/filters/reservation-workspace-filter-pills'
import { WorkspaceFiltersButton } from '~/parts/reservations/filters/workspace-filters-button'
import { NoSuchPlaces } from '~/parts/reservations/no-such-places'
import { groupRecentWorkspaces } from '~/parts/reservations/search/recent-groups'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import type { FinderProps } from '../drawer-props'
import { Finder, FinderRow, FinderRowWithLocation } from './finder'
import { beginFilters, countFilters, writeWhen } from './finder-filters'
import { type FinderEntry, createFinderPicks } from './finder-picks'
import { explainCombination } from './place-combinations'

/** Rooms and desks for a booking that has a time already. */
export default observer(function ResourceFinder({ item: resources, options, close }: FinderProps) {
  const [defaultFilters] = useState(() => beginFilters(options))
  const [filters, setFilters] = useState(() => withDefaultBuilding(defaultFilters, options, resources))
  const [keywords, setKeywords] = useState('')
  const startAt = startOfSearch(defaultFilters)
  const [finder] = useState(() =>
    createFinderPicks({
      startAt,
      resources,
      maxSelectable: options.maxAllowedResources,
      explainRefusal: (place, chosen) =>
        explainCombination(place, chosen, Boolean(options.recurrence)) ?? explainCode(place, startAt, options),
    }),
  )

  const isForRooms = options.types?.includes(ReservationEnums.ResourceType.Room)
  const filterCount = countFilters(filters, defaultFilters)
  const hasFilters = filters.location !== null || filterCount > 0 || keywords !== ''
  const showRecent = !hasFilters && !options.isConcierge

  const clearFilters = () => {
    setFilters({ ...defaultFilters, location: filters.location })
    setKeywords('')
  }
  const search = (criteria: ListCriteria) =>
    getReservableResources(filters, criteria, options, resources.length > 0).map((page) => ({
      ...page,
      items: page.items.map((place) => finder.toEntry(placeCards.processWorkspace(place))),
    }))
  /** Whoever hasn’t booked anything yet finds what there is. */
  const findRecent = (criteria: ListCriteria) =>
    reservationPlacesHelper.getRecentWorkspaces(filters).map<ListAnswer<FinderEntry>>((places) => {
      const items = groupRecentWorkspaces(places).map((item) => ('isHeader' in item ? item : finder.toEntry(item)))
      return items.length > 0 ? { items, totalItems: items.length } : search(criteria)
    })
  return (
    <Finder
      title={
        finder.canTick
          ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ADD_PLACES', 'Add rooms or desks')
          : isForRooms
            ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_ROOM', 'Which room?')
            : t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PLACE', 'Which room or desk?')
      }
      subtitle={writeWhen(defaultFilters)}
      finder={finder}
      filters={filters}
      keywords={keywords}
      onSearch={setKeywords}
      onClearSearch={clearFilters}
      searchPlaceholder={
        isForRooms
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.ROOMS_SEARCH_LABEL', 'Name of a room')
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.WORKSPACES_SEARCH_LABEL', 'Name of a room or desk')
      }
      // A series takes long to check.
      itemsPerPage={options.recurrence ? 5 : 20}
      itemTemplate={filters.location ? FinderRow : FinderRowWithLocation}
      retrieveItemsAsync={(criteria) => (showRecent && !criteria.cursor ? findRecent(criteria) : search(criteria))}
      failure={t('EMPLOYEEAPP.PLACES.ERRORS.WORKSPACES_NOT_LOADED', 'Error getting available workspaces')}
      emptyState={<NoSuchPlaces onClear={filterCount > 0 ? clearFilters : undefined} />}
      onAddItems={close}
    >
      <BuildingButton
        model={filters.location}
        isConcierge={options.isConcierge}
        onChange={(location) =>
          setFilters({ ...filters, location, floor: null, floorSource: null, zone: null, zones: [] })
        }
      />
      <WorkspaceFiltersButton
        size="small"
        filters={filters}
        defaultFilters={defaultFilters}
        options={{ hideRecurrence: true, hideShowColleagues: true }}
        onChange={setFilters}
      />
      <ReservationWorkspaceFilterPills
        filters={filters}
        defaultFilters={defaultFilters}
        onFilterRemoved={({ id }) => setFilters((before) => ({ ...before, [id]: defaultFilters[id] }))}
        onClearFilters={clearFilters}
      />
    </Finder>
  )
})

/** People look for more in the building where the booking is. */
function withDefaultBuilding(
  filters: WorkspaceFilters,
  { defaultBuildingId: id }: FinderOptions,
  resources: readonly ReservableResource[],
): WorkspaceFilters {
  const name = resources.find(({ networkId }) => networkId === id)?.networkName
  return id ? { ...filters, location: { id, name } } : filters
}

function explainCode(place: ReservableResource, startAt: Date, options: FinderOptions): string | undefined {
  const isFree =
    options.ignoreInPersonQRCodeRestricton === true ||
    !browseReservationUIService.checkResourceNeedsQRCodeForAction(place, 'Create', startAt)
  return isFree
    ? undefined
    : t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.CHECKING_RESOURCE_AVAILABILTY_FOR_TIME_QR_CODE_REQUIRED',
        'To book it, scan the code at the place.',
      )
}

function getReservableResources(
  filters: WorkspaceFilters,
  { keywords, cursor, limit }: ListCriteria,
  { isConcierge, types }: FinderOptions,
  hasPlaces: boolean,
) {
  const { getConciergeReservableResourcesPost, getReservableResourcesPost } = availabilityClient
  const find = isConcierge ? getConciergeReservableResourcesPost : getReservableResourcesPost
  return find({
    ...reservationFiltersHelper.getReservablesCriteriaFiltersPost(filters),
    ...(types && filters.type === 'all' && { types }),
    includeSourceObject: true,
    limit,
    // Zones come last where they can’t be chosen any more.
    ...(hasPlaces && browseReservationUIService.isReservableNeighborhoodEnabled() && { sortBy: 'type' }),
    ...(keywords && { keyword: keywords }),
    ...(cursor && { page: cursor }),
  })
}
