import type { ReportTemplate, TemplateTarget } from '~/data/reports/report'
import { type WrittenTemplate } from '~/data/reports/reporting-api-service'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { createTemplateInputs, type ReportFormInput } from '../reports/report-inputs'
import { writeTemplateCriteria } from './copy-report-template'
import { findTemplateTargets, writeRules } from './template-people'

/** What people can change in a template of their own. */
export interface ReportTemplateDraft extends Pick<ReportTemplate, 'name' | 'columns' | 'columnsState'> {
  description: string
  inputs: ReportFormInput[]
  targets: TemplateTarget[]
}

export const createTemplateDraft = (template: ReportTemplate, isCopy: boolean): ReportTemplateDraft => ({
  name: isCopy ? `${template.name} (copy)` : template.name,
  description: template.description ?? '',
  columns: template.columns,
  columnsState: template.columnsState,
  inputs: createTemplateInputs(template),
  targets: findTemplateTargets(template),
})

/** The first question that is locked without the answer that it needs. An open one may wait for the author of a report. */
export function findLockedGap({ inputs }: ReportTemplateDraft): string | undefined {
  const criteria = writeTemplateCriteria(inputs)
  return inputs.find(({ id, locked, isRequired }) => locked && isRequired && criteria[id]?.value === undefined)
    ?.displayName
}

/** What has to be sent to make of a template, as it is now, what somebody wants of it. Others may have changed it meanwhile. */
export function findTemplateChanges(current: ReportTemplate, { before, after }: Change<ReportTemplateDraft>) {
  const now = readFields(createTemplateDraft(current, false), current.criteria)
  const wanted = repeatChange(
    now,
    { before: readFields(before), after: readFields(after) },
    byField({
      criteria: byField(),
      columns: byItem(({ fieldName }) => fieldName),
      targets: byItem(({ value }) => value),
    }),
  )
  const { targets, ...changes } = findChangedFields(now, wanted)
  return {
    ...changes,
    name: wanted.name,
    ...(targets && { rules: writeRules(targets) }),
  } satisfies Partial<WrittenTemplate>
}

const readFields = ({ inputs, name, ...draft }: ReportTemplateDraft, criteria = writeTemplateCriteria(inputs)) => ({
  ...draft,
  name: name.trim(),
  criteria,
})
