import { type CalendarDateTime, getDayOfWeek, toCalendarDateTime, toTime } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { ReportRecipient, ReportRecurrence } from '~/data/reports/report'
import type { Recurrence } from '~/data/reservations/times/recurrence'
import { userService } from '~/data/users/user-service'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { TextArea } from '~/kit/fields/text-area'
import { FieldPair } from '~/kit/layout/page-parts'
import { createNamedRecords } from '~/parts/records/named-records'
import { MomentFields } from '~/parts/recurrence/moment-fields'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { presetDateRangeFilter } from '~/platform/time/preset-date-range-filter'
import { readWallClock, timeZoneHelper, toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import type { ReportDraft } from './report-draft'

/** When the report is made, and who hears of it. */
export const ReportScheduleFields = observer(function ReportScheduleFields({ draft }: { draft: ReportDraft }) {
  const { name, notification, recipients, recurrence } = draft
  const nameless = knownPeople.useNamed(recipients.flatMap((one) => (one.name ? [] : [one.id])))
  return (
    <>
      <Input
        label={t('REPORTS.LABELS.NAME', 'Name of the report')}
        labelRequired
        maxLength={100}
        value={name}
        onChange={({ target }) => change(draft, { name: target.value })}
      />
      <Switch
        label={t('REPORTS.SCHEDULE.REPEATS', 'Make it regularly')}
        hint={t('REPORTS.SCHEDULE.REPEATS_HINT', 'Otherwise it is made when somebody asks for it.')}
        checked={recurrence !== null}
        onChange={(isOn) => change(draft, { recurrence: isOn ? createPlan() : null })}
      />
      {recurrence && <PlanFields plan={recurrence} onChange={(plan) => change(draft, { recurrence: plan })} />}
      <UserTagsInput
        label={t('REPORTS.SCHEDULE.RECIPIENTS', 'Who gets it')}
        hint={t('REPORTS.SCHEDULE.RECIPIENTS_HINT', 'They get a mail that leads to the workbook.')}
        options={{ searchType: 'user' }}
        model={recipients.map((one) => {
          const { id, name: person, avatar } = { ...one, ...nameless.find((found) => found.id === one.id) }
          return { id, name: person, tagType: 'user', icon: { name: person, thumbnail: avatar?.url } }
        })}
        onChange={(tags) =>
          change(draft, {
            recipients: tags.map(
              ({ id, name: person, icon }) =>
                recipients.find((one) => one.id === id) ?? {
                  id,
                  name: person,
                  ...(icon?.thumbnail && { avatar: { url: icon.thumbnail } }),
                },
            ),
          })
        }
      />
      {recipients.length > 0 && (
        <>
          <Input
            label={t('REPORTS.SCHEDULE.SUBJECT', 'Subject of the mail')}
            placeholder={name}
            value={notification.subject}
            onChange={({ target }) => change(notification, { subject: target.value })}
          />
          <TextArea
            label={t('REPORTS.SCHEDULE.MESSAGE', 'Message')}
            placeholder=""
            value={notification.message}
            onChange={({ target }) => change(notification, { message: target.value })}
          />
          <HistoryFields draft={draft} />
        </>
      )}
    </>
  )
})

const knownPeople = createNamedRecords<ReportRecipient>((id) =>
  userService
    .getProfileUser(id)
    .map(({ name, thumbnail }) => ({ id, name, ...(thumbnail && { avatar: { url: thumbnail } }) })),
)

interface PlanProps {
  plan: ReportRecurrence
  onChange(plan: ReportRecurrence): void
}

function PlanFields({ plan, onChange }: PlanProps) {
  const { startAt, startTimezone } = plan
  const start = readWallClock(startAt)
  return (
    <>
      <MomentFields
        label={t('REPORTS.SCHEDULE.FIRST', 'First time')}
        value={start}
        onChange={(moment) => onChange({ ...plan, startAt: moment.toString() })}
      />
      <TimeZoneField value={startTimezone} onChange={(zone) => onChange({ ...plan, startTimezone: zone })} />
      <ReservationRecurrencePattern
        options={{ disableRecurrenceToggle: true }}
        model={toRecurrence(plan)}
        startDate={start}
        timeZone={startTimezone}
        onChange={(series) => series && onChange({ ...plan, ...fromRecurrence(series, startTimezone) })}
      />
    </>
  )
}

/** On Mondays at eight, for a year. */
function createPlan(): ReportRecurrence {
  const startTimezone = timeZoneHelper.getCurrentTimeZone().value
  const today = toWallClock(Date.now(), startTimezone)
  const monday = today.add({ days: 7 - getDayOfWeek(today, 'en-US', 'mon') })
  const start = monday.set({ hour: 8, minute: 0, second: 0, millisecond: 0 })
  return {
    pattern: { type: 'Weekly', interval: 1, daysOfWeek: ['Monday'] },
    range: { type: 'EndDate', endAt: endOfDay(start.add({ years: 1 })).toString() },
    startAt: start.toString(),
    startTimezone,
  }
}

const endOfDay = (moment: CalendarDateTime) =>
  toCalendarDateTime(moment, toTime(moment).set({ hour: 23, minute: 59, second: 59, millisecond: 999 }))

const toRecurrence = ({ pattern, range, startTimezone: timeZone }: ReportRecurrence): Recurrence => ({
  pattern,
  range: {
    type: range.type,
    timeZone,
    numberOfOccurrences: range.numberOfOccurrences,
    ...(range.endAt && { endDate: toInstant(readWallClock(range.endAt), timeZone).toISOString() }),
  },
})

function fromRecurrence({ pattern, range }: Recurrence, timeZone: string): Pick<ReportRecurrence, 'pattern' | 'range'> {
  const { type = 'EndDate', endDate, numberOfOccurrences } = range ?? {}
  return {
    pattern,
    range:
      type === 'Numbered'
        ? { type, numberOfOccurrences }
        : { type, ...(endDate && { endAt: toWallClock(endDate, timeZone).toString() }) },
  }
}

const whiles = ['next7day', 'next30day', 'next90day', 'next1year']

/** How long the links in mails are good. */
const HistoryFields = observer(function HistoryFields({ draft }: { draft: ReportDraft }) {
  const { type, numberOfJobs = 5, endDatePattern = 'next30day' } = draft.history
  const patterns = whiles.includes(endDatePattern) ? whiles : [endDatePattern, ...whiles]
  return (
    <FieldPair>
      <Select
        label={t('REPORTS.HISTORY.LABEL', 'Links to the workbook work')}
        value={type}
        options={[
          { value: 'Latest', label: t('REPORTS.HISTORY.LATEST', 'Until there is a newer one') },
          { value: 'Numbered', label: t('REPORTS.HISTORY.NUMBERED', 'For the newest ones') },
          { value: 'EndDate', label: t('REPORTS.HISTORY.END_DATE', 'For a while') },
        ]}
        onChange={(chosen) =>
          change(draft, {
            history: {
              type: chosen,
              ...(chosen === 'Numbered' && { numberOfJobs }),
              ...(chosen === 'EndDate' && { endDatePattern }),
            },
          })
        }
      />
      {type === 'Numbered' && (
        <NumberField
          label={t('REPORTS.HISTORY.NUMBER', 'How many')}
          min={1}
          max={99}
          value={numberOfJobs}
          onChange={(number) => number && change(draft, { history: { type, numberOfJobs: number } })}
        />
      )}
      {type === 'EndDate' && (
        <Select
          label={t('REPORTS.HISTORY.HOW_LONG', 'How long')}
          value={endDatePattern}
          options={patterns.map((value) => ({ value, label: nameWhile(value) }))}
          onChange={(pattern) => change(draft, { history: { type, endDatePattern: pattern } })}
        />
      )}
    </FieldPair>
  )
})

function nameWhile(pattern: string): string {
  const [, number, unit] = /^next(\d+)(day|year)$/.exec(pattern) ?? []
  if (unit === 'day')
    return t('REPORTS.HISTORY.DAYS', '{{number | one: # day | other: # days}}', { number: Number(number) })
  if (unit === 'year')
    return t('REPORTS.HISTORY.YEARS', '{{number | one: # year | other: # years}}', { number: Number(number) })
  return presetDateRangeFilter(pattern)
}
