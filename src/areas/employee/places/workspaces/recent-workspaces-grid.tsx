/*
 * Lists recent buildings and workspaces under headings, in one grid. The grid doesn't load by
 * itself: effects call its reloadData on mount, when the filters change and after a booking
 * changes, and that leads to read. There the recent places are joined with the person's home
 * building, flattened by listItems and marked as selectable or not. Cards and clicks then use the
 * same two type guards to tell headings, workspaces and buildings apart.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { RecentPlaces, RecentWorkspace } from '~/data/reservations/availability/reservation-places-helper'
import { reservationPlacesHelper } from '~/data/reservations/availability/reservation-places-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { placeCards, type PlaceCard } from '~/data/reservations/places/place-cards'
import type { Resource } from '~/data/reservations/places/resource'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { type ListHeading, groupRecentWorkspaces, withHeading } from '~/parts/reservations/search/recent-groups'
import { deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import { BuildingCard, PlaceCardSkeleton, WorkspaceCard, cardWidth } from '../place-cards'

type RecentBuilding = Resource & PlaceCard & GridRecord
/**
 * The guards below tell these apart at run time. Check for a heading first, since isWorkspace
 * looks at nothing but one key.
 */
type RecentItem = RecentBuilding | (RecentWorkspace & GridRecord) | ListHeading

interface Props {
  /** How the places stand at that time. */
  filters: WorkspaceFilters
  options?: {
    /** Places can be ticked. Those whose code has to be scanned only with the second one too, as for concierges. */
    enableSelectable?: boolean
    ignoreInPersonQRCodeRestricton?: boolean
  }
  onWorkspaceClick: (place: RecentWorkspace) => void
  /** Without it, buildings can't be tapped. */
  onBuildingClick?: (building: Resource) => void
  onSelectionChange?: (items: RecentItem[]) => void
  onLoad?: () => void
  /** Hands over what the host may ask of the list. */
  onApiReady?: (api: GridApi<RecentItem>) => void
}

/** Where somebody has booked lately, or what lies around them. The building where they work comes first. */
export const EaPlacesRecentWorkspacesGrid = observer(function EaPlacesRecentWorkspacesGrid({
  filters,
  options = {},
  onWorkspaceClick,
  onBuildingClick,
  onSelectionChange,
  onLoad,
  onApiReady,
}: Props) {
  const grid = useRef<GridApi<RecentItem>>(null)
  const { workspaceEnabled } = readBookableKinds()
  // Compared as text, so a new object with equal filters doesn't cause another reload.
  const question = JSON.stringify(filters)

  const load = useEffectEvent(() => void grid.current?.reloadData())
  // This is also the first load, because the grid is told not to fetch on its own.
  useEffect(() => load(), [question, workspaceEnabled])
  const handOver = useEffectEvent(() => grid.current && onApiReady?.(grid.current))
  // Runs once after mounting, when React has already filled the ref. A callback that the host
  // passes later isn't called.
  useEffect(() => void handOver(), [])
  useEffect(() => onReservationChange(() => load()), [])

  // Worked out while reading and stored on the item, so a change of the options shows after the
  // next reload. With ticking enabled, a place that needs its code scanned is refused unless the
  // second option is exactly true.
  const isSelectable = (item: RecentItem): boolean => {
    if (!options.enableSelectable || isHeading(item)) return false
    const isFree = options.ignoreInPersonQRCodeRestricton === true
    return isFree || !browseReservationUIService.checkResourceNeedsQRCodeForAction(item, 'Create')
  }
  // The whole list comes as a single page, hence the fixed end of page. The home building is
  // looked up after the recent places have arrived, and both must be there before anything shows.
  const read = () =>
    reservationPlacesHelper.getRecentWorkspaces(filters).map(async (places) => {
      const items = listItems(places, await findMyLocation(), workspaceEnabled)
      return {
        items: items.map((item) => ({ ...item, isSelectable: isSelectable(item) })),
        isEndOfPage: true,
      }
    })
  const open = (item: RecentItem) => {
    // Headings are items of the grid like the others, so a click on one has to be dropped here.
    if (isHeading(item)) return
    if (isWorkspace(item)) onWorkspaceClick(item)
    else onBuildingClick?.(item)
  }
  return (
    <ItemGrid<RecentItem>
      ref={grid}
      aria-label={t('EMPLOYEEAPP.PLACES.LABELS.RECENT', 'Places to start from')}
      itemTemplate={RecentCard}
      itemSkeleton={<PlaceCardSkeleton />}
      itemWidth={cardWidth}
      checkBox={options.enableSelectable ? 'always' : 'none'}
      paging={{ type: 'ondemand', itemsPerPage: 6 }}
      retrieveItemsAsyncOnload={false}
      retrieveItemsAsync={read}
      onItemClick={open}
      onSelectionChange={onSelectionChange}
      onDataLoad={() => onLoad?.()}
      emptyState={
        <EmptyState
          imageSrc="images/smcta/no-reservations.svg"
          title={t('EMPLOYEEAPP.PLACES.LABELS.NOTHING_AROUND', 'Nothing to book around you')}
          text={t('EMPLOYEEAPP.PLACES.LABELS.NOTHING_AROUND_HINT', 'Choose a building to see its rooms and desks.')}
        />
      }
    />
  )
})

function RecentCard({ item }: { item: RecentItem }) {
  if (isHeading(item)) return item.name
  return isWorkspace(item) ? <WorkspaceCard place={item} /> : <BuildingCard building={item} />
}

const isHeading = (item: RecentItem): item is ListHeading => item.isHeader === true
/**
 * The mere presence of the key decides, even when the list in it is empty. A building that gained
 * an `events` key would be drawn and opened as a workspace.
 */
const isWorkspace = (item: RecentItem): item is RecentWorkspace => 'events' in item

/** The building where the signed-in person works, if there is something to book in it. */
async function findMyLocation(): Promise<Resource | undefined> {
  // A failed lookup costs no more than the extra building; the recent places still appear.
  const home = await browseReservationUIService.getMyHomeBuilding().catch(() => undefined)
  return home?.isBuilding && home.hasReservableWorkspaces ? home.building : undefined
}

function listItems(places: RecentPlaces, myLocation: Resource | undefined, workspaceEnabled: boolean): RecentItem[] {
  // The home building may be among the recent ones as well. With home 3 and recent 7, 3, 9, the
  // result is 3, 7, 9 and not 3 twice.
  const others = places.buildings.filter(({ id }) => id !== myLocation?.id)
  // Preparing the card works on a copy, so nothing it sets ends up on the object that the service
  // handed out.
  const buildings = myLocation ? [placeCards.processBuilding(deepCopy(myLocation)), ...others] : others
  return [
    ...withHeading(
      'buildings',
      t('EMPLOYEEAPP.PLACES.LABELS.RECENT_BUILDINGS', 'Buildings that you used lately'),
      buildings,
    ),
    ...(workspaceEnabled ? groupRecentWorkspaces(places) : []),
  ]
}
