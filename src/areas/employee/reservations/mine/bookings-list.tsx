import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import type { createLastSeen } from '~/data/reservations/bookings/last-seen'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { timeLabels } from '~/data/reservations/times/time-labels'
import type { GridApi, GridRecord } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { createDateGroups } from '~/parts/reservations/date-groups'
import { EventCard, EventCardSkeleton } from '~/parts/reservations/event-card'
import { type EventStep, findNextStep } from '~/parts/reservations/event-steps'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './my-reservations.css'

/** With the large button of the page, if it has anything to do with it. */
type Row = ReservationEvent & GridRecord & { isFirst: boolean }

interface Props {
  name: string
  getEvents: (criteria: ListCriteria) => PromiseLike<ListPage<ReservationEvent>>
  /** Where the first ones are kept for the next time. */
  lastSeen?: ReturnType<typeof createLastSeen<readonly ReservationEvent[]>> | undefined
  listFurtherSteps?: (event: ReservationEvent) => EventStep[]
  isForApprover?: boolean
  onOpen: (event: ReservationEvent) => void
  emptyState: ReactNode
}

/** Bookings by date, read again whenever one changes anywhere in the app. For others, give it another `key`. */
export const BookingsList = observer(function BookingsList({
  name,
  getEvents,
  lastSeen,
  listFurtherSteps,
  isForApprover,
  onOpen,
  emptyState,
}: Props) {
  const grid = useRef<GridApi<Row | ListHeading>>(null)
  const [group] = useState(() => createDateGroups<Row>(labelOf, isOver))
  const reload = useEffectEvent(() => void grid.current?.reloadData())
  useEffect(() => onReservationChange(() => reload()), [])

  const arrange = (events: readonly ReservationEvent[], start = 0) => {
    const first = start ? undefined : events.find((event) => findNextStep(event)?.isDue)
    return group(
      events.map((event) => ({ ...event, isFirst: event === first })),
      start,
    )
  }
  const [lastItems] = useState(() => arrange(lastSeen?.find() ?? []))
  const retrieve = async (criteria: ListCriteria) => {
    const { items, size } = await getEvents(criteria)
    if (!criteria.start) lastSeen?.keep(items)
    return { items: arrange(items, criteria.start), size }
  }
  const drawRow = ({ item }: { item: Row | ListHeading }) =>
    !item.isHeader && (
      <EventCard
        event={item}
        isFirst={item.isFirst}
        showsPeople
        isForApprover={isForApprover}
        furtherSteps={listFurtherSteps?.(item)}
        onOpen={() => onOpen(item)}
      />
    )
  return (
    <div className={styles.list}>
      <ItemGrid<Row | ListHeading>
        ref={grid}
        aria-label={name}
        itemWidth="full"
        hasLines
        itemSkeleton={<EventCardSkeleton />}
        lastItems={lastItems}
        retrieveItemsAsync={retrieve}
        onDataFailure={() =>
          notificationHelper.showError(
            t('EMPLOYEEAPP.RESERVATIONS.ERRORS.NOT_LOADED', 'Error getting your reservations'),
          )
        }
        itemTemplate={drawRow}
        emptyState={emptyState}
      />
    </div>
  )
})

const labelOf = ({ startAt, endAt }: Row) => timeLabels.getDateLabel(startAt, endAt)
const isOver = ({ endAt, status }: Row) =>
  status === ReservationEnums.EventStatus.Completed || new Date(endAt) <= new Date()
