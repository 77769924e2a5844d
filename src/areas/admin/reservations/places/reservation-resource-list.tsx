import { useCurrentStateAndParams } from '@uirouter/react'
import { ListChecks, QrCode } from 'lucide-react'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { resourceEvents } from '~/data/reservations/places/resource-events'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import { useListQuery } from '~/parts/records/use-list-query'
import { editAction } from '~/parts/records/usual-actions'
import { onComingBack } from '~/platform/browser/coming-back'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { actOnResources, openPlaceEditor } from './place-actions'
import { getPlaceColumns } from './place-columns'
import { clearSubType, getPlaceFilters, getPlaceOrders } from './place-filters'
import { type ListedResource, toPlaceRow } from './place-rows'
import { readShown, type ShownPlaces } from './shown-places'

interface Props {
  shown: ShownPlaces
  providers: readonly ReservationProvider[]
  /** What to do where nothing is yet. */
  emptyAction?: ReactNode
  /** Further buttons of the bar. */
  children?: ReactNode
}

/** The places that somebody looks after, as far as the sidebar and the filters leave them. It follows what happens to them. */
export function ReservationResourceList({ shown, providers, emptyAction, children }: Props) {
  const [selection] = useState(createSelection<ListedResource>)
  const [found, setFound] = useState<number>()
  const table = useRef<TableApi<ListedResource>>(null)
  const total = useLoaded(() => readShown({ limit: 0 }, shown))
  const count = total.result?.size
  const readAgain = () => {
    void table.current?.reloadData()
    total.reload()
  }
  useResourceEvents((type, ids) => {
    if (type === ConsoleEventEnums.Resources.ResourceDelete) ids.forEach((id) => table.current?.removeItem(id))
    readAgain()
  })
  // What a calendar brings arrives while people are elsewhere.
  const catchUp = useEffectEvent(readAgain)
  useEffect(() => onComingBack(() => catchUp()), [])

  const { types } = useCurrentStateAndParams().params
  const type = typeof types === 'string' ? types : undefined
  const { bar, list } = useListQuery('reservations.resources', getPlaceFilters(shown, type), getPlaceOrders())
  const act = async (action: string, rows: readonly ListedResource[]) => {
    if (action === 'all') return table.current?.toggleCheckAll(true)
    const isDone = await actOnResources(
      action,
      rows.map(({ record }) => record),
    )
    if (isDone && rows.length > 1) selection.clear()
  }
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)

  const provider = providers.find(({ id }) => id === shown.provider)
  const bringsOnlyBookings = provider?.syncType === ReservationEnums.SyncType.Calendar

  const name = t('RESERVATIONS.TABS.RESOURCES', 'Resources')
  return (
    <>
      <ListBar
        {...bar}
        aria-label={name}
        onChange={(query) => bar.onChange(clearSubType(query, type))}
        searchPlaceholder={
          count
            ? t('RESERVATIONS.RESOURCES.SEARCH_COUNT', 'Search {{count | one: # place | other: # places}}', {
                count: writeCount(count),
              })
            : t('RESERVATIONS.RESOURCES.SEARCH', 'Search places')
        }
        totalItems={count}
        totalFilteredItems={found}
      >
        {children}
      </ListBar>
      <ItemTable
        {...list}
        ref={table}
        aria-label={name}
        columns={getPlaceColumns(providers)}
        selection={selection}
        // On a card it would lie on the picture.
        checkBox={hasRoom ? 'always' : 'onhover'}
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 60 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={
          bringsOnlyBookings ? (
            <NoRoomsFollow />
          ) : shown.provider ? (
            <NoRoomsYet onLookAgain={() => void table.current?.reloadData()} />
          ) : (
            <NoPlaces>{emptyAction}</NoPlaces>
          )
        }
        retrieveItemsAsync={(criteria) =>
          readShown(criteria, shown).map(({ items, size }) => ({ size, items: items.map(toPlaceRow) }))
        }
        onDataLoad={(_, size) => setFound(size)}
        onItemClick={({ record }) => void openPlaceEditor(record)}
        onActionMenuItemClick={(row, action) => void act(action, [row])}
      />
      <BatchBar
        selection={selection}
        entries={getBatchMenu(hasRoom)}
        onAction={(rows, action) => void act(action, rows)}
      />
    </>
  )
}

/** Cards have no header with a box for all of them. */
const getBatchMenu = (hasHeader: boolean) => [
  editAction(),
  { value: 'qrcode', label: t('RESERVATIONS.ACTIONS.PRINT_CODES', 'Print QR codes'), icon: QrCode },
  ...(hasHeader ? [] : [{ value: 'all', label: t('COMMON.ACTIONS.SELECT_ALL', 'Select all'), icon: ListChecks }]),
]

const NoPlaces = ({ children }: { children: ReactNode }) => (
  <EmptyState
    title={t('RESERVATIONS.RESOURCES.EMPTY', 'No places here yet')}
    text={t('RESERVATIONS.RESOURCES.EMPTY_TEXT', 'Rooms and desks that people can book are listed here.')}
  >
    {children}
  </EmptyState>
)

const NoRoomsFollow = () => (
  <EmptyState
    title={t('RESERVATIONS.RESOURCES.NONE_FOLLOWS', 'No room follows this calendar yet')}
    text={t('RESERVATIONS.RESOURCES.NONE_FOLLOWS_TEXT', 'Open a room, and choose its calendar there.')}
  />
)

/** What a calendar brings comes a little later. */
const NoRoomsYet = ({ onLookAgain }: { onLookAgain(): void }) => (
  <EmptyState
    title={t('RESERVATIONS.RESOURCES.NONE_BROUGHT', 'No rooms from there yet')}
    text={t('RESERVATIONS.RESOURCES.NONE_BROUGHT_TEXT', 'They follow within 15 minutes of an import.')}
    buttonText={t('RESERVATIONS.RESOURCES.LOOK_AGAIN', 'Look again')}
    onButtonClick={onLookAgain}
  />
)

/** Hears of places that came, went or changed. */
function useResourceEvents(onEvent: (type: string, ids: readonly string[]) => void): void {
  const report = useEffectEvent(onEvent)
  useEffect(
    () =>
      resourceEvents.subscribe((event) => {
        if (event.state === 'success') report(event.type, event.item.ids)
      }),
    [],
  )
}
