import { toCalendarDate } from '@internationalized/date'
import { Repeat } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Recurrence } from '~/data/reservations/recurrence'
import { getRecurrenceLabel } from '~/data/reservations/recurrence-label'
import { FieldFrame } from '~/kit/fields/field-frame'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { Icon } from '~/kit/icons/icon'
import { DateField } from '~/kit/pickers/date-field'
import { WeekdayButtons } from '~/kit/pickers/weekday-buttons'
import { t } from '~/platform/texts/texts'
import {
  type RecurrenceChoices,
  type RecurrenceRule,
  lastDayOf,
  mostOccurrencesOf,
  occurrencesOf,
  variantOf,
  variantsOf,
  repeatDays,
} from './recurrence-choices'
import * as styles from './reservation-recurrence-pattern.css'
import { type RecurrenceInput, useRecurrence } from './use-recurrence'
import { writeVariant } from './variant-label'

interface Props extends RecurrenceInput {
  options?: { recurrenceRule?: RecurrenceRule | null }
  /** What is being changed. A series stays one: its summary stands in place of the switch. */
  event?: { id?: string; recurrence?: Recurrence | null } | null
}

interface FieldsProps {
  choices: RecurrenceChoices
  choose: (changes: Partial<RecurrenceChoices>) => void
  startDate: RecurrenceInput['startDate']
  rule: RecurrenceRule
}

/** Whether something happens again: how often, on which days, and until when. */
export const ReservationRecurrencePattern = observer(function ReservationRecurrencePattern({
  options,
  event,
  ...input
}: Props) {
  const rule = options?.recurrenceRule ?? {}
  const { isRecurring, setIsRecurring, record, ...chosen } = useRecurrence(input, rule)
  const fields = { ...chosen, startDate: input.startDate, rule }
  const isSeries = Boolean(event?.id && event.recurrence)

  return (
    <div className={styles.editor}>
      {isSeries ? (
        <p className={styles.summary}>
          <Icon path={Repeat} />
          {getRecurrenceLabel(record)}
        </p>
      ) : (
        <Switch
          label={t('COMMON.LABELS.RECURRENCE.REPEAT', 'Repeat')}
          checked={isRecurring}
          onChange={setIsRecurring}
        />
      )}
      {isRecurring && (
        <>
          <IntervalFields {...fields} />
          <DayFields {...fields} />
          <EndFields {...fields} />
        </>
      )}
    </div>
  )
})

/** "Every 2 weeks" */
function IntervalFields({ choices: { interval, pattern }, choose }: FieldsProps) {
  return (
    <FieldFrame isGroup label={t('COMMON.LABELS.RECURRENCE.EVERY', 'Every')}>
      {(names) => (
        <div role="group" {...names} className={styles.pair}>
          <NumberField
            aria-label={t('COMMON.LABELS.RECURRENCE.INTERVAL', 'Interval')}
            min={1}
            max={99}
            value={interval}
            onChange={(interval) => interval && choose({ interval })}
          />
          <Select
            aria-label={t('COMMON.LABELS.RECURRENCE.UNIT', 'Unit of time')}
            value={pattern}
            onChange={(pattern) => choose({ pattern })}
            options={[
              { value: 'Daily', label: t('COMMON.LABELS.DAYS', '{{interval | one: day | other: days}}', { interval }) },
              {
                value: 'Weekly',
                label: t('COMMON.LABELS.WEEKS', '{{interval | one: week | other: weeks}}', { interval }),
              },
              {
                value: 'Monthly',
                label: t('COMMON.LABELS.MONTHS', '{{interval | one: month | other: months}}', { interval }),
              },
              {
                value: 'Yearly',
                label: t('COMMON.LABELS.YEARS', '{{interval | one: year | other: years}}', { interval }),
              },
            ]}
          />
        </div>
      )}
    </FieldFrame>
  )
}

/** On which days of the week, or by which count in a month or year. */
function DayFields({ choices, choose, startDate }: FieldsProps) {
  const label = t('COMMON.LABELS.RECURRENCE.ON', 'On')
  const { pattern, daysOfWeek } = choices
  if (pattern === 'Daily') return null
  if (pattern === 'Weekly') {
    return (
      <WeekdayButtons
        week={repeatDays}
        label={label}
        value={daysOfWeek}
        onChange={(daysOfWeek) => choose({ daysOfWeek })}
      />
    )
  }
  return (
    <Select
      label={label}
      value={variantOf(choices, startDate)?.type ?? null}
      onChange={(type) => choose({ type })}
      options={variantsOf(choices, startDate).map((variant) => ({ value: variant.type, label: writeVariant(variant) }))}
    />
  )
}

function EndFields({ choices, choose, startDate, rule }: FieldsProps) {
  const number = occurrencesOf(choices, rule)
  return (
    <FieldFrame isGroup label={t('COMMON.LABELS.RECURRENCE.ENDS', 'Ends')}>
      {(names) => (
        <div role="group" {...names} className={styles.pair}>
          <Select
            aria-label={t('COMMON.LABELS.RECURRENCE.END_TYPE', 'How it ends')}
            value={choices.ends}
            onChange={(ends) => choose({ ends })}
            options={[
              { value: 'EndDate', label: t('COMMON.LABELS.RECURRENCE.ON_A_DAY', 'On a day') },
              {
                value: 'Numbered',
                label: t('COMMON.LABELS.RECURRENCE.AFTER_TIMES', 'After {{number | one: once | other: # times}}', {
                  number,
                }),
              },
            ]}
          />
          {choices.ends === 'EndDate' ? (
            <DateField
              reportsOnLeave
              aria-label={t('COMMON.LABELS.LAST_DAY', 'Last day')}
              min={toCalendarDate(startDate)}
              max={rule.maxDate ? toCalendarDate(rule.maxDate) : undefined}
              value={lastDayOf(choices, startDate, rule)}
              onChange={(endDate) => endDate && choose({ endDate })}
            />
          ) : (
            <NumberField
              aria-label={t('COMMON.LABELS.RECURRENCE.OCCURRENCES', 'How many times')}
              min={1}
              max={mostOccurrencesOf(rule)}
              value={number}
              onChange={(occurrences) => occurrences && choose({ occurrences })}
            />
          )}
        </div>
      )}
    </FieldFrame>
  )
}
