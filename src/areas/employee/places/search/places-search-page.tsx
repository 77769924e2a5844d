/*
 * Shows what a typed name finds, in one section for each kind of result. Results decides which
 * kinds apply and keeps a map of those that have answered, which sets the order on screen and
 * tells when nothing was found. Each Section does its own search through its grid and reports back
 * with onArrive. The searches pass through one shared chain from createTurns, so quick answers
 * tend to appear in the order in which they were asked for, while a slow one can't hold up the
 * rest for long.
 */
import { observer } from 'mobx-react-lite'
import { type ReactElement, type ReactNode, useState } from 'react'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import { stack } from '~/kit/styles/arranging.css'
import { card } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import { usePageTitle } from '~/kit/layout/page-title'
import type { PlaceCard } from '~/data/reservations/places/place-cards'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import type { Resource } from '~/data/reservations/places/resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import { EventCard } from '~/parts/reservations/event-card'
import type { Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import { openPlace } from '../open-place'
import { BuildingCard, BuildingCardSkeleton, PlaceCardSkeleton, WorkspaceCard, cardWidth } from '../place-cards'
import { getBuildings, getMyBuildings, getReservations, getWorkspaces } from './place-searches'
import * as styles from './places-search-page.css'

/** Buildings, rooms and desks, and the person's own bookings, by name. */
const ReservationPlacesSearch = observer(function ReservationPlacesSearch() {
  const keywords = routerService.getParameter('keywords')
  const title = t('EMPLOYEEAPP.SEARCH.LABELS.RESULTS_FOR', 'Results for “{{keyword}}”', { keyword: keywords })
  usePageTitle(title)
  return (
    <div className={styles.results}>
      <h2 className={text.heading4}>{title}</h2>
      <Results key={keywords} keywords={keywords} />
    </div>
  )
})
export default ReservationPlacesSearch

/**
 * Mounted afresh for each new search text, because the parent uses it as the key. The counts and
 * the chain of turns therefore never carry over from an earlier search.
 */
const Results = observer(function Results({ keywords }: { keywords: string }) {
  const { buildingEnabled, workspaceEnabled } = readBookableKinds()
  /** How much there is of each kind that has arrived, in that order; missing for one that has failed. */
  const [counts, setCounts] = useState<ReadonlyMap<string | null, number | undefined>>(new Map())
  // The function itself is passed, so React calls it once on mount. Calling it in each render
  // would start new chains, and the sections would no longer wait for each other.
  const [inTurn] = useState(createTurns)
  // The id must equal the key of the section, because the lookups below find the counts by that
  // key.
  const shared = (id: string) => ({
    keywords,
    inTurn,
    isWaiting: !counts.has(id),
    isEmpty: counts.get(id) === 0,
    // A new Map makes React notice the change, and building on the previous one keeps answers that
    // arrive together. Setting an id again leaves it at its old position, so a section that
    // reloads doesn't move.
    onArrive: (count?: number) => setCounts((before) => new Map(before).set(id, count)),
  })
  const sections = [
    workspaceEnabled && (
      <Section
        key="workspaces"
        {...shared('workspaces')}
        title={t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks')}
        search={getWorkspaces}
        failure={t('EMPLOYEEAPP.PLACES.ERRORS.WORKSPACES_NOT_FOUND', 'Error searching workspaces')}
        skeleton={<PlaceCardSkeleton />}
        itemTemplate={FoundWorkspace}
        onOpen={(place) => openPlace(place, reservationFiltersHelper.getDefaultWorkspaceFilters())}
      />
    ),
    workspaceEnabled && (
      <Section
        key="myBuildings"
        {...shared('myBuildings')}
        title={t('EMPLOYEEAPP.PLACES.LABELS.MY_BUILDINGS', 'Buildings to work in')}
        search={getMyBuildings}
        failure={t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings')}
        skeleton={<BuildingCardSkeleton />}
        itemTemplate={FoundBuilding}
        onOpen={({ id }) => void routerService.navigate('browse.places.workspaces', { buildingid: id })}
      />
    ),
    buildingEnabled && (
      <Section
        key="buildings"
        {...shared('buildings')}
        title={t('EMPLOYEEAPP.PLACES.LABELS.PASSES', 'Buildings with a pass')}
        search={getBuildings}
        failure={t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings')}
        skeleton={<BuildingCardSkeleton />}
        itemTemplate={FoundBuilding}
        onOpen={(building) => reservationSidebarHelper.openBuildingSidebar(building)}
      />
    ),
    <Section
      key="reservations"
      {...shared('reservations')}
      title={t('COMMON.RESOURCES.MY_RESERVATIONS', 'Your reservations')}
      search={getReservations}
      failure={t('EMPLOYEEAPP.PLACES.ERRORS.RESERVATIONS_NOT_FOUND', 'Error searching reservations')}
      skeleton={<PlaceCardSkeleton />}
      itemTemplate={FoundReservation}
    />,
  ].filter((section) => section !== false)
  // A kind that is still waiting or has failed gives undefined, not 0, so people aren't told that
  // nothing exists when a search broke.
  const isNothing = sections.every(({ key }) => counts.get(key) === 0)
  // What people see stays where it is: a late one comes below, in the room that is kept there.
  const arrived = [...counts.keys()]
  // If the reservations arrive first and the workspaces second, they get 0 and 1, and those still
  // waiting get 2. The sort is stable, so the waiting ones keep the order in which they are
  // written above.
  const placeOf = ({ key }: ReactElement) => (counts.has(key) ? arrived.indexOf(key) : counts.size)
  return (
    <>
      {isNothing && (
        <EmptyState
          role="status"
          imageSrc="images/smcta/no-search-results.svg"
          title={t('EMPLOYEEAPP.PLACES.LABELS.NO_RESULTS', 'No place or reservation is called “{{keywords}}”', {
            keywords,
          })}
          text={t('EMPLOYEEAPP.PLACES.LABELS.NO_RESULTS_HINT', 'Try a part of the name.')}
        />
      )}
      {sections.toSorted((one, other) => placeOf(one) - placeOf(other))}
      {counts.size < sections.length && (
        <ItemGrid
          // Results take its place, and a new one begins below them. The same one would jump down there.
          key={counts.size}
          itemTemplate={FoundWorkspace}
          itemSkeleton={<PlaceCardSkeleton />}
          itemWidth={cardWidth}
          paging={paging}
          retrieveItemsAsyncOnload={false}
        />
      )}
    </>
  )
})

/**
 * These templates stand outside the components, so each render hands the grid the same function.
 */
const FoundWorkspace = ({ item }: { item: ReservableResource }) => <WorkspaceCard place={item} />
const FoundBuilding = ({ item }: { item: (Resource | ReservableResource) & PlaceCard }) => (
  <BuildingCard building={item} />
)
const FoundReservation = ({ item }: { item: ReservationEvent }) => (
  <div className={card}>
    <EventCard event={item} />
  </div>
)

interface SectionProps<Item extends GridRecord> {
  title: string
  keywords: string
  /**
   * A Task rather than a plain promise, because the grid's request must stay cancellable on its
   * way through the turns.
   */
  search: (criteria: ListCriteria) => Task<ListAnswer<Item>>
  inTurn: ReturnType<typeof createTurns>
  /** Said when it fails. */
  failure: string
  skeleton: ReactNode
  itemTemplate: (properties: { item: Item }) => ReactNode
  onOpen?: (item: Item) => void
  isWaiting: boolean
  /**
   * False after a failure as well, so a section that has failed isn't hidden.
   */
  isEmpty: boolean
  /**
   * A call without a count means failure. It still ends the waiting.
   */
  onArrive: (count?: number) => void
}

/**
 * Shared with the placeholder grid in Results, so that both work with the same page size.
 */
const paging = { type: 'ondemand', itemsPerPage: 6 } as const

/** Each kind of result is read by itself, so one that fails leaves the others. Without any it isn't shown. */
function Section<Item extends GridRecord>(section: SectionProps<Item>) {
  const { title, keywords, search, inTurn, failure, skeleton, itemTemplate, onOpen, isWaiting, isEmpty, onArrive } =
    section
  // A waiting section has to stay mounted although nobody sees it: its own grid does the search,
  // and without the grid no answer would ever arrive.
  return (
    <section className={isWaiting ? styles.waiting : stack} hidden={isEmpty}>
      <h3 className={text.heading5}>{title}</h3>
      <ItemGrid<Item>
        aria-label={title}
        itemTemplate={itemTemplate}
        itemSkeleton={skeleton}
        itemWidth={cardWidth}
        paging={paging}
        retrieveItemsAsync={(criteria) => inTurn(search({ ...criteria, keywords }))}
        onDataLoad={(items) => onArrive(items.length)}
        onDataFailure={() => {
          // Reported before the message, so that the section leaves the waiting state and the
          // placeholder can go once the others are there.
          onArrive()
          return notificationHelper.showError(failure)
        }}
        onItemClick={onOpen}
      />
    </section>
  )
}

/** Milliseconds. */
const patience = 400

/** Hands on answers in the order in which they were asked for, as long as none takes much longer than the others. */
function createTurns() {
  // The end of the queue. It starts out settled, so the first answer waits for nobody.
  let last: Promise<unknown> = Promise.resolve()
  return <Answer,>(answer: Task<Answer>) => {
    // Taken now, while it still means the search asked for just before. Read later, it could be
    // this very answer, which would then wait for itself until the patience runs out.
    const before = last
    // The delay keeps the result or the failure as it is. The patience counts from the moment this
    // answer is in: if it takes 100 ms and the one before takes 300, it is handed on at 300; if
    // the one before takes 900, at 500.
    const inTurn = answer.finally(() => Promise.race([before, new Promise((go) => setTimeout(go, patience))]))
    // A failure must not travel down the queue. If this could reject, the race in the next turn
    // would reject too and replace a good answer with someone else's error.
    last = inTurn.catch(() => {})
    // The chained promise is given the request's own cancel, so whoever holds it can still stop
    // the request.
    return Object.assign(inTurn, { cancel: answer.cancel })
  }
}
