/*
 * Draws hours over a week as bars on seven lines and, unless it is read-only, a block for each of
 * them to edit. The list belongs to the caller: every edit builds a new list and hands all of it
 * to onChange, and the drawing follows once it comes back as value. Texts become minutes since
 * midnight before they are compared or drawn, so "10:00" and "10:00:00" are the same. Two equal
 * times stand for the whole day, and an end at midnight counts as minute 1440.
 */
import { Time, parseTime } from '@internationalized/date'
import { Plus, X } from 'lucide-react'
import { useDateFormatter } from 'react-aria/useDateFormatter'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Switch } from '~/kit/fields/switch'
import { useTranslations } from '~/kit/translations'
import type { Dayparting } from '~/platform/time/dayparting'
import { weekdays, writeShortWeekday, writeWeekday } from '~/platform/time/day-names'
import { TimeField } from './time-field'
import { WeekdayButtons } from './weekday-buttons'
import * as styles from './week-hours.css'

interface Props {
  /** Times as "HH:mm"; seconds behind them are read too. */
  value: readonly Dayparting[]
  /**
   * Gets the whole list, also while some of the hours end before they begin. Ask areHoursValid
   * before the list is used.
   */
  onChange?: (hours: Dayparting[]) => void
  /** Only the week at a glance. */
  readOnly?: boolean
  /** Stands there as long as no hours are chosen. */
  placeholder?: string
}

/** Hours on some days of the week, such as those of a shop: what they look like over the week, and each to change. */
export function WeekHours({ value, onChange = () => {}, readOnly = false, placeholder }: Props) {
  // Stands before the early return because React needs the same hooks in every render.
  const { translate } = useTranslations()
  if (readOnly) return <WeekView hours={value} />
  const add = () => onChange([...value, { days: weekdays.slice(0, 5), startTime: '09:00', endTime: '17:00' }])
  return (
    <div className={styles.hours}>
      {value.length === 0 && placeholder && <p className={styles.prompt}>{placeholder}</p>}
      <WeekView hours={value} />
      {value.map((hours, index) => (
        <HoursBlock
          // Hours have no id, and two may be alike.
          key={index}
          hours={hours}
          onChange={(changed) => onChange(value.with(index, changed))}
          onRemove={() => onChange(value.toSpliced(index, 1))}
        />
      ))}
      <div>
        <Button category="secondary" size="small" icon={Plus} onClick={add}>
          {value.length === 0 ? translate('Add hours') : translate('Add other hours')}
        </Button>
      </div>
    </div>
  )
}

/** Whether each of the hours ends after it begins. What ends at midnight does. */
export const areHoursValid = (hours: readonly Dayparting[]): boolean =>
  hours.every((one) => isAllDay(one) || minutesOf(one.startTime) < endOf(one))

interface BlockProps {
  hours: Dayparting
  onChange(hours: Dayparting): void
  onRemove(): void
}

/**
 * Edits one entry and keeps no state of its own. The switch is worked out from the two times, so
 * choosing the same time for both turns it on and takes the time fields away.
 */
function HoursBlock({ hours, onChange, onRemove }: BlockProps) {
  const { translate } = useTranslations()
  // What isn't changed stays as it was written, so one entry may hold "10:00:00" beside "17:00".
  const change = (changes: Partial<Dayparting>) => onChange({ ...hours, ...changes })
  // Such hours are reported all the same; the message appears here and the week leaves them out.
  // Hours past midnight, such as 22:00 to 02:00, count as early too: 1320 isn't less than 120.
  const isEarly = !areHoursValid([hours])
  return (
    <div className={styles.block} role="group" aria-label={hours.days.map(writeWeekday).join(', ')}>
      <WeekdayButtons
        label={translate('Days')}
        week={weekdays}
        value={hours.days}
        onChange={(days) => change({ days })}
      />
      <IconButton
        className={styles.remove}
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={translate('Remove these hours')}
        onClick={onRemove}
      />
      <Switch
        label={translate('All day')}
        checked={isAllDay(hours)}
        onChange={(isWhole) =>
          change(isWhole ? { startTime: '00:00', endTime: '00:00' } : { startTime: '09:00', endTime: '17:00' })
        }
      />
      {!isAllDay(hours) && (
        <div className={styles.pair}>
          <TimeField
            label={translate('From')}
            value={readTime(hours.startTime)}
            onChange={(time) => time && change({ startTime: writeTime(time) })}
            reportsOnLeave
          />
          <TimeField
            label={translate('Until')}
            value={readTime(hours.endTime)}
            onChange={(time) => time && change({ endTime: writeTime(time) })}
            error={isEarly && translate('Pick a time after the start.')}
            reportsOnLeave
          />
        </div>
      )}
    </div>
  )
}

function WeekView({ hours }: { hours: readonly Dayparting[] }) {
  // The dates below are made in UTC and must be written in UTC, or the viewer's own time zone
  // would shift the hours.
  const formatter = useDateFormatter({ hour: 'numeric', minute: '2-digit', timeZone: 'UTC' })
  // The day itself is never shown. Minute 600 is written as 10:00, and minute 1440 falls on the
  // next day's midnight, which reads as the end of this one.
  const write = (minutes: number) => formatter.format(new Date(Date.UTC(2000, 0, 1, 0, minutes)))
  return (
    <div className={styles.week}>
      {weekdays.map((day) => {
        // An end before its start would give a bar of negative width: from 12:00 to 10:00 is 600 −
        // 720 = −120 minutes.
        const times = hours.filter((one) => one.days.includes(day) && areHoursValid([one])).map(spanOf)
        // Name and line are siblings, without an element around them, so that each fills a column
        // of the grid. The short name is hidden from screen readers because the line says the full
        // one along with its times.
        return [
          <span key={`${day} name`} aria-hidden>
            {writeShortWeekday(day)}
          </span>,
          <div key={day} className={styles.day}>
            <VisuallyHidden>
              {writeWeekday(day)} {times.map(([start, end]) => `${write(start)} – ${write(end)}`).join(', ')}
            </VisuallyHidden>
            {times.map(([start, end]) => (
              <span
                key={`${start} ${end}`}
                className={styles.time}
                style={{ insetInlineStart: share(start), width: share(end - start) }}
              />
            ))}
          </div>,
        ]
      })}
      <div aria-hidden className={styles.scale}>
        {[0, 6, 12, 18, 24].map((hour) => (
          <span key={hour}>{hour}</span>
        ))}
      </div>
    </div>
  )
}

const wholeDay = 24 * 60

/**
 * Compares minutes, not texts: "08:00" and "08:00:00" are equal, and seconds don't count.
 */
const isAllDay = ({ startTime, endTime }: Dayparting) => minutesOf(startTime) === minutesOf(endTime)

/**
 * In minutes since midnight, with the start below the end for all hours that are valid.
 */
const spanOf = (hours: Dayparting): [start: number, end: number] =>
  isAllDay(hours) ? [0, wholeDay] : [minutesOf(hours.startTime), endOf(hours)]

/** Midnight is the end of the day. */
const endOf = ({ endTime }: Dayparting) => minutesOf(endTime) || wholeDay

const minutesOf = (text: string): number => {
  const { hour, minute } = readTime(text)
  return hour * 60 + minute
}

/**
 * Text that can't be parsed counts as midnight instead of breaking the drawing: 0 as a start, the
 * end of the day as an end.
 */
function readTime(text: string): Time {
  try {
    return parseTime(text)
  } catch {
    return new Time()
  }
}

/**
 * Cuts off the seconds: "09:30:00" becomes "09:30".
 */
const writeTime = (time: Time) => time.toString().slice(0, 5)

/**
 * The part of the day's line that the minutes take: 10:00 to 12:00 starts at 600 / 1440, about
 * 41.7%, and is 8.3% wide.
 */
const share = (minutes: number) => `${(minutes / wholeDay) * 100}%`
