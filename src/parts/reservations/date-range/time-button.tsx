import { type CalendarDateTime, toCalendarDate, toCalendarDateTime, toTime } from '@internationalized/date'
import { CalendarClock } from 'lucide-react'
import { useRef, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { mediaQueries } from '~/kit/styles/tokens'
import { cutOff } from '~/kit/styles/text.css'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { datetime, duration, durationInWords, shortDay } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import { TimezoneLabel } from './reservation-date-range-picker'
import * as styles from './time-button.css'

interface StartAndLength {
  startDate: CalendarDateTime
  /** In minutes, or a word such as "allday". */
  duration: number | string
}

interface Props extends StartAndLength {
  durationItems: readonly { value: number | string; label: string }[]
  /** Whose clocks are meant; without one, the device's. */
  timeZone?: string | null
  /** Nothing begins before it. */
  minDate?: CalendarDateTime
  /** For whole days. */
  dateOnly?: boolean
  onChange: (changes: Partial<StartAndLength>) => void
}

/** Names when something is wanted and for how long, and lets people change both. */
export function TimeButton(properties: Props) {
  const { startDate, duration: length, durationItems, timeZone, minDate, dateOnly, onChange } = properties
  const button = useRef<HTMLElement>(null)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const [isOpen, setIsOpen] = useState(false)
  const [day, time] = [toCalendarDate(startDate), toTime(startDate)]
  const hasTime = !dateOnly && length !== ReservationEnums.Duration.AllDay
  const earliest = minDate && toCalendarDate(minDate).compare(day) === 0 ? toTime(minDate) : undefined
  const title = t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHEN', 'When?')
  const startOn = (newDay: typeof day | null, newTime: typeof time | null) => {
    if (newDay && newTime) onChange({ startDate: toCalendarDateTime(newDay, newTime) })
  }
  return (
    <>
      <Button
        ref={button}
        category="raised"
        size="small"
        // A phone has the room for the words alone.
        icon={isDesk ? CalendarClock : undefined}
        dropdown
        className={styles.button}
        aria-haspopup="dialog"
        onClick={() => setIsOpen(true)}
      >
        <span className={cutOff}>{writeTime(properties, hasTime, isDesk)}</span>
      </Button>
      <FloatingPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} title={title}>
        <div className={styles.fields}>
          <div className={hasTime ? styles.dayAndTime : undefined}>
            <DateField
              reportsOnLeave
              label={t('COMMON.LABELS.DATE_DAY', 'Day')}
              value={day}
              min={minDate && toCalendarDate(minDate)}
              onChange={(chosen) => startOn(chosen, time)}
            />
            {hasTime && (
              <TimeField
                reportsOnLeave
                label={t('COMMON.LABELS.STARTS_AT', 'From')}
                value={time}
                min={earliest}
                step={30}
                onChange={(chosen) => startOn(day, chosen)}
              />
            )}
          </div>
          {durationItems.length > 0 && (
            <Select
              label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_LONG', 'For how long')}
              options={durationItems.map(({ value, label }) => ({ value: String(value), label }))}
              value={String(length)}
              onChange={(chosen) => {
                const item = durationItems.find(({ value }) => String(value) === chosen)
                if (item) onChange({ duration: item.value })
              }}
            />
          )}
          <TimezoneLabel timeZone={timeZone} at={startDate} />
        </div>
      </FloatingPanel>
    </>
  )
}

/** "Today, 2:30 PM · 1 hour", with the place of the clocks where it's elsewhere. A phone has room for "1h". */
function writeTime(properties: Props, hasTime: boolean, isDesk: boolean): string {
  const { startDate, timeZone } = properties
  const zone = timeZone ?? undefined
  const start = toInstant(startDate, zone)
  const day = isDesk ? datetime(start, 'd', zone) : shortDay(start, zone)
  const time = datetime(start, 't', zone)
  const when = hasTime ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.DAY_AND_TIME', '{{day}}, {{time}}', { day, time }) : day
  const place = isDesk && browseReservationUIService.getTimeZoneLabel(timeZone)
  return [[when, place].filter(Boolean).join(' '), writeLength(properties, isDesk)].filter(Boolean).join(' · ')
}

function writeLength({ duration: length, durationItems }: Props, isDesk: boolean): string | undefined {
  const minutes = Number(length)
  if (minutes && !isDesk) return duration(minutes * 60)
  // The lengths on offer may still be on their way.
  const item = durationItems.find(({ value }) => String(value) === String(length))
  return item?.label ?? (minutes ? durationInWords(minutes) : undefined)
}
