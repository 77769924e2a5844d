import type { ReportRequest, ReportSchedule, ReportTemplate, WrittenReportSchedule } from '~/data/reports/report'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { listEnabled } from './report-columns'

/** What people can change in a report. */
export interface ReportDraft extends Omit<ReportSchedule, 'id' | 'templateId' | 'lastRunAt'> {}

export const readDraft = (report: ReportSchedule): ReportDraft => {
  const { id: _id, templateId: _template, lastRunAt: _run, ...draft } = report
  return draft
}

/** A new report on this template. */
export const createDraftOf = (template: ReportTemplate): ReportDraft => ({
  name: template.name,
  reportRequest: requestFor(template),
  notification: { subject: '', message: '' },
  recipients: [],
  history: { type: 'Latest' },
  recurrence: null,
})

export const requestFor = ({ key, reportTypeKey, columns }: ReportTemplate): ReportRequest => ({
  reportTemplateKey: key,
  reportTypeKey,
  criteria: {},
  columns: listEnabled(columns),
})

/** As it is sent. What the template has locked goes along, also where an older report lacks it. */
export function writeDraft(
  { name, recipients, reportRequest, ...draft }: ReportDraft,
  template: ReportTemplate,
): WrittenReportSchedule {
  const { columns, ...request } = reportRequest
  return {
    notification: draft.notification,
    history: draft.history,
    recurrence: draft.recurrence,
    name: name.trim(),
    recipients: recipients.map(({ id }) => id),
    reportRequest: {
      ...request,
      // Somebody else may have put the report on another one meanwhile.
      criteria: { ...(request.reportTemplateKey === template.key && findLocked(template)), ...request.criteria },
      ...(columns?.length && { columns }),
    },
  }
}

/** Answers that a template has settled, as it has them. */
export const findLocked = ({ criteria }: Pick<ReportTemplate, 'criteria'>) =>
  Object.fromEntries(
    Object.entries(criteria).flatMap(([name, { state, value }]) =>
      state === 'Locked' && value !== undefined ? [[name, value]] : [],
    ),
  )

/** What has to be sent to make of a report, as it is now, what somebody wants of it. Others may have changed it meanwhile. */
export function findReportChanges(current: ReportSchedule, change: Change<ReportDraft>, template: ReportTemplate) {
  const now = readDraft(current)
  const isRebuilt = change.before.reportRequest.reportTemplateKey !== change.after.reportRequest.reportTemplateKey
  const wanted = repeatChange(
    now,
    change,
    byField({
      recipients: byItem(({ id }) => id),
      notification: byField(),
      // Another template asks for other things.
      ...(!isRebuilt && { reportRequest: byField({ criteria: byField(), columns: byItem((name) => name) }) }),
    }),
  )
  // Each may have taken out what the other has left: without any column, all would come.
  const columns = wanted.reportRequest.columns?.length
    ? wanted.reportRequest.columns
    : change.after.reportRequest.columns
  const written = writeDraft({ ...wanted, reportRequest: { ...wanted.reportRequest, columns } }, template)
  return { ...findChangedFields(writeDraft(now, template), written), reportRequest: written.reportRequest }
}
