import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { RetrieveItems } from '~/kit/lists/store/list-record'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { card } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import { usePageTitle } from '~/kit/layout/page-title'
import type { PlaceCard } from '~/data/reservations/place-cards'
import type { ReservableResource } from '~/data/reservations/reservable-resource'
import type { ReservationEvent } from '~/data/reservations/reservation'
import type { Resource } from '~/data/reservations/resource'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import { EventCard } from '~/parts/reservations/event-card'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { readBookableKinds } from '~/data/reservations/places-state'
import { openPlace } from '../open-place'
import { BuildingCard, BuildingCardSkeleton, PlaceCardSkeleton, WorkspaceCard, cardWidth } from '../place-cards'
import { getBuildings, getMyBuildings, getReservations, getWorkspaces } from './place-searches'

/** Buildings, rooms and desks, and the person's own bookings, by name. */
const ReservationPlacesSearch = observer(function ReservationPlacesSearch() {
  const keywords = routerService.getParameter('keywords')
  const title = t('EMPLOYEEAPP.SEARCH.LABELS.RESULTS_FOR', 'Results for “{{keyword}}”', { keyword: keywords })
  usePageTitle(title)
  return (
    <div className={widerStack}>
      <h2 className={text.heading4}>{title}</h2>
      <Results key={keywords} keywords={keywords} />
    </div>
  )
})
export default ReservationPlacesSearch

const Results = observer(function Results({ keywords }: { keywords: string }) {
  const { buildingEnabled, workspaceEnabled } = readBookableKinds()
  const [counts, setCounts] = useState<Partial<Record<string, number>>>({})
  const shared = (id: string) => ({
    keywords,
    isEmpty: counts[id] === 0,
    onCount: (count: number) => setCounts((before) => ({ ...before, [id]: count })),
  })
  const sectionCount = 1 + (buildingEnabled ? 1 : 0) + (workspaceEnabled ? 2 : 0)
  const found = Object.values(counts)
  const isNothing = found.length === sectionCount && found.every((count) => count === 0)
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
      {workspaceEnabled && (
        <Section
          {...shared('workspaces')}
          title={t('COMMON.RESOURCES.WORKSPACES', 'Rooms and desks')}
          search={getWorkspaces}
          failure={t('EMPLOYEEAPP.PLACES.ERRORS.WORKSPACES_NOT_FOUND', 'Error searching workspaces')}
          skeleton={<PlaceCardSkeleton />}
          itemTemplate={FoundWorkspace}
          onOpen={(place) => openPlace(place, reservationFiltersHelper.getDefaultWorkspaceFilters())}
        />
      )}
      {workspaceEnabled && (
        <Section
          {...shared('myBuildings')}
          title={t('EMPLOYEEAPP.PLACES.LABELS.MY_BUILDINGS', 'Buildings to work in')}
          search={getMyBuildings}
          failure={t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings')}
          skeleton={<BuildingCardSkeleton />}
          itemTemplate={FoundBuilding}
          onOpen={({ id }) => void routerService.navigate('browse.places.workspaces', { buildingid: id })}
        />
      )}
      {buildingEnabled && (
        <Section
          {...shared('buildings')}
          title={t('EMPLOYEEAPP.PLACES.LABELS.PASSES', 'Buildings with a pass')}
          search={getBuildings}
          failure={t('EMPLOYEEAPP.PLACES.ERRORS.BUILDINGS_NOT_LOADED', 'Error getting buildings')}
          skeleton={<BuildingCardSkeleton />}
          itemTemplate={FoundBuilding}
          onOpen={(building) => reservationSidebarHelper.openBuildingSidebar(building)}
        />
      )}
      <Section
        {...shared('reservations')}
        title={t('COMMON.RESOURCES.MY_RESERVATIONS', 'Your reservations')}
        search={getReservations}
        failure={t('EMPLOYEEAPP.PLACES.ERRORS.RESERVATIONS_NOT_FOUND', 'Error searching reservations')}
        skeleton={<PlaceCardSkeleton />}
        itemTemplate={FoundReservation}
      />
    </>
  )
})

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
  search: RetrieveItems<Item>
  /** Said when it fails. */
  failure: string
  skeleton: ReactNode
  itemTemplate: (properties: { item: Item }) => ReactNode
  onOpen?: (item: Item) => void
  isEmpty: boolean
  onCount: (count: number) => void
}

/** Each kind of result is read by itself, so one that fails leaves the others. Without any it isn't shown. */
function Section<Item extends GridRecord>(section: SectionProps<Item>) {
  const { title, keywords, search, failure, skeleton, itemTemplate, onOpen, isEmpty, onCount } = section
  return (
    <section className={stack} hidden={isEmpty}>
      <h3 className={text.heading5}>{title}</h3>
      <ItemGrid<Item>
        aria-label={title}
        itemTemplate={itemTemplate}
        itemSkeleton={skeleton}
        itemWidth={cardWidth}
        paging={{ type: 'ondemand', itemsPerPage: 6 }}
        retrieveItemsAsync={(criteria) => search({ ...criteria, keywords })}
        onDataLoad={(items) => onCount(items.length)}
        onDataFailure={() => notificationHelper.showError(failure)}
        onItemClick={onOpen}
      />
    </section>
  )
}
