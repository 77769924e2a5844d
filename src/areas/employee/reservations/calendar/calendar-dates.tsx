import { type CalendarDateTime, toCalendarDate, toCalendarDateTime, getDayOfWeek } from '@internationalized/date'
import { ChevronDown, ChevronLeft, ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { Calendar } from '~/kit/pickers/calendar'
import { mediaQueries } from '~/kit/styles/tokens'
import { change } from '~/platform/records'
import { getLocale, t } from '~/platform/texts/texts'
import { weekdays, writeShortWeekday } from '~/platform/time/day-names'
import { toWallClock } from '~/platform/time/time-zone-helper'
import * as styles from './calendar-dates.css'
import { getDateLabel, stepFrom } from './calendar-steps'

/** The time on show, with the ways to another. */
export const CalendarDates = observer(function CalendarDates({ filters }: { filters: CalendarFilters }) {
  const opener = useRef<HTMLButtonElement>(null)
  const [isPicking, setIsPicking] = useState(false)
  const hasRoom = useMediaQuery(mediaQueries.desktop)
  const { date, viewType } = filters
  const move = (step: 1 | -1) => change(filters, { date: stepFrom(date, viewType, step) })
  const title = t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_DAY', 'Choose a day')
  return (
    <div className={styles.dates}>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={ChevronLeft}
        iconA11yMessage={t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
        onClick={() => move(-1)}
      />
      <Pressable
        ref={opener}
        className={styles.label}
        aria-haspopup="dialog"
        aria-expanded={isPicking}
        onClick={() => setIsPicking(true)}
      >
        <span aria-live="polite">{getDateLabel(filters, hasRoom ? 'long' : 'short')}</span>
        <Icon path={ChevronDown} size={16} />
      </Pressable>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={ChevronRight}
        iconA11yMessage={t('COMMON.ACTIONS.NEXT', 'Next')}
        onClick={() => move(1)}
      />
      <FloatingPanel isOpen={isPicking} onClose={() => setIsPicking(false)} triggerRef={opener} title={title}>
        <Calendar
          isEmbedded
          autoFocus
          className={styles.picker}
          aria-label={title}
          locale={getLocale()}
          minDate={toCalendarDate(date).subtract({ years: 5 })}
          value={toCalendarDate(date)}
          onChange={(day) => {
            change(filters, { date: toCalendarDateTime(day, date) })
            setIsPicking(false)
          }}
        />
      </FloatingPanel>
    </div>
  )
})

/** The days of the week, for phones. */
export const WeekStrip = observer(function WeekStrip({ filters }: { filters: CalendarFilters }) {
  const { date } = filters
  const week = eaReservationCalendarHelper.setStartEndDates(date, 'week')
  const nameDay = (day: CalendarDateTime) => writeShortWeekday(weekdays[getDayOfWeek(day, 'en-US', 'mon')] ?? '')
  return (
    <div role="group" aria-label={getDateLabel({ date, viewType: 'week', ...week })} className={styles.strip}>
      {Array.from({ length: 7 }, (_, index) => week.startDate.add({ days: index })).map((day) => (
        <button
          key={day.toString()}
          type="button"
          className={styles.day}
          aria-pressed={isSameDay(day, date)}
          aria-current={isSameDay(day, toWallClock(Date.now())) ? 'date' : undefined}
          onClick={() => change(filters, { date: date.set({ year: day.year, month: day.month, day: day.day }) })}
        >
          <span>{nameDay(day)}</span> <b className={styles.dayNumber}>{day.day}</b>
        </button>
      ))}
    </div>
  )
})

export const isSameDay = (one: CalendarDateTime, other: CalendarDateTime): boolean =>
  toCalendarDate(one).compare(toCalendarDate(other)) === 0
