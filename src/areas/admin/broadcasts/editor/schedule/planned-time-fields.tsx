import { observer } from 'mobx-react-lite'
import type { FieldOption } from '~/kit/fields/field-option'
import { RadioGroup } from '~/kit/fields/radio-group'
import { soft } from '~/kit/styles/text.css'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { EndChoice, PlannedTime } from '../broadcast-session'
import { EndFields } from './end-fields'
import { MomentFields } from '~/parts/recurrence/moment-fields'
import { endAfter, setValidScheduleDateRange, type TimeProblems } from './schedule-times'

interface Props {
  plan: PlannedTime
  endTypeItems: readonly FieldOption<EndChoice['endType']>[]
  problems: TimeProblems
  isNew: boolean
  /** How often the stored series has run. */
  timesRun?: number
}

const { MultiDay, Standard } = BroadcastEnums.ScheduleType

/** When it starts by itself, by whose clocks, and how often. */
export const PlannedTimeFields = observer(function PlannedTimeFields({
  plan,
  endTypeItems,
  problems,
  isNew,
  timesRun = 0,
}: Props) {
  const { scheduleType, startAt, endAt, timeZone, recurrence } = plan
  const onScheduleTypeChange = (chosen: PlannedTime['scheduleType']) =>
    change(plan, { scheduleType: chosen, endAt: endAfter(startAt, chosen) })
  return (
    <>
      <RadioGroup
        label={t('BROADCASTS.SCHEDULE.TYPE', 'How long does it run?')}
        options={[
          { value: Standard, label: t('BROADCASTS.SCHEDULE.ONE_DAY', 'Within a day') },
          { value: MultiDay, label: t('BROADCASTS.SCHEDULE.SEVERAL_DAYS', 'Over several days') },
        ]}
        value={scheduleType}
        onChange={onScheduleTypeChange}
      />
      <MomentFields
        label={t('BROADCASTS.SCHEDULE.START', 'Start')}
        min={isNew ? toWallClock(Date.now(), timeZone) : undefined}
        value={startAt}
        error={problems.start}
        onChange={(start) => setValidScheduleDateRange(plan, start)}
      />
      {scheduleType === MultiDay ? (
        <MomentFields
          label={t('BROADCASTS.SCHEDULE.END', 'End')}
          min={startAt.add({ days: 1 })}
          value={endAt}
          error={problems.end}
          onChange={(end) => change(plan, { endAt: end })}
        />
      ) : (
        <EndFields end={plan} endTypeItems={endTypeItems} error={problems.end} />
      )}
      <TimeZoneField value={timeZone} onChange={(chosen) => change(plan, { timeZone: chosen })} />
      {scheduleType === Standard && (
        <ReservationRecurrencePattern
          model={recurrence}
          startDate={startAt}
          timeZone={timeZone}
          onChange={(series) => change(plan, { recurrence: series })}
        />
      )}
      {scheduleType === Standard && recurrence?.range?.type === 'Numbered' && timesRun > 0 && (
        <p className={soft}>
          {t('BROADCASTS.SCHEDULE.TIMES_RUN', '{{count | one: It has run once | other: It has run # times}} already.', {
            count: timesRun,
          })}
        </p>
      )}
    </>
  )
})
