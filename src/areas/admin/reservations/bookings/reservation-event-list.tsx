import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ListBar, type ListBarProps } from '~/kit/lists/bar/list-bar'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import { createSelection, type ListSelection } from '~/kit/lists/selection/list-selection'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { ItemTableProps, TableApi } from '~/kit/lists/table/table-options'
import { mediaQueries } from '~/kit/styles/tokens'
import type { Criteria, Filters } from '~/platform/requests/criteria'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { actOnEvents, openEvent } from './event-actions'
import { getEventColumns, type ListedEvent, toEventRow } from './event-columns'
import { toEventCriteria } from './event-criteria'
import { DaysFilter } from './event-filters'
import type { EventType } from './event-types'
import { reservationReservationsHelper } from './reservation-reservations-helper'

interface Props {
  /** Both as `useListQuery` has them. */
  bar: Pick<ListBarProps, 'value' | 'onChange' | 'filters' | 'sortItems'>
  list: Pick<ItemTableProps<ListedEvent>, 'query' | 'onSortChange' | 'onClearSearch'>
  eventType: EventType
  /** The location or the place that it is about. For another one, give the list another `key`. */
  where: Filters
  /** Then nobody needs to read where each of them is. */
  isOnePlace?: boolean
  emptyState: ReactNode
  /** Further buttons of the bar, before its own. */
  children?: ReactNode
}

/** What is booked somewhere, for those who look after it. It follows what happens to reservations. */
export function ReservationEventList({ bar, list, eventType, where, isOnePlace = false, emptyState, children }: Props) {
  const [selection] = useState(createSelection<ListedEvent>)
  const [found, setFound] = useState<number>()
  const { total, countAll } = useTotal(eventType, where)
  const table = useRef<TableApi<ListedEvent>>(null)
  useEffect(() => onReservationChange(() => void table.current?.reloadData()), [])

  const act = async (action: string, rows: readonly ListedEvent[]) => {
    const done = await actOnEvents(
      action,
      rows.map(({ record }) => record),
    )
    // What was refused stays ticked, for another try.
    selection.tick(
      rows.filter(({ record }) => done.includes(record)),
      false,
    )
  }
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)

  const name = t('RESERVATIONS.TABS.RESERVATIONS', 'Reservations')
  return (
    <>
      <ListBar
        {...bar}
        aria-label={name}
        searchPlaceholder={t('RESERVATIONS.LIST.SEARCH', 'Search reservations')}
        totalItems={total}
        totalFilteredItems={found}
      >
        {children}
        {eventType.hasDays && <DaysFilter {...bar} eventType={eventType} />}
      </ListBar>
      <ItemTable
        {...list}
        ref={table}
        aria-label={name}
        columns={getEventColumns(isOnePlace)}
        selection={selection}
        checkBox={hasRoom ? 'always' : 'onhover'}
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 60 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={emptyState}
        retrieveItemsAsync={(criteria) => {
          countAll(criteria)
          return eventClient
            .getEvents(toEventCriteria(criteria, eventType, where))
            .map(({ items, size }) => ({ size, items: items.map(toEventRow) }))
        }}
        onDataLoad={(_, size) => setFound(size)}
        onItemClick={({ record }) => openEvent(record)}
        onActionMenuItemClick={(row, action) => void act(action, [row])}
      />
      <ReservationReservationsBatchToolbar selection={selection} onAction={act} />
    </>
  )
}

/**
 * How many there are before people choose a status or a type. Words and days hold for all of them: other days than the
 * usual ones may have more.
 */
function useTotal(eventType: EventType, where: Filters) {
  const [total, setTotal] = useState<number>()
  const [count] = useState(() => latest((criteria: Criteria) => eventClient.getEvents(criteria)))
  const countAll = ({ keywords, filters = [], start, getAllQuery }: ListCriteria) => {
    if (start || getAllQuery) return
    count.cancel()
    const days = filters.filter(({ key }) => key === 'from' || key === 'until')
    if (days.length === filters.length) return setTotal(undefined)
    count(toEventCriteria({ keywords, filters: days, limit: 0 }, eventType, where)).then(
      ({ size }) => setTotal(size),
      () => setTotal(undefined),
    )
  }
  return { total, countAll }
}

interface ToolbarProps {
  selection: ListSelection<ListedEvent>
  onAction(action: string, rows: readonly ListedEvent[]): Promise<void>
}

/** What fits all that are ticked. By itself, so that the list isn't drawn again with every tick. */
const ReservationReservationsBatchToolbar = observer(function ReservationReservationsBatchToolbar({
  selection,
  onAction,
}: ToolbarProps) {
  const isBusy = useRef(false)
  const entries = reservationReservationsHelper.getSharedMenu(selection.getItems().map(({ record }) => record))
  // The button stays on, or the keyboard would lose it behind the question.
  const act = async (rows: readonly ListedEvent[], action: string) => {
    if (isBusy.current) return
    isBusy.current = true
    await onAction(action, rows)
    isBusy.current = false
  }
  return (
    <BatchBar
      selection={selection}
      entries={entries.length > 0 ? entries : [nothingFits()]}
      onAction={(rows, action) => void act(rows, action)}
    />
  )
})

/** Otherwise people would look for the buttons. */
const nothingFits = () => ({
  value: 'nothing',
  label: t('RESERVATIONS.BATCH.NOTHING_FITS', 'Nothing fits all of them'),
  isDisabled: true,
})
