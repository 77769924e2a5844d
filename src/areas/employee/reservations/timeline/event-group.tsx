/*
 * Draws one folded day of one column as a single button, or as an empty span where there is no
 * booking and none may be made. Wide screens get bars placed along the working hours, others get
 * names and a count of the rest. A press and the context menu share one handler: it opens the day
 * where there are bookings, and otherwise asks the store to create one.
 */
import { observer } from 'mobx-react-lite'
import type { MouseEvent } from 'react'
import type { DayBounds } from '~/data/reservations/calendar/calendar-days'
import type { CalendarColumn } from '~/data/reservations/calendar/calendar-filters'
import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { nameOnCard } from '~/data/reservations/calendar/calendar-labels'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { readShare } from './lanes'
import type { TimelineShape } from './timeline-shape'
import { beginningOf, isRepeated, pointOf, type TimelineStore } from './timeline-store'
import * as styles from './timeline.css'

interface Props {
  store: TimelineStore
  shape: TimelineShape
  column: CalendarColumn
  index: number
  day: DayBounds
  /**
   * Bars read `top` and `height` from the style of each, as percentages of the whole day. A
   * missing one counts as 0.
   */
  events: CalendarEvent[]
}

/** What a booking takes in a folded day, in pixels. */
const lineHeight = 39

/** A folded day: the names that fit, or on a wide screen a bar for each booking. It opens all of them. */
export const EaReservationsCalendarEventGroup = observer(function EaReservationsCalendarEventGroup({
  store,
  shape,
  column,
  index,
  day,
  events,
}: Props) {
  const startDate = beginningOf(day)
  const mayCreate = startDate !== undefined && store.mayCreateIn(column)
  if (events.length === 0 && !mayCreate) return <span className={styles.fold} />

  // Also serves the context menu, so the browser's own has to be held back. Without bookings, the
  // button exists only because `mayCreate` held.
  const open = (event: MouseEvent<HTMLElement>) => {
    event.preventDefault()
    if (events.length > 0) store.open({ kind: 'day', column, day, trigger: event.currentTarget })
    else if (startDate && !isRepeated(event)) store.createAt(column, startDate, pointOf(event))
  }
  return (
    <button type="button" tabIndex={-1} data-item={index} className={styles.fold} onClick={open} onContextMenu={open}>
      <VisuallyHidden>
        {`${listFacts([column.name, datetime(day.from, 'dddd, LL')])}: ${countEvents(events.length)} `}
      </VisuallyHidden>
      {shape.isWide ? (
        events.map((event) => <Bar key={event.id} event={event} />)
      ) : (
        <Names events={events} shape={shape} />
      )}
    </button>
  )
})

const countEvents = (count: number) =>
  count === 0
    ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.FREE', 'Free')
    : t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_COUNT', '{{count | one: # reservation | other: # reservations}}', {
        count,
      })

/** The hours in which people work fill the day; what lies outside stands at its edge. */
const [firstHour, lastHour] = [7, 19]

function Bar({ event }: { event: CalendarEvent }) {
  const start = inWorkingHours(readShare(event.style?.top))
  const end = inWorkingHours(readShare(event.style?.top) + readShare(event.style?.height))
  // The track leaves 8% free on both sides. From 9 to 12, `start` is 2/12 and `end` 5/12, which
  // gives an inset of 22% and a width of 21%. From 20 to 22 both are 1, and the least width of 5%
  // keeps the bar visible, from 92% to 97%.
  return (
    <i
      className={styles.foldedBar}
      data-clash={event.status === 'Conflict' || undefined}
      style={{ insetInlineStart: `${8 + start * 84}%`, width: `${Math.max((end - start) * 84, 5)}%` }}
    />
  )
}

/**
 * Turns a share of 24 hours into a share of the working hours: 13:00 gives (13 - 7) / 12 = 0.5.
 * Anything earlier than 7 becomes 0, and anything later than 19 becomes 1.
 */
const inWorkingHours = (share: number) => Math.min(Math.max((share * 24 - firstHour) / (lastHour - firstHour), 0), 1)

function Names({ events, shape }: { events: CalendarEvent[]; shape: TimelineShape }) {
  // One or two are written whatever the height. With five bookings and a fold of 100 pixels, two
  // lines fit and "+3" follows. Where more lines fit than there are bookings, `rest` is negative
  // and no count appears.
  const fitting = events.length <= 2 ? events.length : Math.floor(shape.fold / lineHeight)
  const rest = events.length - fitting
  return (
    <>
      {events.slice(0, fitting).map((event) => (
        <span
          key={event.id}
          className={styles.foldedName}
          data-clash={event.status === 'Conflict' || undefined}
          data-whole={(event.isAllDay && events.length === 1) || undefined}
          dir="auto"
        >
          {nameOnCard(event)}
        </span>
      ))}
      {rest > 0 && <span className={styles.foldedRest}>+{rest}</span>}
    </>
  )
}
