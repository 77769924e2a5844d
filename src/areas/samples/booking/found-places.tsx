/*
 * Draws the search card of the booking page: a name search, filter pills, a hint at another time
 * and a grid of places, which read the store's `wish` and write to it through `change`. A changed
 * wish leads to a new render and a new query; an effect then has the address written and the grid
 * reloaded, which fetches its pages through `readPlaces`. With the first page, that function also
 * writes `nextFree` and the chosen place into the same `wish`. The effect asks nothing while
 * `isOpening` holds.
 */
import { ListFilter } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { ReservableQuery } from '~/data/reservations/availability-query'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Card } from '~/kit/layout/card'
import type { GridApi } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { CountBadge } from '~/kit/media/badges'
import { ReservationWorkspaceFilterPills } from '~/parts/reservations/filters/reservation-workspace-filter-pills'
import { ReservableResourcesAutocomplete } from '~/parts/reservations/search/reservable-resources-autocomplete'
import {
  ReservationCardWorkspace,
  WorkspaceCardSkeleton,
} from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { AnotherTime } from './another-time'
import * as styles from './booking-page.css'
import type { BookingStore } from './booking-store'
import { readPlaces } from './read-places'

const { getFilterCount, getImportantFilters, getReservablesCriteriaFiltersPost } = reservationFiltersHelper

/** The places that fit, page by page, each with what stands against booking it. */
export const FoundPlaces = observer(function FoundPlaces({ store }: { store: BookingStore }) {
  const { wish, defaults } = store
  const { keywords, filters, search, isOpening, place } = wish
  const grid = useRef<GridApi<ReservableResource>>(null)
  // The keyword is spread in after the filters, so it would win over one that they bring. Empty
  // `keywords` add no key at all: 'lab' gives a `keyword` of 'lab', while '' spreads to nothing.
  const query: ReservableQuery = {
    ...getReservablesCriteriaFiltersPost(search),
    ...(keywords && { keyword: keywords }),
    includeSourceObject: true,
  }
  // `query` is a new object at every render, so as a dependency it would set off the effect each
  // time. Its text differs only when the content does, so a redraw with the same query doesn't ask
  // again.
  const question = JSON.stringify(query)

  // As an effect event it sees the latest store without being a dependency. When it runs, the grid
  // has already been drawn with the `retrieveItemsAsync` that closes over the new query, so the
  // reload doesn't repeat the previous question.
  const ask = useEffectEvent(() => {
    store.writeAddress()
    void grid.current?.reloadData(1)
  })
  // The first request comes from here, as soon as `isOpening` is false, because the grid is told
  // not to load by itself. After that, each new question asks again.
  useEffect(() => {
    if (!isOpening) ask()
  }, [isOpening, question])
  // Also after a booking that came too late: the card then says so.
  useEffect(
    () => browseReservationUIService.subscribe(({ state }) => void (state !== 'start' && grid.current?.reloadData())),
    [],
  )

  // Goes back to the defaults, which needn't mean no filters at all. The chosen place is not part
  // of the change.
  const clear = () => change(wish, { filters: defaults, keywords: '' })

  return (
    <Card title={t('SAMPLES.BOOKING.PLACES', 'Places')} action={<FilterButton store={store} />}>
      <div className={styles.search}>
        <ReservableResourcesAutocomplete
          model={keywords}
          filters={search}
          onWorkspaceSelect={(found) => change(wish, { place: found })}
          onSearchAll={(text) => change(wish, { keywords: text })}
          onSearchClear={() => change(wish, { keywords: '' })}
        />
        <ReservationWorkspaceFilterPills
          filters={filters}
          defaultFilters={defaults}
          onFilterRemoved={({ id }) => change(wish, { filters: { ...wish.filters, [id]: defaults[id] } })}
          onClearFilters={clear}
        />
      </div>
      <AnotherTime store={store} />
      <ItemGrid<ReservableResource>
        ref={grid}
        aria-label={t('SAMPLES.BOOKING.PLACES', 'Places')}
        itemTemplate={PlaceCard}
        itemSkeleton={<WorkspaceCardSkeleton />}
        itemWidth={300}
        chosenId={place?.id ?? null}
        paging={{ type: 'ondemand', itemsPerPage: 12 }}
        retrieveItemsAsyncOnload={false}
        retrieveItemsAsync={(criteria) => readPlaces(store, query, criteria)}
        onItemClick={(chosen) => change(wish, { place: chosen })}
        emptyState={
          <EmptyState
            imageSrc="images/smcta/no-search-results.svg"
            title={t('SAMPLES.BOOKING.NO_PLACES', 'No such place here')}
            text={t('SAMPLES.BOOKING.NO_PLACES_HINT', 'Try another building, or fewer filters.')}
            buttonText={t('SAMPLES.BOOKING.CLEAR', 'Clear filters')}
            onButtonClick={clear}
          />
        }
      />
    </Card>
  )
})

/**
 * Kept at module level so that the grid gets the same component at every render. One made inside
 * `FoundPlaces` would be a new type each time, and React would mount the cards afresh.
 */
const PlaceCard = ({ item }: { item: ReservableResource }) => (
  <ReservationCardWorkspace model={item}>
    <ReservationCardWorkspaceStatus model={item} showReason />
  </ReservationCardWorkspace>
)

const FilterButton = observer(function FilterButton({ store: { wish, defaults } }: { store: BookingStore }) {
  // Counted against the defaults, with both sides cut down to the important filters first. At 0
  // there is no badge.
  const count = getFilterCount(getImportantFilters(wish.filters), getImportantFilters(defaults))
  const choose = async () => {
    // The wish holds the building apart from its filters, but the dialog takes it as the
    // `location` filter, so it is put in under that name for the visit.
    const { building: location, filters } = wish
    const answer = await modalService.ask({
      component: 'reservationWorkspaceFiltersModal',
      size: 'reservation-filters',
      resolve: {
        model: {
          filters: { ...filters, location },
          defaultFilters: defaults,
          options: { showSensors: true, hideRecurrence: true },
        },
      },
    })
    // `location` goes back to null, so the filters never carry a second building beside
    // `wish.building` from here. Without an answer the wish stays as it was.
    if (answer) change(wish, { filters: { ...answer.filters, location: null } })
  }
  return (
    <Button category="blind" size="small" icon={ListFilter} onClick={() => void choose()}>
      {t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      {count > 0 && <CountBadge status="neutral">{count}</CountBadge>}
    </Button>
  )
})
