/*
 * Shows the fields for days, times, ranges, lengths and weekly hours, and below them two
 * calendars. Values live in the state of Dates as calendar days and times without a zone, as
 * numbers of seconds, or as lists of hours. One day is shared by the “Visit” field and the first
 * calendar, so a change in either moves both. Today, taken once, serves as limit and starting
 * point for the others.
 */
import { type CalendarDate, Time, getLocalTimeZone, today } from '@internationalized/date'
import { useState } from 'react'
import { useDateFormatter } from 'react-aria/useDateFormatter'
import { Calendar, type DateRange } from '~/kit/pickers/calendar'
import { DurationField } from '~/kit/fields/duration-field'
import { DateField } from '~/kit/pickers/date-field'
import { DateRangeField, TimeRangeField } from '~/kit/pickers/range-fields'
import { TimeField } from '~/kit/pickers/time-field'
import { WeekHours } from '~/kit/pickers/week-hours'
import type { Dayparting } from '~/platform/time/dayparting'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { below, fields } from './fields.css'

export const example: KitExample = { group: 'Pickers', title: 'Dates and times', Example: Dates }

function Dates() {
  // Kept in state so that the limits stay put when the page is drawn again after midnight. It is
  // today in the zone of the device.
  const [now] = useState(() => today(getLocalTimeZone()))
  // Three days ahead, so it lies within the limit of the “Visit” field, which starts today.
  const [day, setDay] = useState<CalendarDate | null>(now.add({ days: 3 }))
  const [birthday, setBirthday] = useState<CalendarDate | null>(null)
  // A week before the field’s earliest day, so the value is out of range from the start.
  const [late, setLate] = useState<CalendarDate | null>(now.subtract({ days: 7 }))
  const [leave, setLeave] = useState<{ start: CalendarDate | null; end: CalendarDate | null }>({
    start: now,
    end: now.add({ days: 4 }),
  })
  // Eight o’clock lies between the field’s limits of seven and nineteen.
  const [time, setTime] = useState<Time | null>(new Time(8))
  // Both ends fall on the quarter hours that the field’s step of 15 minutes sets.
  const [meeting, setMeeting] = useState<{ start: Time | null; end: Time | null }>({
    start: new Time(9, 30),
    end: new Time(10, 15),
  })
  // Null until a range is chosen; meanwhile the calendar’s button is disabled and its text asks
  // for two days. Cancel returns to this.
  const [stay, setStay] = useState<DateRange | null>(null)
  // In seconds: 95 is one minute and 35 seconds.
  const [length, setLength] = useState<number | null>(95)
  // A day has 86,400 seconds, so this is 604,800, which the field can show as seven days.
  const [notice, setNotice] = useState<number | null>(7 * 86_400)
  // Days with the same hours share one entry. The second ends at 00:00, which sorts before its
  // start, so comparing the two strings would put them the wrong way round.
  const [hours, setHours] = useState<Dayparting[]>([
    { days: ['monday', 'tuesday', 'wednesday', 'thursday'], startTime: '08:00', endTime: '18:30' },
    { days: ['saturday'], startTime: '10:00', endTime: '00:00' },
  ])
  // The zone must be the same as in the conversion below. A day turned into midnight UTC but
  // written in the zone of New York would come out as the day before.
  const formatter = useDateFormatter({ day: 'numeric', month: 'long', timeZone: 'UTC' })
  // Calendar days have no instant of their own, so both become midnight UTC before the formatter
  // joins them into one text.
  const writeRange = ({ start, end }: DateRange) => formatter.formatRange(start.toDate('UTC'), end.toDate('UTC'))
  // Below this width the range calendar gets its mobile form.
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)

  return (
    <>
      <div className={fields}>
        <State wide name="A day">
          <DateField label="Visit" value={day} onChange={setDay} min={now} clearable />
        </State>
        <State wide name="Empty, long ago">
          <DateField
            label="Birthday"
            hint="Your team sees day and month"
            value={birthday}
            onChange={setBirthday}
            max={now}
          />
        </State>
        <State wide name="Outside the limits">
          <DateField label="Last day" value={late} onChange={setLate} min={now} />
        </State>
        <State wide name="Off">
          <DateField label="Opened" disabled value={now} onChange={setDay} />
        </State>
        <State wide name="First and last day">
          <DateRangeField value={leave} onChange={setLeave} />
        </State>
        <State wide name="A time">
          <TimeField
            label="Doors open"
            value={time}
            onChange={setTime}
            min={new Time(7)}
            max={new Time(19)}
            clearable
          />
        </State>
        <State wide name="From and until">
          <TimeRangeField value={meeting} onChange={setMeeting} step={15} />
        </State>
        <State wide name="A length of time">
          <DurationField label="Plays for" value={length} onChange={setLength} placeholder="Default (30s)" clearable />
          <DurationField
            label="Opens before the start"
            units={['days', 'hours', 'minutes']}
            value={notice}
            onChange={setNotice}
          />
        </State>
        <State wide name="Hours of the week">
          <WeekHours value={hours} onChange={setHours} />
        </State>
      </div>
      <div className={below}>
        <State name="A day in sight">
          <Calendar value={day} onChange={setDay} minDetail="decade" />
        </State>
        <State name="A range">
          <Calendar
            multiDate
            isMobile={!isDesk}
            value={stay}
            onChange={setStay}
            disableButton={!stay}
            rangeFormattedValue={stay ? writeRange(stay) : 'Choose two days'}
            onClickCancel={() => setStay(null)}
          />
        </State>
      </div>
    </>
  )
}
