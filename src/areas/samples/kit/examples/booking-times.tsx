/*
 * Shows the picker of start and end in five situations: open from now, with a busy stretch, in
 * another time zone over midnight, for whole days, and for a booking that is under way. The times
 * are worked out from the moment the page is mounted. Each `Sample` turns its props into a model
 * of its own, which the picker gets together with the options.
 */
import { type CalendarDateTime, Time, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { observable } from 'mobx'
import { useState } from 'react'
import { type RangeOptions, type ReservationRange } from '~/parts/reservations/date-range/reservation-range'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Booking', title: 'Start and end', Example: BookingTimes }

const jaipur = 'Asia/Kolkata'

function BookingTimes() {
  // Read once, in the initializer, so that later renders don't shift the earliest allowed time or
  // the sample ranges.
  const [{ now, nowInJaipur }] = useState(() => ({
    now: toWallClock(Date.now()),
    nowInJaipur: toWallClock(Date.now(), jaipur),
  }))
  // Takes the date of `now`, drops its time, adds a calendar day and sets the given time. On 31
  // May at 14:20, `tomorrow(11, 30)` is 1 June at 11:30:00. The range over midnight adds one more
  // day to its end: from 22:00 tomorrow to 01:00 the day after, three hours.
  const tomorrow = (hour: number, minute = 0, second = 0) =>
    toCalendarDateTime(toCalendarDate(now).add({ days: 1 }), new Time(hour, minute, second))

  return (
    <div className={fields}>
      <State wide name="From now on">
        <Sample options={{ minDate: now }} />
      </State>
      <State wide name="Busy from 10:00 to 11:30">
        <Sample
          startDate={tomorrow(9)}
          endDate={tomorrow(10)}
          options={{ minDate: now, unavailableTimes: [{ startTime: tomorrow(10), endTime: tomorrow(11, 30) }] }}
        />
      </State>
      <State wide name="Elsewhere, over midnight">
        <Sample
          startDate={tomorrow(22)}
          endDate={tomorrow(1).add({ days: 1 })}
          timeZone={jaipur}
          options={{ minDate: nowInJaipur, intervalMins: 15 }}
        />
      </State>
      <State wide name="Whole days">
        <Sample startDate={tomorrow(0)} endDate={tomorrow(23, 59, 59)} options={{ minDate: now, dateOnly: true }} />
      </State>
      <State wide name="Has begun">
        <Sample
          startDate={now.subtract({ minutes: 40 })}
          endDate={now.add({ minutes: 20 })}
          options={{ disableStartDate: true, disableStartTime: true }}
        />
      </State>
    </div>
  )
}

interface SampleProps {
  startDate?: CalendarDateTime
  endDate?: CalendarDateTime
  timeZone?: string
  options: RangeOptions
}

/**
 * The model is made on the first render, so later changes to the range props have no effect.
 * Whatever a caller leaves out stays null, because `range` is spread last over the nulls. It is a
 * MobX observable, so observers notice when its fields are changed in place.
 */
function Sample({ options, ...range }: SampleProps) {
  const [model] = useState<ReservationRange>(() =>
    observable({ startDate: null, endDate: null, timeZone: null, ...range }),
  )
  return <ReservationDateRangePicker model={model} options={options} />
}
