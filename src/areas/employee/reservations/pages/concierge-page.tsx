import { ChevronLeft, ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { createCalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { daterangeGroup } from '~/platform/time/format'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { CalendarFilterBar } from '../filters/calendar-filter-bar'
import { OnceChosen } from '../filters/once-chosen'
import { EaReservationCalendarView, type TimelineApi } from '../timeline/timeline'
import * as styles from './concierge-page.css'

const views = ['day', 'week', 'month'] as const

/** The bookings of the places in the building where a concierge works. */
const ConciergePage = observer(function ConciergePage() {
  const [filters] = useState(() => createCalendarFilters(ReservationEnums.CalendarSource.Concierge))
  const timeline = useRef<TimelineApi>(null)
  const move = (step: 1 | -1) =>
    change(filters, { date: filters.date.add(filters.viewType === 'week' ? { weeks: step } : { days: step }) })
  return (
    <EmployeePage title={t('EMPLOYEEAPP.SECTIONS.CONCIERGE', 'Concierge')}>
      <div className={styles.bar}>
        <IconButton
          icon={ChevronLeft}
          iconA11yMessage={t('COMMON.ACTIONS.PREVIOUS', 'Previous')}
          onClick={() => move(-1)}
        />
        <b>{daterangeGroup(toInstant(filters.startDate), toInstant(filters.endDate))}</b>
        <IconButton icon={ChevronRight} iconA11yMessage={t('COMMON.ACTIONS.NEXT', 'Next')} onClick={() => move(1)} />
        <Button
          category="secondary"
          size="small"
          onClick={() => {
            change(filters, { date: toWallClock(Date.now()) })
            timeline.current?.gotoNow()
          }}
        >
          {t('COMMON.LABELS.DATE_TODAY', 'Today')}
        </Button>
        <ChoiceGroup
          orientation="horizontal"
          value={filters.viewType}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIEW', 'View')}
          onValueChange={(id) => change(filters, { viewType: views.find((view) => view === id) ?? 'day' })}
        >
          <Choice id="day">{t('COMMON.DATETIME.DAY', 'Day')}</Choice>
          <Choice id="week">{t('COMMON.DATETIME.WEEK', 'Week')}</Choice>
          <Choice id="month">{t('COMMON.DATETIME.MONTH', 'Month')}</Choice>
        </ChoiceGroup>
        <CalendarFilterBar filters={filters} />
      </div>
      <OnceChosen filters={filters}>
        <EaReservationCalendarView filters={filters} ref={timeline} />
      </OnceChosen>
    </EmployeePage>
  )
})
export default ConciergePage
