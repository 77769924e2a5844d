import type {
  ReportRequest,
  ReportTemplate as ServerTemplate,
  TemplateRule,
  WrittenReportSchedule,
} from '~/data/reports/report'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'
import type { Line, ReportType } from './report-type'

declare module '../core/data' {
  interface Records {
    reportTemplates: ReportTemplate
    reportSchedules: ReportSchedule
    reportJobs: ReportJob
  }
}

/** What reports begin with: see the client's `ReportTemplate`. */
export interface ReportTemplate extends Stored, Omit<ServerTemplate, 'createdBy' | 'rules' | keyof Stored> {
  createdById?: string
  rules: TemplateRule[]
}

/** A saved report. */
export interface ReportSchedule extends Stored, WrittenReportSchedule {
  templateId: string
  authorId: string
  /** Where its author worked when it was made. */
  locationId: string
  /** What was planned until then has been done. */
  plannedSince: string
  lastRunAt?: string
  lastRunStatus?: string
}

/** A file that somebody has asked for, with what stood in the records at that moment. */
export interface ReportJob extends Stored {
  /** Nobody else sees how it stands. */
  askedById: string
  /** Whoever knows it has the file. */
  fileKey: string
  fileName: string
  columns: string[]
  /** Without them, it has failed. */
  lines?: Line[]
  /** How often somebody has asked how it stands. */
  polls: number
  /** The saved report whose mail leads to it. */
  scheduleId?: string
  /** From when on its link is no good. */
  endsAt?: string
}

/** What comes with a kind of report. */
export const systemTemplate = (
  { key, serviceName, criteriaSchema, columns }: ReportType,
  name: string,
  details: Partial<ReportTemplate> = {},
): ReportTemplate => ({
  id: idOf(`report template ${name}`),
  key,
  name,
  type: 'System',
  state: 'Visible',
  serviceName,
  reportTypeKey: key,
  version: 1,
  criteriaSchema,
  criteria: {},
  columns: columns.map((fieldName) => ({ fieldName, isEnabled: true })),
  columnsState: 'Visible',
  rules: [],
  ...madeDaysAgo(200),
  ...details,
})

/** Somebody's own, made of one that comes with the system. */
export const customTemplate = (
  parent: ReportTemplate,
  name: string,
  details: Partial<ReportTemplate> = {},
): ReportTemplate => ({
  ...parent,
  id: idOf(`report template ${name}`),
  key: idOf(`key of ${name}`),
  name,
  type: 'Custom',
  parentId: parent.id,
  parentKey: parent.key,
  ...madeDaysAgo(60),
  ...details,
})

/** A report of this name, which is made by hand unless it is planned. */
export const reportSchedule = (
  template: ReportTemplate,
  details: Pick<ReportSchedule, 'name' | 'authorId' | 'locationId'> & Partial<ReportSchedule>,
): ReportSchedule => ({
  id: idOf(`report ${details.name}`),
  templateId: template.id,
  reportRequest: requestOf(template),
  notification: { subject: details.name, message: '' },
  recipients: [],
  history: { type: 'Latest' },
  recurrence: null,
  plannedSince: new Date().toISOString(),
  ...madeDaysAgo(40),
  ...details,
})

export const requestOf = (
  { key, reportTypeKey }: Pick<ReportTemplate, 'key' | 'reportTypeKey'>,
  criteria: ReportRequest['criteria'] = {},
): ReportRequest => ({ reportTemplateKey: key, reportTypeKey, criteria })
