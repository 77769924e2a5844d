import type { Recurrence } from '~/data/reservations/times/recurrence'
import type { ReportEnums } from '~/platform/enums/report-enums'
import type { ValueOf } from '~/platform/enums/value-of'

type TemplateState = ValueOf<typeof ReportEnums.TemplateState>

/** A ready-made report, which others are built on. */
export interface ReportTemplate {
  id: string
  /** With which reports name it. */
  key: string
  name: string
  description?: string
  /** Those of the system can't be changed. */
  type: ValueOf<typeof ReportEnums.ReportTemplateType>
  /** Hidden ones aren't offered. */
  state: 'Visible' | 'Hidden'
  /** Its category. */
  serviceName: string
  reportTypeKey: string
  version?: unknown
  /** The system's template that it comes from. */
  parentId?: string
  parentKey?: string
  criteriaSchema: CriteriaSchemaEntry[]
  /** By the names in the schema. What isn't here has no value yet, and is open. */
  criteria: Record<string, { value?: unknown; state: TemplateState }>
  /** All that it can have, in its order. */
  columns: ReportColumn[]
  columnsState: TemplateState
  rules?: TemplateRule[]
  createdBy?: string
  updatedAt?: string
}

export interface ReportColumn {
  fieldName: string
  isEnabled: boolean
}

/** Something that a template asks for. */
export interface CriteriaSchemaEntry {
  name: string
  displayName: string
  placeholder?: string
  /** "Dropdown", "Toggle", "Text", "Number", "Date", "DateRange", or an input of the console's forms. */
  type: string
  validation?: { isRequired?: boolean }
  options?: Record<string, unknown>
}

/** Who may use a template: without any rule, everybody. Only the first filter of the first rule counts. */
export interface TemplateRule {
  filters: { criteria: TemplateTarget[] }[]
}

export interface TemplateTarget {
  operator: 'Equals'
  targetType: ValueOf<typeof ReportEnums.TargetType>
  value: string
  user?: { name: string; avatar?: { url?: string } }
  userGroup?: { name: string }
}

/** What a report is made from. */
export interface ReportRequest {
  reportTemplateKey: string
  reportTypeKey: string
  criteria: Record<string, unknown>
  /** Those that it shows, in their order. */
  columns?: string[]
}

/** A saved report: what is asked for, and who gets it when. */
export interface ReportSchedule {
  id: string
  name: string
  /** The template that it was built on. */
  templateId: string
  reportRequest: ReportRequest
  notification: ReportNotification
  recipients: ReportRecipient[]
  history: ReportHistory
  /** Null for one that is only made by hand. */
  recurrence: ReportRecurrence | null
  lastRunAt?: string
}

/** The same as it is sent. */
export type WrittenReportSchedule = Omit<ReportSchedule, 'id' | 'templateId' | 'recipients' | 'lastRunAt'> & {
  /** The ids of people. */
  recipients: string[]
}

/** The mail that leads to the file. */
export interface ReportNotification {
  subject: string
  message: string
}

export interface ReportRecipient {
  id: string
  /** Empty where the server says only who it is. */
  name: string
  avatar?: { url?: string }
}

/** How long links lead to a file: until the next one, for so many files, or for a while. */
export interface ReportHistory {
  type: 'Latest' | 'Numbered' | 'EndDate'
  numberOfJobs?: number
  /** Such as "next30day". */
  endDatePattern?: string
}

/** `startAt` and `endAt` are what clocks in `startTimezone` show, without a zone. */
export interface ReportRecurrence {
  pattern: Recurrence['pattern']
  range: { type: 'EndDate' | 'Numbered'; endAt?: string; numberOfOccurrences?: number }
  startAt: string
  startTimezone: string
}

/** A saved report as lists show it. */
export interface ReportScheduleListItem {
  id: string
  name: string
  templateName?: string
  serviceName?: string
  nextRunAt?: string
  lastRunAt?: string
  /** See `ReportJobStatus`. */
  lastRunStatus?: string
  createdBy?: string
  createdAt?: string
}

/** One file that is being made, or has been. */
export interface ReportJob {
  id: string
  status: string
  /** Where the workbook lies. */
  result?: string
}

/** A kind of report that a service offers. */
export interface ReportType {
  key: string
  serviceName: string
  criteriaSchema: CriteriaSchemaEntry[]
  columns: ReportColumn[]
}
