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

/** A saved report as lists show it. */
export interface ReportScheduleListItem {
  id: string
  name: string
  templateName?: string
  serviceName?: string
  nextRunAt?: string
  lastRunAt?: string
  lastRunStatus?: string
  createdBy?: string
}
