/*
 * Turns a report request into a stored job with its lines, and runs saved schedules that have come
 * due. A schedule passes from runDueReports to runReport, which finds the author, has beginJob
 * read the lines, notes the outcome on the schedule, retires older files and then mails the
 * recipients. The planned times come from the recurrence and are kept in a module-wide cache,
 * which nextReportAt shares. Nothing here sets a timer: due reports are made when runDueReports is
 * called.
 */
import { html } from 'hono/html'
import type { ReportRecurrence, ReportRequest } from '~/data/reports/report'
import { ReportEnums } from '~/platform/enums/report-enums'
import { momentOf, zoneNamed } from '../core/clocks'
import type { Data } from '../core/data'
import { withSharedRights } from '../core/shared-rights'
import { newRecord } from '../core/table'
import { sendMail } from '../notifications/send-mail'
import { timesOnPattern } from '../reservations/series'
import { channelReport, contentReport, peopleReport } from './people-and-content-reports'
import { readClock, spanOfPeriod, zoneOfPeriod } from './period'
import { bookingReport, displayReport, visitReport } from './place-reports'
import type { ReportJob, ReportSchedule } from './report'
import { type Author, isBelow, type ReportType, writeClock } from './report-type'

const { Completed } = ReportEnums.ReportJobStatus

export const reportTypes: readonly ReportType[] = [
  bookingReport,
  visitReport,
  displayReport,
  peopleReport,
  contentReport,
  channelReport,
]

/** Begins a file. It holds what its author may see now. */
export function beginJob(
  { reportTypeKey, criteria, columns = [] }: ReportRequest,
  author: Author,
  { limit, ...details }: Pick<ReportJob, 'fileName'> & Partial<ReportJob> & { limit?: number },
): ReportJob {
  // An unknown key isn't refused here. The job is still stored, with no columns and with lines
  // left undefined, which runReport reads as a failure.
  const type = reportTypes.find(({ key }) => key === reportTypeKey)
  const zone = zoneOfPeriod(criteria.period)
  // One known column among those asked for is enough to keep the request's list as it stands; with
  // none, the type's own columns are used. A limit of 0 or none keeps every line, since slice then
  // gets undefined as its end. The details are spread last, so a caller can override any field set
  // above them.
  return author.data.reportJobs.add({
    ...newRecord(),
    accountId: author.me.accountId,
    askedById: author.me.id,
    fileKey: crypto.randomUUID(),
    columns: type?.columns.some((name) => columns.includes(name)) ? columns : (type?.columns ?? []),
    lines: type
      ?.read(
        {
          criteria,
          period: spanOfPeriod(criteria.period),
          isAt: isBelow(criteria.location, author.data),
          write: (moment) => writeClock(moment, zone),
        },
        author,
      )
      .slice(0, limit || undefined),
    polls: 0,
    ...details,
  })
}

/** For whoever isn't asking at the moment. */
export function authorOf({ authorId }: ReportSchedule, data: Data): Author | undefined {
  const me = data.people.find(authorId)
  return me && { me: withSharedRights(me, data), data }
}

/** Makes a saved report, and writes to all who get it. Answers whether it could be made. */
export function runReport(id: string, data: Data): boolean {
  const schedule = data.reportSchedules.get(id)
  const { name, notification, recipients, reportRequest, history } = schedule
  const author = authorOf(schedule, data)
  const job = author && beginJob(reportRequest, author, { fileName: name, scheduleId: id })
  // The outcome is written before the early return, so a failed run leaves its mark too. An empty
  // list of lines is truthy and counts as completed; a missing author or an unknown report type
  // counts as failed.
  data.reportSchedules.change(id, {
    lastRunAt: new Date().toISOString(),
    lastRunStatus: job?.lines ? Completed : 'Failed',
  })
  if (!author || !job?.lines) return false
  if (history.type === 'EndDate') {
    const { to } = spanOfPeriod(history.endDatePattern)
    // The end of the period given by the pattern becomes the moment at which this job ends. Such
    // schedules are left alone by endOldLinks.
    data.reportJobs.change(job.id, { endsAt: new Date(to).toISOString() })
  }
  // This has to follow beginJob, because the new job counts as one of those that are kept.
  endOldLinks(schedule, data)
  // Recipients who are no longer found drop out, and the others still get their mail.
  for (const recipient of recipients.flatMap((personId) => data.people.find(personId) ?? [])) {
    sendMail(
      { to: recipient.email, subject: notification.subject || name },
      html`
        <h1>${name}</h1>
        <p>${notification.message}</p>
        <p><a href="${pathOfFile(job)}">Open the workbook</a></p>
      `,
      { data, me: author.me },
    )
  }
  return true
}

/** Nobody can guess it, and it needs no login: people open it from their mail. */
export const pathOfFile = ({ fileKey }: ReportJob): string => `/app/reports/${fileKey}.xlsx`

function endOldLinks({ id, history }: ReportSchedule, data: Data): void {
  if (history.type === 'EndDate') return
  const kept = history.type === 'Numbered' ? (history.numberOfJobs ?? 1) : 1
  const files = data.reportJobs.all().filter(({ scheduleId }) => scheduleId === id)
  // The jobs to keep are taken from the end of the list. With five files and numberOfJobs at 3,
  // slice(0, -3) gives the first two, and these are removed.
  files.slice(0, -kept).forEach((old) => data.reportJobs.remove(old.id))
}

/** Makes all that was due since somebody last asked. What was missed several times comes once. */
export function runDueReports(data: Data): void {
  const now = Date.now()
  for (const { id, recurrence, plannedSince } of data.reportSchedules.all()) {
    // findLast relies on times in ascending order. If a daily 08:00 report was missed on Monday
    // and Tuesday and this runs on Wednesday at 09:00, it finds Wednesday 08:00 alone.
    const due = recurrence && plannedTimes(recurrence).findLast((time) => time <= now)
    if (!due || due <= Date.parse(plannedSince)) continue
    // The mark moves before the report is made, so a time whose run fails isn't tried again at the
    // next call.
    data.reportSchedules.change(id, { plannedSince: new Date(due).toISOString() })
    runReport(id, data)
  }
}

export function nextReportAt({ recurrence }: ReportSchedule): string | undefined {
  const next = recurrence && plannedTimes(recurrence).find((time) => time > Date.now())
  return next ? new Date(next).toISOString() : undefined
}

/**
 * Keyed by the recurrence object itself, not by its contents: a new object is worked out afresh,
 * while one altered in place would keep its old times. Entries vanish with their objects.
 */
const known = new WeakMap<ReportRecurrence, number[]>()

/** All times of a plan, by the clocks of its own zone. */
function plannedTimes(recurrence: ReportRecurrence): number[] {
  const times = known.get(recurrence) ?? workOut(recurrence)
  known.set(recurrence, times)
  return times
}

function workOut({ pattern, range, startAt, startTimezone }: ReportRecurrence): number[] {
  const zone = zoneNamed(startTimezone)
  // The plan's clock readings carry their zone separately, so each is read in that zone before it
  // becomes a UTC instant.
  const toInstant = (clock: string) => new Date(momentOf(readClock(clock), zone)).toISOString()
  const { type, numberOfOccurrences, endAt } = range
  const series = { type, numberOfOccurrences, endDate: endAt && toInstant(endAt), timeZone: zone }
  return timesOnPattern({ pattern, range: series }, { startAt: toInstant(startAt), timeZone: zone }, zone).map((one) =>
    Date.parse(one.startAt),
  )
}
