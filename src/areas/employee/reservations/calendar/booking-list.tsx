import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { getConciergeEvents, getManagerEvents } from '~/data/reservations/calendar/calendar-events'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { card } from '~/kit/styles/surfaces.css'
import { soft } from '~/kit/styles/text.css'
import { createDateGroups } from '~/parts/reservations/date-groups'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { beginLine } from '~/platform/texts/phrases'
import { datetime } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import { notificationHelper } from '~/platform/toasts'
import { BookingRow, BookingRowSkeleton } from './booking-row'

type Row = ReservationEvent & GridRecord

/** One booking fires several events, and a filter may change in several steps. */
const gathering = 300

/** The bookings of all places or people on show, day by day. */
export const EaReservationListView = observer(function EaReservationListView({
  filters,
}: {
  filters: CalendarFilters
}) {
  const grid = useRef<GridApi<Row | ListHeading>>(null)
  const [count, setCount] = useState<number>()
  const [group] = useState(() => createDateGroups<Row>((event) => nameDay(event, filters)))
  const reload = useEffectEvent((page?: number) => void grid.current?.reloadData(page))
  useEffect(() => {
    let waiting: ReturnType<typeof setTimeout> | undefined
    const reloadSoon = (page?: number) => {
      clearTimeout(waiting)
      waiting = setTimeout(() => reload(page), gathering)
    }
    const stops = [
      onReservationChange(() => reloadSoon()),
      reaction(
        () => [filters.startDate.toString(), filters.resources.slice(), filters.status, filters.checkpoints.slice()],
        () => reloadSoon(1),
      ),
      () => clearTimeout(waiting),
    ]
    return () => stops.forEach((stop) => stop())
  }, [filters])

  const getReservationEvents = async (criteria: ListCriteria) => {
    const { calendarSource } = filters
    const read = calendarSource === ReservationEnums.CalendarSource.Manager ? getManagerEvents : getConciergeEvents
    const { items, size } = await read(filters, { ...criteria, sortBy: 'startat' })
    setCount(size)
    return { items: group(items, criteria.start), size }
  }
  const readAgain = () => void grid.current?.reloadData()
  const drawRow = ({ item }: { item: Row | ListHeading }) =>
    !item.isHeader && <BookingRow booking={item} filters={filters} onGone={readAgain} />
  return (
    <div className={card}>
      <p role="status" className={soft}>
        {/* Keeps its line until it is known. */}
        {count === undefined
          ? '\u00a0'
          : t(
              'EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_COUNT',
              '{{count | one: # reservation | other: # reservations}}',
              { count },
            )}
      </p>
      <ItemGrid<Row | ListHeading>
        ref={grid}
        aria-label={t('EMPLOYEEAPP.SECTIONS.RESERVATIONS', 'Reservations')}
        itemWidth="full"
        hasLines
        itemSkeleton={<BookingRowSkeleton />}
        retrieveItemsAsync={getReservationEvents}
        onDataFailure={() =>
          notificationHelper.showError(t('EMPLOYEEAPP.RESERVATIONS.ERRORS.EVENTS_NOT_LOADED', 'Error getting events'))
        }
        itemTemplate={drawRow}
        emptyState={<NothingListed filters={filters} />}
      />
    </div>
  )
})

const NothingListed = observer(function NothingListed({ filters }: { filters: CalendarFilters }) {
  const isNarrowed = filters.status !== 'all' || filters.checkpoints.length > 0
  const imageSrc = 'images/smcta/no-reservations.svg'
  if (isNarrowed) {
    return (
      <EmptyState
        role="status"
        imageSrc={imageSrc}
        title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_SUCH_BOOKINGS', 'No reservation is like that')}
        buttonText={t('COMMON.ACTIONS.CLEAR_FILTERS', 'Clear filters')}
        onButtonClick={() => change(filters, { status: 'all', checkpoints: [] })}
      />
    )
  }
  return (
    <EmptyState
      imageSrc={imageSrc}
      title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOTHING_BOOKED', 'Nothing is booked in these months')}
      text={t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.NOTHING_BOOKED_HINT',
        'In the view of a day, press a free time to book it.',
      )}
    />
  )
})

/** "Today", "Thursday, May 14". What began earlier stands under the first day on show. */
function nameDay({ startAt, isAllDay, startTimeZone }: ReservationEvent, { startDate }: CalendarFilters): string {
  const first = toInstant(startDate)
  const start = new Date(startAt)
  const day = start < first ? first : start
  const zone = isAllDay && start >= first ? startTimeZone : undefined
  const distance = Math.round((new Date(day).setHours(0, 0, 0, 0) - new Date().setHours(0, 0, 0, 0)) / 86_400_000)
  return beginLine(datetime(day, distance === 0 || distance === 1 ? 'd' : 'dddd, LL', zone))
}
