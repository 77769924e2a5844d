import { toCalendarDate } from '@internationalized/date'
import { Repeat } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { getRecurrenceLabel } from '~/data/reservations/times/recurrence-label'
import { FieldFrame } from '~/kit/fields/field-frame'
import type { FieldOption } from '~/kit/fields/field-option'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { Icon } from '~/kit/icons/icon'
import { DateField } from '~/kit/pickers/date-field'
import { WeekdayButtons } from '~/kit/pickers/weekday-buttons'
import { t } from '~/platform/texts/texts'
import {
  type RecurrenceChoices,
  type RecurrencePattern,
  type RecurrenceRule,
  hasCustomDay,
  isSameDayOf,
  lastDayOf,
  mostOccurrencesOf,
  occurrencesOf,
  variantOf,
  variantsOf,
  repeatDays,
} from './recurrence-choices'
import * as styles from './reservation-recurrence-pattern.css'
import { type RecurrenceInput, useRecurrence } from './use-recurrence'
import { getDayOfMonthLabel, writeVariant } from './variant-label'

interface Props extends RecurrenceInput {
  options?: {
    recurrenceRule?: RecurrenceRule | null
    /** It always repeats. */
    disableRecurrenceToggle?: boolean
    /** All units of time unless given. */
    repeatsEveryUnits?: readonly RecurrencePattern[]
  }
  /** What is being changed. A series stays one: its summary stands in place of the switch. */
  event?: { id?: string; recurrence?: Recurrence | null } | null
}

interface FieldsProps {
  choices: RecurrenceChoices
  choose: (changes: Partial<RecurrenceChoices>) => void
  startDate: RecurrenceInput['startDate']
  rule: RecurrenceRule
  units?: readonly RecurrencePattern[]
}

/** Whether something happens again: how often, on which days, and until when. */
export const ReservationRecurrencePattern = observer(function ReservationRecurrencePattern({
  options,
  event,
  ...input
}: Props) {
  const rule = options?.recurrenceRule ?? {}
  const { disableRecurrenceToggle: isAlways = false, repeatsEveryUnits: units } = options ?? {}
  const { isRecurring, setIsRecurring, record, ...chosen } = useRecurrence(input, rule, isAlways)
  const fields = { ...chosen, startDate: input.startDate, rule, units }
  const isSeries = Boolean(event?.id && event.recurrence)
  const recurrenceLabel = getRecurrenceLabel(record)

  return (
    <div className={styles.editor}>
      {isSeries ? (
        <p className={styles.summary}>
          <Icon path={Repeat} />
          {recurrenceLabel}
        </p>
      ) : (
        !isAlways && (
          <Switch
            label={t('COMMON.LABELS.RECURRENCE.REPEAT', 'Repeat')}
            checked={isRecurring}
            onChange={setIsRecurring}
          />
        )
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
function IntervalFields({ choices: { interval, pattern }, choose, units }: FieldsProps) {
  const all: FieldOption<RecurrencePattern>[] = [
    { value: 'Daily', label: t('COMMON.LABELS.DAYS', '{{interval | one: day | other: days}}', { interval }) },
    { value: 'Weekly', label: t('COMMON.LABELS.WEEKS', '{{interval | one: week | other: weeks}}', { interval }) },
    { value: 'Monthly', label: t('COMMON.LABELS.MONTHS', '{{interval | one: month | other: months}}', { interval }) },
    { value: 'Yearly', label: t('COMMON.LABELS.YEARS', '{{interval | one: year | other: years}}', { interval }) },
  ]
  const offered = all.filter(({ value }) => !units?.length || units.includes(value) || value === pattern)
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
            options={offered}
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
  const variants = variantsOf(choices, startDate)
  const chosen = variantOf(choices, startDate)
  const isCustom = hasCustomDay(choices, startDate)
  const nameOf = (place: number) => (isCustom ? customDay : String(place))
  const { day } = startDate
  const chooseVariant = (name: string) =>
    name === customDay
      ? choose({ variant: { type: 'AbsoluteMonthly', interval: choices.interval, dayOfMonth: day }, isCustomDay: true })
      : choose({ variant: variants[Number(name)] ?? null, isCustomDay: false })
  const { dayOfMonth = day } = chosen ?? {}
  return (
    <>
      <Select
        label={label}
        value={nameOf(variants.findIndex((variant) => chosen && isSameDayOf(variant, chosen)))}
        onChange={chooseVariant}
        options={[
          ...variants.map((variant, place) => ({ value: String(place), label: writeVariant(variant) })),
          ...(pattern === 'Monthly'
            ? [{ value: customDay, label: t('COMMON.LABELS.RECURRENCE.CUSTOM_DAY', 'Custom day') }]
            : []),
        ]}
      />
      {isCustom && (
        <div className={styles.customDay}>
          <NumberField
            aria-label={t('COMMON.LABELS.RECURRENCE.DAY_NUMBER', 'Day of the month')}
            min={1}
            max={31}
            value={dayOfMonth}
            onChange={(dayOfMonth) =>
              dayOfMonth &&
              choose({
                variant: { type: 'AbsoluteMonthly', interval: choices.interval, dayOfMonth },
                isCustomDay: true,
              })
            }
          />
          {getDayOfMonthLabel(dayOfMonth)}
        </div>
      )}
    </>
  )
}

const customDay = 'CustomMonthly'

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
