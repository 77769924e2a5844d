import { RadioGroup } from '~/kit/fields/radio-group'
import { FieldError } from '~/kit/fields/field-frame'
import { FieldPair } from '~/kit/layout/page-parts'
import { DateField } from '~/kit/pickers/date-field'
import { TimeField } from '~/kit/pickers/time-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { fromDay, fromTimeOfDay, toDay, toTimeOfDay } from '~/parts/posts/writing/days'
import { t } from '~/platform/texts/texts'
import { timeZoneHelper } from '~/platform/time/time-zone-helper'
import { type DayAndTime, findWindowProblem, momentOf, type Publication } from './page-draft'

interface Props {
  value: Publication
  onChange(value: Publication): void
}

/** Whether people can read a page, and when. */
export function PublicationFields({ value, onChange }: Props) {
  const { choice, start, end } = value
  const problem = findWindowProblem(value)
  return (
    <div className={wideStack}>
      <RadioGroup
        label={t('PAGES.EDIT.PUBLICATION', 'When can people read it?')}
        options={getChoices()}
        value={choice}
        onChange={(chosen) => onChange({ ...value, choice: chosen })}
      />
      {choice === 'scheduled' && (
        <>
          <MomentFields
            dayLabel={t('COMMON.LABELS.FIRST_DAY', 'First day')}
            timeLabel={t('COMMON.LABELS.FROM', 'From')}
            usualTime="09:00"
            hint={nameZone(momentOf(start))}
            value={start}
            onChange={(moment) => onChange({ ...value, start: moment })}
          />
          <MomentFields
            dayLabel={t('COMMON.LABELS.LAST_DAY', 'Last day')}
            timeLabel={t('COMMON.LABELS.UNTIL', 'Until')}
            usualTime="18:00"
            hint={end.day ? undefined : t('EMPLOYEEAPP.POSTS.LABELS.FOR_GOOD', 'For good')}
            value={end}
            onChange={(moment) => onChange({ ...value, end: moment })}
          />
          {problem === 'start' && <p>{t('PAGES.EDIT.NO_START', 'Say from when people can read it.')}</p>}
          {problem === 'end' && <FieldError>{t('PAGES.EDIT.WRONG_END', 'It has to end after it begins.')}</FieldError>}
        </>
      )}
    </div>
  )
}

/** Whoever plans from elsewhere sees whose clock counts. */
const nameZone = (moment: Date | undefined) =>
  moment && timeZoneHelper.getTimeZoneGmtOffsetLabel(moment, timeZoneHelper.getCurrentTimeZone())

const getChoices = () => [
  { value: 'none' as const, label: t('PAGES.EDIT.NOT_YET', 'Not yet') },
  { value: 'now' as const, label: t('PAGES.EDIT.AT_ONCE', 'Immediately') },
  { value: 'scheduled' as const, label: t('PAGES.EDIT.SCHEDULED', 'Scheduled') },
]

interface MomentProps {
  dayLabel: string
  timeLabel: string
  /** Until somebody chooses another one. */
  usualTime: string
  hint?: string
  value: DayAndTime
  onChange(value: DayAndTime): void
}

const MomentFields = ({ dayLabel, timeLabel, usualTime, hint, value, onChange }: MomentProps) => (
  <FieldPair>
    <DateField
      clearable
      label={dayLabel}
      hint={hint}
      value={toDay(value.day)}
      onChange={(day) => onChange(day ? { day: fromDay(day), time: value.time || usualTime } : { day: '', time: '' })}
    />
    <TimeField
      label={timeLabel}
      value={toTimeOfDay(value.time)}
      onChange={(time) => onChange({ ...value, time: fromTimeOfDay(time) })}
    />
  </FieldPair>
)
