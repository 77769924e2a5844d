/*
 * Draws the head of the time axis: bare hours for a single day, or a head for each day of a week
 * or month, with the hours in place of the open day's head. The date in the filters decides which
 * slots are made, and the shape decides which of them is open. Pressing a folded day in a wide
 * week writes that day back into the filters.
 */
import { observer } from 'mobx-react-lite'
import {
  initDayTimeSlots,
  initMonthTimeSlots,
  initWeekTimeSlots,
  type TimeSlot,
} from '~/data/reservations/calendar/calendar-days'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { change } from '~/platform/records'
import { datetime } from '~/platform/time/format'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { DaysOnAxis } from './days-on-axis'
import { HourLabels } from './now-line'
import type { TimelineShape } from './timeline-shape'
import * as styles from './timeline.css'

/** The hours and days that all columns share. They stay in sight. */
export const TimelineAxis = observer(function TimelineAxis({
  shape,
  filters,
}: {
  shape: TimelineShape
  filters: CalendarFilters
}) {
  const { date } = filters
  const { viewType, openDay, isWide } = shape
  // Empty for a single day, and this emptiness is what later picks the bare hours. openDay counts
  // in the shape's days but is used on these slots too, so both lists must begin on the same day
  // and keep the same order.
  const days = viewType === 'day' ? [] : viewType === 'week' ? initWeekTimeSlots(date) : initMonthTimeSlots(date)
  // False where no day is open, as in a month. In the day view there is no slot to look up, so the
  // hours come without a day's name.
  const open = openDay >= 0 && <Hours shape={shape} slots={initDayTimeSlots(date)} day={days[openDay]} />
  return (
    <div className={styles.axis} data-days={days.length > 0 || undefined}>
      <span className={styles.corner} />
      {days.length === 0 ? (
        open
      ) : (
        <DaysOnAxis shape={shape}>
          {days.map((day, index) =>
            index === openDay ? (
              <div key={index} className={styles.openHead}>
                {open}
              </div>
            ) : (
              <DayHead
                key={index}
                day={day}
                // A month begins with the chosen day's week: choosing here would move all of it.
                onChoose={isWide && viewType === 'week' ? () => choose(filters, day) : undefined}
              />
            ),
          )}
        </DaysOnAxis>
      )}
    </div>
  )
})

function choose(filters: CalendarFilters, { startTime }: TimeSlot): void {
  // The time of day is kept: from 08:00 on the 30th, choosing the 2nd gives 08:00 on the 2nd. Year
  // and month are set too, because a week can cross into the next.
  const { year, month, day } = toWallClock(startTime)
  change(filters, { date: filters.date.set({ year, month, day }) })
}

interface DayHeadProps {
  day: TimeSlot
  onChoose?: () => void
}

function DayHead({ day, onChoose }: DayHeadProps) {
  const look = { className: styles.dayHead, 'data-today': day.isToday || undefined }
  const words = (
    <>
      <span>{day.label}</span> <b>{day.dateLabel}</b>
    </>
  )
  // Without something to choose, it is plain text and no button, so the keyboard doesn't stop at
  // it.
  if (!onChoose) return <span {...look}>{words}</span>
  return (
    <button type="button" {...look} title={datetime(day.startTime, 'dddd, LL')} onClick={onChoose}>
      {words}
    </button>
  )
}

function Hours({ shape, slots, day }: { shape: TimelineShape; slots: TimeSlot[]; day?: TimeSlot }) {
  return (
    <>
      {day && (
        <span className={styles.openDay} data-today={day.isToday || undefined}>
          <span>{day.label}</span>
          <b>{day.dateLabel}</b>
        </span>
      )}
      <HourLabels shape={shape} slots={slots} />
    </>
  )
}
