import { type CalendarDateTime, toCalendarDate, toCalendarDateTime, toTime } from '@internationalized/date'
import { FieldFrame } from '~/kit/fields/field-frame'
import { FieldPair } from '~/kit/layout/page-parts'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { t } from '~/platform/texts/texts'

interface Props {
  label: string
  value: CalendarDateTime
  onChange(value: CalendarDateTime): void
  /** The first day that can be chosen. */
  min?: CalendarDateTime
  /** False where the day stands elsewhere. */
  hasDay?: boolean
  error?: string
}

/** A day and a time, as a clock shows it. */
export const MomentFields = ({ label, value, onChange, min, hasDay = true, error }: Props) => {
  const day = toCalendarDate(value)
  return (
    <FieldFrame isGroup label={label} error={error}>
      {(names) => (
        <div role="group" {...names}>
          <FieldPair>
            {hasDay && (
              <DateField
                reportsOnLeave
                aria-label={`${label}: ${t('BROADCASTS.SCHEDULE.DAY', 'day')}`}
                min={min && toCalendarDate(min)}
                value={day}
                onChange={(chosen) => chosen && onChange(toCalendarDateTime(chosen, toTime(value)))}
              />
            )}
            <TimeField
              reportsOnLeave
              aria-label={`${label}: ${t('BROADCASTS.SCHEDULE.TIME', 'time')}`}
              value={toTime(value)}
              onChange={(time) => time && onChange(toCalendarDateTime(day, time))}
            />
          </FieldPair>
        </div>
      )}
    </FieldFrame>
  )
}
