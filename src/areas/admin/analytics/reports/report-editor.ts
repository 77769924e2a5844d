import { observable, runInAction, toJS } from 'mobx'
import type { ReportSchedule, ReportTemplate } from '~/data/reports/report'
import { reportFiles } from '~/data/reports/report-files'
import { reportingApiService } from '~/data/reports/reporting-api-service'
import { findFault } from '~/parts/forms/check-field'
import { byField, repeatChange } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { change, deepCopy } from '~/platform/records'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import {
  createDraftOf,
  findLocked,
  findReportChanges,
  readDraft,
  type ReportDraft,
  requestFor,
  writeDraft,
} from './report-draft'
import { createReportInputs, generateReportRequestCriteria, type ReportFormInput } from './report-inputs'

/** Choose a template, say what the report should hold, and when and for whom it is made. */
export type ReportStep = 'type' | 'edit' | 'schedule'

interface State {
  step: ReportStep
  template: ReportTemplate | undefined
  draft: ReportDraft | undefined
  /** What the template asks for, with the answers. */
  inputs: ReportFormInput[]
  isSaving: boolean
}

export interface StoredReport {
  report: ReportSchedule
  template: ReportTemplate
}

export type ReportEditor = ReturnType<typeof createReportEditor>

/** A report while somebody works on it. Without `stored` it is a new one. */
export function createReportEditor(stored?: StoredReport) {
  const state: State = observable(
    { step: 'type', template: undefined, draft: undefined, inputs: [], isSaving: false },
    {},
    // Only the draft is changed in place.
    { deep: false },
  )
  const saved = stored && readDraft(stored.report)

  const editor = {
    state,
    isNew: !stored,

    /** Whoever comes back to the template that they had finds their report as it was. */
    choose(template: ReportTemplate): void {
      if (template.id === state.template?.id) return
      const isOwn = saved !== undefined && template.id === stored?.template.id
      const { draft } = state
      const isNamed = draft && draft.name.trim() !== '' && draft.name !== state.template?.name
      const fresh = createDraftOf(template)
      const inputs = createReportInputs(template, isOwn ? saved.reportRequest.criteria : undefined)
      const reportRequest = isOwn
        ? saved.reportRequest
        : { ...requestFor(template), criteria: { ...generateReportRequestCriteria(inputs), ...findLocked(template) } }
      runInAction(() => {
        state.template = template
        state.inputs = inputs
        state.draft = observable({
          ...deepCopy(draft ?? saved ?? fresh),
          ...(!isNamed && !saved && { name: fresh.name }),
          reportRequest: deepCopy(reportRequest),
        })
      })
    },

    /** Takes over only what people have answered anew: untouched answers stay as somebody else has written them. */
    answer(inputs: ReportFormInput[]): void {
      const edit = { before: generateReportRequestCriteria(state.inputs), after: generateReportRequestCriteria(inputs) }
      const { draft } = state
      runInAction(() => {
        state.inputs = inputs
        if (!draft) return
        const criteria = repeatChange(toJS(draft.reportRequest.criteria), edit, byField())
        draft.reportRequest.criteria = withoutEmpty(criteria)
      })
    },

    chooseColumns: (columns: string[]): void => {
      if (state.draft) change(state.draft.reportRequest, { columns })
    },

    /** There is no second one where the template has settled everything. */
    listSteps(): ReportStep[] {
      return state.template && isAllLocked(state.template) ? ['type', 'schedule'] : ['type', 'edit', 'schedule']
    },
    /** Steps open in their order. */
    isOpen: (step: ReportStep): boolean =>
      step === 'type' || (state.draft !== undefined && (step === 'edit' || !editor.findGap())),
    goTo(step: ReportStep): void {
      if (editor.isOpen(step)) runInAction(() => void (state.step = step))
    },
    findNext: (): ReportStep | undefined => editor.listSteps()[editor.listSteps().indexOf(state.step) + 1],
    findPrevious: (): ReportStep | undefined => editor.listSteps()[editor.listSteps().indexOf(state.step) - 1],

    /** The first question that lacks a good answer. */
    findGap: (): string | undefined => state.inputs.find((input) => findFault(input))?.displayName,
    canSave: (): boolean => Boolean(state.draft?.name.trim()) && !editor.findGap() && !state.isSaving,
    isDirty: (): boolean => state.draft !== undefined && !isDeepEqual(toJS(state.draft), saved ?? undefined),

    /** Answers whether it worked. */
    async save(): Promise<boolean> {
      const { draft, template } = state
      if (!draft || !template) return false
      const after = toJS(draft)
      change(state, { isSaving: true })
      try {
        if (stored && saved) {
          const current = await reportingApiService.getReportSchedule(stored.report.id)
          const changes = findReportChanges(current, { before: saved, after }, template)
          await reportingApiService.patchReportSchedule(stored.report.id, changes)
        } else await reportingApiService.createReportSchedule(writeDraft(after, template))
        return true
      } catch (failure) {
        const reason = readSaveFailure(failure)
        notificationHelper.showError(reason ? escapeHtml(reason) : notSaved(editor.isNew))
        return false
      } finally {
        change(state, { isSaving: false })
      }
    },

    /** Makes the file as things stand here. It arrives also after the editor has closed. */
    download(): void {
      const { draft, template } = state
      if (!draft || !template) return
      const { name, reportRequest } = writeDraft(toJS(draft), template)
      reportFiles.make(name, () => reportingApiService.createReportJob(reportRequest))
    },
  }

  if (stored) {
    editor.choose(stored.template)
    state.step = isAllLocked(stored.template) ? 'schedule' : 'edit'
  }
  return editor
}

/** What nobody answers isn't sent, and so nothing that counts as a change. */
const withoutEmpty = (criteria: Readonly<Record<string, unknown>>) =>
  Object.fromEntries(Object.entries(criteria).filter(([, value]) => value !== undefined))

/** Questions of which the template says nothing are open. */
const isAllLocked = ({ criteriaSchema, criteria, columnsState }: ReportTemplate): boolean =>
  columnsState === 'Locked' && criteriaSchema.every(({ name }) => criteria[name]?.state === 'Locked')

const notSaved = (isNew: boolean) =>
  isNew
    ? t('REPORTS.ERRORS.CREATE', 'Error creating the report schedule. Please try again.')
    : t('REPORTS.ERRORS.UPDATE', 'Error updating the report schedule. Please try again.')
