import type { ReportTemplate } from '~/data/reports/report'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import type { Task } from '~/platform/requests/task'
import { generateReportRequestCriteria, type ReportFormInput } from '../reports/report-inputs'

/** Makes a template of the organisation's own. A copy of a copy comes from the same template of the system. */
export function copyReportTemplate(
  source: ReportTemplate,
  name: string,
  inputs?: readonly ReportFormInput[],
  columnsState = source.columnsState,
): Task<ReportTemplate> {
  const { description, reportTypeKey, serviceName, version, criteriaSchema, rules = [], state, columns } = source
  const isOfSystem = source.type === 'System'
  return reportingApiService.createReportTemplate({
    name,
    type: 'Custom',
    parentId: isOfSystem ? source.id : source.parentId,
    parentKey: isOfSystem ? source.key : source.parentKey,
    columnsState,
    description,
    reportTypeKey,
    serviceName,
    version,
    criteriaSchema,
    rules,
    state,
    columns: columns.map(({ fieldName, isEnabled }) => ({ fieldName, isEnabled })),
    criteria: inputs ? writeTemplateCriteria(inputs) : {},
  })
}

/** What a template proposes for each question, and whether authors may change it. */
export function writeTemplateCriteria(inputs: readonly ReportFormInput[]): ReportTemplate['criteria'] {
  const values = generateReportRequestCriteria(inputs)
  return Object.fromEntries(
    inputs.map(({ id, locked }) => [
      id,
      { ...(values[id] !== undefined && { value: values[id] }), state: locked ? 'Locked' : 'Visible' },
    ]),
  )
}
