/*
 * Shows the recurrence picker for a new booking, for a monthly series and for a series that
 * already exists. The three share one start, which the date field in the first state moves, but
 * each holds its own recurrence.
 */
import { CalendarDateTime, toCalendarDate } from '@internationalized/date'
import { useState } from 'react'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { DateField } from '~/kit/pickers/date-field'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'Repetition', Example: Repetition }

function Repetition() {
  // Starts today at nine on the wall clock. Picking another day builds a new start at nine as
  // well, and clearing the field is ignored, so start is never null. The latest date of the first
  // picker moves along: from 1 March, 8 weeks reach to 26 April.
  const [start, setStart] = useState(() => toWallClock(Date.now()).set({ hour: 9, minute: 0, second: 0 }))
  const [once, setOnce] = useState<Recurrence | null>(null)
  const [monthly, setMonthly] = useState<Recurrence | null>(() => seriesOf('RelativeMonthly'))
  // Stays as it was first made and is passed as the event's recurrence, while changed takes the
  // edits.
  const [series] = useState(() => seriesOf('Weekly'))
  const [changed, setChanged] = useState<Recurrence | null>(series)

  return (
    <div className={fields}>
      <State wide name="New, at most 10 times within 8 weeks">
        <DateField
          label="First day"
          value={toCalendarDate(start)}
          onChange={(day) => day && setStart(new CalendarDateTime(day.year, day.month, day.day, 9))}
        />
        <ReservationRecurrencePattern
          model={once}
          startDate={start}
          options={{ recurrenceRule: { maxOccurrences: 10, maxDate: start.add({ weeks: 8 }) } }}
          onChange={setOnce}
        />
      </State>
      <State wide name="By the month">
        <ReservationRecurrencePattern model={monthly} startDate={start} onChange={setMonthly} />
      </State>
      <State wide name="A series that is being changed">
        <ReservationRecurrencePattern
          model={changed}
          event={{ id: 'series', recurrence: series }}
          startDate={start}
          onChange={setChanged}
        />
      </State>
    </div>
  )
}

/**
 * Spreading false adds nothing, so the monthly pattern gets no daysOfWeek. Weekly with interval 2
 * means Monday and Wednesday of every second week, and 6 occurrences fill three such weeks.
 */
const seriesOf = (type: 'Weekly' | 'RelativeMonthly'): Recurrence => ({
  pattern: { type, interval: 2, ...(type === 'Weekly' && { daysOfWeek: ['Monday', 'Wednesday'] }) },
  range: { type: 'Numbered', numberOfOccurrences: 6 },
})
