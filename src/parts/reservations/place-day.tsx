import { type CalendarDateTime, toCalendarDate } from '@internationalized/date'
import type { ResourceSchedule } from '~/data/reservations/availability/availability'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { daterange } from '~/platform/time/format'
import { toWallClock } from '~/platform/time/time-zone-helper'
import * as styles from './place-day.css'

interface Span {
  start: CalendarDateTime
  end: CalendarDateTime
}

interface Props {
  /** What is known of the day; the rest of it is free. */
  entries: readonly ResourceSchedule[]
  /** The time that somebody has in mind, by the clocks of `timeZone`. */
  chosen: Span
  timeZone: string
}

/** The hours of a place's day on a bar: taken ones, and those that somebody has in mind. */
export function PlaceDay({ entries, chosen, timeZone }: Props) {
  const day = toCalendarDate(chosen.start)
  const hoursOf = (time: CalendarDateTime) => {
    const days = toCalendarDate(time).compare(day)
    return days < 0 ? 0 : days > 0 ? 24 : time.hour + time.minute / 60
  }
  const taken = entries.filter(({ status }) => status !== ReservationEnums.ResourceStatus.Available)
  const spans = taken.map(({ startTime, endTime }) => ({
    from: hoursOf(toWallClock(startTime, timeZone)),
    to: hoursOf(toWallClock(endTime, timeZone)),
  }))
  const wish = { from: hoursOf(chosen.start), to: hoursOf(chosen.end) }
  // The usual hours, and whatever lies around them.
  const first = Math.min(7, Math.floor(wish.from))
  const last = Math.max(19, Math.ceil(wish.to))
  const place = ({ from, to }: typeof wish) => {
    const [start, end] = [from, to].map((hour) => (Math.min(Math.max(hour, first), last) - first) / (last - first))
    return { insetInlineStart: `${(start ?? 0) * 100}%`, width: `${((end ?? 0) - (start ?? 0)) * 100}%` }
  }
  const hours = Array.from({ length: Math.floor((last - first) / 2) + 1 }, (_, index) => first + index * 2)
  return (
    <div>
      <div className={styles.bar}>
        {spans.map((span) => (
          <span key={`${span.from} ${span.to}`} className={styles.taken} style={place(span)} />
        ))}
        <span className={styles.chosen} style={place(wish)} />
      </div>
      <div aria-hidden className={styles.hours}>
        {hours.map((hour) => (
          <span key={hour}>{String(hour).padStart(2, '0')}</span>
        ))}
      </div>
      {taken.length > 0 && (
        <VisuallyHidden>
          {t('EMPLOYEEAPP.RESERVATIONS.LABELS.TAKEN_TIMES', 'Taken: {{times}}', {
            times: listFacts(taken.map(({ startTime, endTime }) => daterange(startTime, endTime, 'LT', timeZone))),
          })}
        </VisuallyHidden>
      )}
    </div>
  )
}
