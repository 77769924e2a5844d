/*
 * Edits the two moments between which something plays, each as a day and a time of day. Stored
 * texts become calendar values without a zone through readMoment, and every change writes both
 * moments back as text, with null for one that is open. Nothing is kept in state, so the fields
 * follow what the caller passes in.
 */
import {
  type CalendarDate,
  CalendarDateTime,
  parseDateTime,
  Time,
  toCalendarDate,
  toTime,
} from '@internationalized/date'
import { readPlayoutDate } from '~/data/playlists/playout'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { t } from '~/platform/texts/texts'
import * as styles from './playout.css'

/** What the clock of a display shows: "2027-01-05T14:30:00". */
interface PlayoutDates {
  startDate?: string | null
  endDate?: string | null
}

interface Props {
  value: PlayoutDates
  onChange(dates: Required<PlayoutDates>): void
}

/** When something begins to play and when it ends. Each can be left open. */
export function PlayoutDateFields({ value, onChange }: Props) {
  // A moment that can't be read counts as open, and the next change of the other one reports it as
  // null.
  const [start, end] = [value.startDate, value.endDate].map(readMoment)
  const report = (from: CalendarDateTime | undefined, until: CalendarDateTime | undefined) =>
    onChange({ startDate: from?.toString() ?? null, endDate: until?.toString() ?? null })

  // Of two times on one day, whichever was chosen last stays, and the other makes way.
  const changeStart = (from: CalendarDateTime | undefined) =>
    report(from, from && end && end.compare(from) <= 0 ? atTime(toCalendarDate(from), endOfDay) : end)
  // An end on January 5 at 09:00 with a start on that day at 14:30 moves the start to 00:00. Equal
  // moments count as a clash too, since they would leave no time to play. The mirrored case in
  // changeStart moves the end to 23:59:59.
  const changeEnd = (until: CalendarDateTime | undefined) =>
    report(until && start && until.compare(start) <= 0 ? atTime(toCalendarDate(until), startOfDay) : start, until)

  return (
    <>
      <MomentFields
        dayLabel={t('PLAYOUT.LABELS.FIRST_DAY', 'First day')}
        timeLabel={t('PLAYOUT.LABELS.FROM', 'From')}
        value={start}
        max={end && toCalendarDate(end)}
        usualTime={startOfDay}
        onChange={changeStart}
      />
      <MomentFields
        dayLabel={t('PLAYOUT.LABELS.LAST_DAY', 'Last day')}
        timeLabel={t('PLAYOUT.LABELS.UNTIL_TIME', 'Until')}
        value={end}
        min={start && toCalendarDate(start)}
        usualTime={endOfDay}
        onChange={changeEnd}
      />
    </>
  )
}

interface MomentProps {
  dayLabel: string
  timeLabel: string
  value: CalendarDateTime | undefined
  min?: CalendarDate
  max?: CalendarDate
  /** Until somebody says another one. */
  usualTime: Time
  onChange(value: CalendarDateTime | undefined): void
}

/**
 * A new day keeps the time already chosen and takes the usual one only if the moment was open.
 * Clearing the day opens the moment and removes the time field. An emptied time is ignored, while
 * midnight passes, as it is a Time object and not a zero.
 */
const MomentFields = ({ dayLabel, timeLabel, value, min, max, usualTime, onChange }: MomentProps) => (
  <div className={styles.pair}>
    <DateField
      label={dayLabel}
      value={value ? toCalendarDate(value) : null}
      onChange={(day) => onChange(day ? atTime(day, value ? toTime(value) : usualTime) : undefined)}
      {...{ min, max }}
      keepsLimits
      reportsOnLeave
      clearable
    />
    {value && (
      <TimeField
        label={timeLabel}
        value={toTime(value)}
        onChange={(time) => time && onChange(atTime(toCalendarDate(value), time))}
        reportsOnLeave
      />
    )}
  </div>
)

const startOfDay = new Time()
/**
 * The last second of the day, as atTime carries nothing finer than seconds.
 */
const endOfDay = new Time(23, 59, 59)

/**
 * Leaves out milliseconds, so the text that is written never has a fraction behind its seconds.
 */
const atTime = ({ year, month, day }: CalendarDate, { hour, minute, second }: Time) =>
  new CalendarDateTime(year, month, day, hour, minute, second)

/** Some services write a zone behind it, which means nothing: each display takes it for its own time. */
function readMoment(date: string | null | undefined): CalendarDateTime | undefined {
  const text = readPlayoutDate(date)
  try {
    // Keeps the first 19 characters: "2027-01-05T14:30:00Z" becomes "2027-01-05T14:30:00".
    // parseDateTime throws on a text with a zone, so the cut has to come first.
    return text ? parseDateTime(text.slice(0, 'yyyy-mm-ddThh:mm:ss'.length)) : undefined
  } catch {
    // One unreadable date leaves its field empty instead of breaking the whole form.
    return undefined
  }
}
