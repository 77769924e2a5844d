/*
 * Turns partial answers about reports into complete records, so that readers find names, lists and
 * states without checking for them. Each method copies the record and puts a default where a field
 * is null or left out; fields that are optional in the model pass through as they come. The API
 * service runs these methods over single answers as well as over the items of list pages, and they
 * share no state.
 */
import type {
  ReportJob,
  ReportRecipient,
  ReportSchedule,
  ReportScheduleListItem,
  ReportTemplate,
  ReportType,
} from './report'

/** A record as it comes. */
export type SentReport<Model extends { id: string }> = Partial<Model> & Pick<Model, 'id'>

/** Some servers answer only the ids of people, as they are sent them. */
interface SentSchedule extends Omit<SentReport<ReportSchedule>, 'recipients'> {
  /**
   * Both forms may stand in one list, since mapReportSchedule looks at each entry: "p1" becomes {
   * id: "p1", name: "" }.
   */
  recipients?: (ReportRecipient | string)[]
}

/** Servers leave out what is empty. */
export const reportingMapper = {
  // The spread has to stay first: after the defaults, a null from the server would overwrite them
  // again.
  mapReportTemplate: (sent: SentReport<ReportTemplate>): ReportTemplate => ({
    ...sent,
    key: sent.key ?? '',
    name: sent.name ?? '',
    type: sent.type ?? 'Custom',
    state: sent.state ?? 'Visible',
    serviceName: sent.serviceName ?? '',
    reportTypeKey: sent.reportTypeKey ?? '',
    criteriaSchema: sent.criteriaSchema ?? [],
    criteria: sent.criteria ?? {},
    columns: sent.columns ?? [],
    columnsState: sent.columnsState ?? 'Visible',
  }),

  mapReportSchedule: (sent: SentSchedule): ReportSchedule => {
    const { reportTemplateKey = '', reportTypeKey = '', criteria = {}, columns } = sent.reportRequest ?? {}
    // An empty column list counts as none: its length 0 spreads to nothing, and `columns` is left
    // out of the request.
    return {
      ...sent,
      name: sent.name ?? '',
      templateId: sent.templateId ?? '',
      reportRequest: { reportTemplateKey, reportTypeKey, criteria, ...(columns?.length && { columns }) },
      notification: { subject: '', message: '', ...sent.notification },
      recipients: (sent.recipients ?? []).map((one) => (typeof one === 'string' ? { id: one, name: '' } : one)),
      history: sent.history ?? { type: 'Latest' },
      recurrence: sent.recurrence ?? null,
    }
  },

  mapReportScheduleList: (sent: SentReport<ReportScheduleListItem>): ReportScheduleListItem => ({
    ...sent,
    name: sent.name ?? '',
  }),

  mapReportJob: (sent: SentReport<ReportJob>): ReportJob => ({ ...sent, status: sent.status ?? '' }),

  mapReportType: (sent: Partial<ReportType> & Pick<ReportType, 'key'>): ReportType => ({
    ...sent,
    serviceName: sent.serviceName ?? '',
    criteriaSchema: sent.criteriaSchema ?? [],
    columns: sent.columns ?? [],
  }),
}
